/*
 * Fills one side's strip from both ends: mark, name and level from the left, room for the pieces
 * or a note about the empty hand from the right. The constructor's callback refreshes the box, the
 * room taken and the turn when the game changes, and Draw fits the texts into what is left. The
 * pieces themselves are not drawn here.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>The paper under a side's pieces in hand, with the side's mark and who plays it. The names give way to the pieces.</summary>
public sealed class HandStrip : Node, IPaper
{
    private readonly GameControllerBase _game;
    private readonly int _side;
    private float _taken;
    private bool _toMove;

    internal HandStrip(GameControllerBase game, int side, TableGeometry table)
    {
        (_game, _side) = (game, side);
        this.Follow(game, () =>
        {
            var area = game.IsNear(side) ? table.Near : table.Far;
            Active = !area.IsEmpty;
            SetBox(area.Left, area.Top, area.Width, area.Height);
            var hand = game.handPanels[side];
            // 0 stands for an empty hand and makes Draw write the note instead.
            Change(ref _taken, Array.Exists(hand, static slot => slot.HasPiece) ? StripHand.WidthOf(hand) : 0);
            // The turn frame needs a game that is still going on and has no Record; under another
            // kind of controller it stays off.
            Change(ref _toMove, game is GameMoveController { Record: null, gameEnd: false } && game.gameProgram.gameSengo == side);
        });
    }

    public TextSource Player { get; set => Change(ref field, value); } = TextSource.Empty;
    public TextSource Level { get; set => Change(ref field, value); } = TextSource.Empty;

    protected override float KeptMargin => 20;

    /// <summary>
    /// Covers the texts Draw fetches afresh, which can change without a setter here being called.
    /// </summary>
    protected override int Look => HashCode.Combine(Player.ToString(), Level.ToString(), _game.SideName(_side), Fonts.Language);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 12);
        if (_toMove) canvas.StrokeRound(Box, 12, Ground.IsDark ? Palette.GoldOnDark : Palette.Ai, 3.5f);
        string mark = _game.SideName(_side);
        float middle = Height / 2, left = 12 + SideMarkArt.WidthOf(mark);
        SideMarkArt.Draw(canvas, new SKRect(12, middle - 14, left, middle + 14), mark, _side == 1);
        left += 14;
        // Write returns the width it used, so a note 100 wide takes 116; on a strip 400 wide,
        // right is then 276.
        float taken = _taken > 0 ? _taken : 16 + canvas.Write(Localization.GetText("board.nohand"), Width - 16, middle, 19, Palette.InkSoft, TextAlign.Right);
        float right = Width - taken - 8;
        if (right - left < 40) return;
        left += canvas.Write(Player.ToString(), left, middle, 23, Palette.Ink, font: Font.SansBold, max: right - left, fit: TextFit.Cut) + 14;
        // A long name is cut to fit, but the level is written whole or left out.
        if (left + Fonts.Width(Level.ToString(), 19) <= right) canvas.Write(Level.ToString(), left, middle + 1, 19, Palette.InkSoft);
    }
}
