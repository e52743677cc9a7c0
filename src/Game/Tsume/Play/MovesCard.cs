/*
 * Draws the length of the mate, a numbered tile for each move and the current turn. Follow passes
 * the game's turn and result through Change into _shown, and Draw takes its progress from there.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>How long the mate is and how far it has come: a small piece for each move.</summary>
internal sealed class MovesCard(TumeshogiGameController game) : UiCard(8, 100, 704, 116)
{
    private (int Turn, bool? Solved) _shown;

    public void Follow() => Change(ref _shown, (game.nowTumeTurn, game.Solved));

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        int moves = game.Data.te_num;
        // At the end the last move that was played stands for the turn.
        int now = Math.Clamp(_shown.Solved is null ? _shown.Turn : _shown.Turn - 1, 1, moves);
        canvas.Write(Localization.GetText("1307", moves), 28, 57, 44, Palette.Ink, font: Font.SerifBold, max: 136);
        canvas.Line(180, 26, 180, 90, Palette.Line, 1.5f);
        for (int move = 1; move <= moves; move++)
        {
            // With three moves, turn 4 and solved, now is 3 and all tiles are done. Failed at turn
            // 3, now is 2: tile 1 is done, tile 2 is current and tile 3 stays blank.
            bool done = move < now || (move == now && _shown.Solved == true), current = move == now && !done;
            // Even moves flip the outline by a negative height; the number stays upright and only
            // shifts the other way.
            float turned = move % 2 == 0 ? -1 : 1;
            using var outline = StageTile.Outline(42, 46 * turned);
            canvas.Save();
            canvas.Translate(173 + 58 * move, 58);
            var (face, line, ink) = done ? (Palette.Rgb(0xEBCB92), StageTile.WoodEdge, Palette.Ink)
                : current ? (Palette.Ai, Palette.AiDeep, Palette.White)
                : (StageTile.Blank, Palette.Border, Palette.InkSoft);
            StageTile.Face(canvas, outline, face, line);
            canvas.Write(move.ToString(CultureInfo.InvariantCulture), 0, 3 * turned, 21, ink, TextAlign.Centre, Font.SansBold);
            canvas.Restore();
        }
        canvas.Write(Localization.GetText("tsume.turn", now), 676, 58, 30, Palette.Ink, TextAlign.Right, Font.SansBold, 170);
    }
}
