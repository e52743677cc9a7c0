using Shogi.Game.Art.Results;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>After a mate the big word comes alone, before the rest of the result.</summary>
public sealed class ResultWord : Node, IPaper
{
    private readonly GameMoveController _game;

    public ResultWord(GameMoveController game) : base(40, 500, 640, 226)
    {
        _game = game;
        Active = false;
        this.Follow(game, () =>
        {
            if (game.beforeResult == Active) return;
            Active = game.beforeResult;
            if (Active) Tween.Run(this, .22, Ease.Out, t => (Alpha, ScaleX, ScaleY) = (t, .9f + .1f * t, .9f + .1f * t));
        });
    }

    protected override float KeptMargin => 66;

    /// <summary>Two persons see the same screen: there the word says who won.</summary>
    internal static void DrawHead(SKCanvas canvas, SKRect card, GameMoveController game)
    {
        if (game is { IsAtOneTable: true, Verdict.Winner: { } winner }) ResultArt.DrawWinner(canvas, card, Localization.GetText("play.winner", game.SideName(winner)));
        else ResultArt.DrawHead(canvas, card, game.resultPicture);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.DialogSheet(Box);
        DrawHead(canvas, Box, _game);
    }
}
