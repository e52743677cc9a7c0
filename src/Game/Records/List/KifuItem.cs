/*
 * Draws one record slot as a button-like card and leaves the action itself to whoever creates it.
 * The constructor fixes the height from the chosen flag, and Draw paints the card, the chosen
 * mark, then either the record's two text lines or a damaged notice, with the focus ring last so
 * that it lies on top. The content keeps to the upper 96 units in both heights; the rest of a tall
 * card is free for buttons added as children.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A slot in the record list. The chosen one is taller, with room for what can be done with it.</summary>
internal sealed class KifuItem : Button, IPaper
{
    public const float ShortHeight = 96, TallHeight = 190;

    private const float Left = 102, Right = 636;

    private readonly int _slot;
    private readonly KifuData? _record;
    private readonly bool _chosen;

    /// <param name="record">None when the slot can't be read.</param>
    public KifuItem(int slot, KifuData? record, bool chosen) : base(0, 0, 656, chosen ? TallHeight : ShortHeight)
    {
        (_slot, _record, _chosen) = (slot, record, chosen);
        Name = string.Create(CultureInfo.InvariantCulture, $"slot{slot}");
    }

    protected override float KeptMargin => 16;

    protected override void Draw(SKCanvas canvas)
    {
        // The first state that applies wins: chosen, then pressed, then hovered.
        canvas.Card(Box, 14, _chosen ? Palette.AiTint : Pressed ? Palette.Washi : Hovered ? Palette.White : null);
        if (_chosen)
        {
            canvas.StrokeRound(Box, 14, Ground.IsDark ? Palette.GoldOnDark : Palette.Ai, 3.5f);
            canvas.RoundCheck(Width - 28, 28);
        }
        if (_record is null) DrawUnreadable(canvas);
        else DrawRecord(canvas, _record);
        if (FocusSeen) canvas.FocusRing(SKRect.Inflate(Box, -1, -1), 13);
    }

    private void DrawUnreadable(SKCanvas canvas)
    {
        Icons.Draw(canvas, Icon.Help, 50, 48, 36, Palette.InkSoft);
        canvas.Write(Localization.GetText("records.damaged"), Left, 32, 26, Palette.InkSoft, font: Font.SansBold, max: Right - 30 - Left);
        canvas.Write(Localization.GetText("records.damaged.note", _slot), Left, 68, 20, Palette.InkSoft, max: Right - Left);
    }

    private static void DrawRecord(SKCanvas canvas, KifuData record)
    {
        ResultSign.DrawWithWord(canvas, record.result);
        string handicap = RecordWords.Handicap(record.teai);
        // The title gets what the handicap leaves over: 606 - 102 = 504, less the handicap's width
        // and a gap of 16. A handicap 80 wide leaves 408.
        float room = Right - 30 - Left - (handicap.Length == 0 ? 0 : Fonts.Width(handicap, 21, Font.SansBold) + 16);
        float title = canvas.Write(record.title ?? "", Left, 32, 26, Palette.Ink, font: Font.SansBold, max: room, fit: TextFit.OneLine);
        canvas.Write(handicap, Left + title + 16, 33, 21, Palette.GoldDeep, font: Font.SansBold);
        // Side and result are the first name's in a game between others.
        Note(record.player1Name.Length > 0 ? record.player1Name : RecordWords.Opponent(record.level), Left, 112);
        // The second line has fixed columns that must not meet: name 102 to 214, side from 220 to
        // 304 at most, move count from 310 to 420, date from 436 to 636.
        Note(PlayerNames.Side(record.order == 0 ? 0 : 1, record.teai), Left + 118, record.teai == 0 ? 60 : 84);
        canvas.Write(RecordWords.Moves(record.count), Left + 318, 68, 20, Palette.InkSoft, TextAlign.Right, max: 110, fit: TextFit.OneLine);
        canvas.Write(RecordWords.Date(record.insertDataTtime), Right, 68, 20, Palette.InkSoft, TextAlign.Right, max: 200, fit: TextFit.OneLine);

        void Note(string text, float x, float max) => canvas.Write(text, x, 68, 20, Palette.InkSoft, max: max, fit: TextFit.OneLine);
    }
}
