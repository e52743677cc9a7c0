/*
 * Draws the moves of a draft in rows of three slots, each with number, piece and notation. The
 * node keeps the draft's list and the way the board is turned in two fields, which Follow renews
 * when the game changes, and Draw works from those fields. While there is no move, a single panel
 * with a line of advice takes the place of the slots.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>The nine places for the moves of a tag that is being written.</summary>
internal sealed class TagLine : Node
{
    /// <summary>
    /// Across and Down are a slot plus its gap of 8 or 6. Three columns take 2 * 213.3 + 205.3 =
    /// 631.9 of the node's 632.
    /// </summary>
    private const float SlotWidth = 205.3f, SlotHeight = 42, Across = 213.3f, Down = 48;

    private IReadOnlyList<TagProcess> _moves = [];
    private bool _turned;

    public TagLine(GameControllerBase game, TagDraft draft, float x, float y) : base(x, y, 632, 2 * Down + SlotHeight)
    {
        var advice = Add(new UiText(Width / 2, Height / 2, Localization.Label(draft.HasOldLine ? "tag.line.keep" : "tag.line.advice"), 22, Tone.Soft, TextAlign.Centre, max: Width - 32));
        this.Follow(game, () =>
        {
            // The draft puts a new list in place at each update and doesn't add to the old one, so
            // the kept list can't grow unnoticed.
            Change(ref _moves, draft.TagProcessTe);
            Change(ref _turned, game.IsTurned);
            advice.Active = _moves.Count == 0;
        });
    }

    protected override void Draw(SKCanvas canvas)
    {
        var free = Ground.IsDark ? Palette.White.Fade(.08) : Palette.Rgb(0xE9DFCB).Fade(.75);
        if (_moves.Count == 0)
        {
            canvas.FillRound(Box, 12, free);
            return;
        }
        for (int i = 0; i < OnlineTagDto.LongestLine; i++)
        {
            // The division is of whole numbers and comes first: slot 4 is in column 1 of row 1, at
            // 213.3 and 48.
            var slot = SKRect.Create(i % 3 * Across, i / 3 * Down, SlotWidth, SlotHeight);
            if (i < _moves.Count) DrawMove(canvas, slot, i);
            else canvas.FillRound(slot, 10, free);
        }
    }

    private void DrawMove(SKCanvas canvas, SKRect slot, int index)
    {
        bool last = index == _moves.Count - 1;
        canvas.FillRound(slot, 10, last ? Palette.AiTint : Palette.Paper);
        canvas.StrokeRound(slot, 10, !last ? Palette.Line : Ground.IsDark ? Palette.GoldOnDark : Palette.Ai, last ? 2.5f : 1.5f);
        canvas.Write(string.Create(CultureInfo.InvariantCulture, $"{index + 1}."), slot.Left + 12, slot.MidY, 19, Palette.InkSoft, font: Font.SansBold);
        int piece = (int)_moves[index].Te.koma;
        // The piece's code includes its side, so on a turned board the other side's code is drawn
        // to match.
        PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, _turned ? PieceCode.OtherSide(piece) : piece, slot.Left + 53, slot.MidY - 1, 35);
        var (middle, size) = (slot.MidY, 22);
        // English needs a second row for the squares, so the notation moves up by 8 and shrinks
        // from 22 to 17.
        if (Language.IsEnglish)
        {
            canvas.Write(_moves[index].Te.Squares, slot.Left + 75, middle + 9.5f, 17, Palette.InkMid);
            (middle, size) = (middle - 8, 17);
        }
        canvas.Write(_moves[index].Notation, slot.Left + 75, middle, size, Palette.Ink, font: Font.SerifBold, max: SlotWidth - 80, fit: TextFit.OneLine);
    }
}
