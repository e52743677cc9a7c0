/*
 * Shows the side on turn, the player's name and the move number, or the end of the game with the
 * number of moves played. The Follow handler copies the game's state into _turn, and Draw works
 * from that copy, so a change of it is what calls for a new picture. TopRow sets the width, which
 * decides how much of the name is written.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Whose turn it is, and which move.</summary>
internal sealed class OnlineMoveInfo : Banner
{
    public static readonly SKColor AiLine = Palette.Rgb(0xB4BFCE);

    private readonly OnlineGameController _game;
    private (int Side, int Move, bool Over) _turn;

    public OnlineMoveInfo(OnlineGameController game) : base(Palette.Paper, Palette.Line, 8, 704)
    {
        _game = game;
        this.Follow(game, () =>
        {
            // While a piece is still moving the old turn stays up; in predict mode it is updated
            // at once.
            if (game.komaMoving && !game.predictMode) return;
            // The number is that of the move to come: after 10 moves it is 11, but 10 once the
            // game has ended.
            Change(ref _turn, (game.SideOnTurn, game.Played + (game.gameEnd ? 0 : 1), game.gameEnd));
            Colours = game.SideOnTurn == game.PersonSide && !game.gameEnd ? (Palette.AiTint, AiLine) : (Palette.Paper, Palette.Line);
        });
    }

    protected override string Shows => $"{_turn.Move}";

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        bool own = _turn.Side == _game.PersonSide && !_turn.Over;
        var ink = own ? Palette.Ai : Palette.Ink;
        // Laid out before the name, because its width decides how much room the name has.
        var number = WithNumber(_turn.Over ? "1433" : "777", _turn.Move, 19, 32, Font.Sans, 0, TextAlign.Right);
        number.Draw(canvas, Width - 16, 41, ink);
        if (_turn.Over)
        {
            canvas.Write(Localization.GetText("match.over"), 20, 38, 24, ink, font: Font.SansBold);
            return;
        }
        string side = _game.SideName(_turn.Side), name = own ? SaveData.UserName : _game.Enemy.name ?? "";
        // The 48 is made up of 24 before the name, 16 to the right of the number and 8 between the
        // two.
        float mark = SideMarkArt.WidthOf(side), room = Width - mark - number.Width - 48;
        SideMarkArt.Draw(canvas, SKRect.Create(14, 24, mark, 28), side, _turn.Side == 1);
        // In the short banner the plates have the names.
        if (Width < 400 && Fonts.Width(name, TextLayout.SmallestSize, Font.SansBold) > room) return;
        canvas.Write(Width < 400 ? name : Localization.GetText("match.turn", name), mark + 24, 38, 24, ink, font: Font.SansBold, max: room, fit: TextFit.OneLine);
    }
}
