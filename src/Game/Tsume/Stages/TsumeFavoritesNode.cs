/*
 * Shows one favourite stage as a button row with a smaller bookmark button on top. The stage is
 * fixed in the constructor, while the rate is looked up again at each drawing. DrawFace replaces
 * the centred text of UiButton with tile, title, rate and a dividing line before the bookmark.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>A favourite: the row plays it, its bookmark takes it off the list.</summary>
public sealed class TsumeFavoritesNode : UiButton
{
    private readonly ClearRates _rates;

    public TsumeFavoritesNode(float x, float y, TsumeShogiStage stage, ClearRates rates, Action remove) : base(x, y, 656, 100, stage.Difficulty.Title())
    {
        (Shown, _rates, Name) = (stage, rates, $"favorite.{stage}");
        Clicked = () => StageSelectManager.StageStart(stage);
        Add(new BookmarkButton(568, 12, ButtonKind.Quiet) { Name = $"favorite.{stage}.remove", IconFilled = true, Clicked = remove });
    }

    public TsumeShogiStage Shown { get; }

    public string Rate => _rates.TextOf(Shown);

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink)
    {
        // Cleared is asked first, so a cleared stage looks cleared whatever IsOpen says.
        StageTile.Draw(canvas, 54, face.MidY, Shown.StageNumber, Shown.IsCleared ? StageLook.Cleared : Shown.IsOpen ? StageLook.Plain : StageLook.Locked, 1.12f);
        canvas.Write(Text.ToString(), 116, face.MidY, 30, ink, font: Font.SerifBold, max: 150);
        float label = canvas.Write(Localization.GetText("1308"), 282, face.MidY, 21, Palette.InkSoft, max: 180);
        // Starts 10 after the label, whose width Write returns: 60 puts the rate at 352.
        canvas.Write(Rate, 292 + label, face.MidY, 27, ink, font: Font.SansBold);
        canvas.Line(554, face.Top + 20, 554, face.Bottom - 20, Palette.Line, 1.5f);
    }
}
