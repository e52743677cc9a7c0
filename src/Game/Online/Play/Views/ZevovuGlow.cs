/*
 * Lays a tint over the whole canvas and a coloured rim around the board, faded in and out by one
 * half-second tween whenever the game's notice finds that the assistant's use has begun or ended.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Board;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>The ground and the rim of the board take Zevovu's colour while it helps.</summary>
internal sealed class ZevovuGlow : Node
{
    private bool _shown;
    private Routine? _fading;

    public ZevovuGlow(OnlineGameController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (Alpha, Active) = (0, false);
        this.Follow(game, () =>
        {
            // The game also gives notice of other changes; without this each of them would start
            // the fade again.
            if (_shown == game.Zevovu.ZevovuUsing) return;
            float from = Alpha;
            (_shown, Active) = (!_shown, true);
            // A fade may be turned round midway, so the old one stops and the new one starts from
            // the present Alpha: from .4 down to 0, halfway is .2.
            _fading?.Stop();
            _fading = Tween.Run(this, .5, Ease.Out, t => Alpha = from + ((_shown ? 1 : 0) - from) * t, () => Active = _shown);
        });
    }

    protected override void Draw(SKCanvas canvas)
    {
        var board = BoardGeometry.Game.Outer;
        canvas.FillRound(Box, 0, Palette.FujiTint.Fade(.9));
        canvas.FillRound(new SKRect(board.Left - 5, board.Top - 5, board.Right + 5, board.Bottom + 12), 12, Palette.Fuji);
    }
}
