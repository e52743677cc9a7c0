/*
 * Shows the picture of the result alone while the game has ended, no animation is awaited and the
 * rest of the result is still to come.
 */
using Shogi.Game.Art.Results;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>After a mate the big word comes alone, before the rest of the result.</summary>
internal sealed class ResultWord : Node, IPaper
{
    private readonly GameController _game;

    public ResultWord(GameController game) : base(40, 500, 640, 226)
    {
        _game = game;
        Active = false;
    }

    protected override float KeptMargin => 66;

    public void Follow()
    {
        bool shown = _game is { gameEnd: true, waitAnime: false, beforeResult: true };
        // Without this return, each further call in the same state would start the tween again.
        if (shown == Active) return;
        Active = shown;
        // Grows from nine tenths to full size; hiding happens at once.
        if (shown) Tween.Run(this, .22, Ease.Out, t => (Alpha, ScaleX, ScaleY) = (t, .9f + .1f * t, .9f + .1f * t));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.DialogSheet(Box);
        ResultArt.DrawHead(canvas, Box, (ResultPicture)_game.resultPicture);
    }
}
