/*
 * Builds and paints one row of the ranking. The constructor lays out the texts once, namely the
 * place with its ordinal suffix, the formation's name and its share, while Draw paints the stripe,
 * the tint under the pointer, the dot, the arrow and the focus ring around them. A formation
 * without a name leaves the row disabled and without its arrow.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Openings;

/// <summary>A line of the ranking.</summary>
public sealed class SenkeiRankNode : Button
{
    public const float Pitch = 80;

    private readonly int _rank;

    /// <param name="value">0 to 1.</param>
    public SenkeiRankNode(int rank, int senkei_id, float value) : base(0, 0, 654, Pitch)
    {
        _rank = rank;
        var name = SenkeiData.Name(senkei_id, (int)Language.NowLanguage);
        // A newer server may know more formations than this game.
        Enabled = name.Length > 0;
        TextSource place = new(new TextRun($"{rank}"), new TextRun(Ordinals.Suffix(rank), Scale: .58f));
        Add(new UiText(56, 40, place, 34, rank <= 3 ? Palette.GoldDeep : Palette.InkSoft, TextAlign.Centre, Font.SerifBold, 88) { Fit = TextFit.OneLine });
        Add(new UiText(134, 40, name, 26, font: Font.SansBold, max: 330));
        // The share comes as a fraction and is shown with one decimal, so 0.4567 reads 45.7.
        TextSource share = new(new TextRun($"{value * 100:0.0}"), new TextRun("%", Font.Sans, .66f, Palette.InkSoft));
        Add(new UiText(582, 40, share, 30, align: TextAlign.Right, font: Font.SerifBold));
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_rank % 2 == 0) canvas.FillRound(Box, 0, Palette.Sunk);
        if (Hovered || Pressed) canvas.FillRound(Box, 0, Palette.Ai.Fade(Pressed ? .10 : .05));
        // Ranks count from 1 and colours from 0; the screen hands the pie its values in the same
        // order.
        canvas.FillCircle(114, 40, 8, CircleGraph.Colour(_rank - 1));
        if (Enabled) Icons.Draw(canvas, Icon.Right, 618, 40, 26, Palette.Ai, 2.2f);
        if (FocusSeen) canvas.StrokeRound(SKRect.Inflate(Box, -4, -4), 12, Palette.Gold, 3);
    }
}
