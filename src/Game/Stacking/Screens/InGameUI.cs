/*
 * Lays the controls of a running game over the screen and brings them up to date from the
 * controller. It doesn't subscribe to the game's events, so Refresh has to be called after a
 * change of state, score or coming pieces. Clicks on the zoom button go to the controller, which
 * drops them in states that don't allow them.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Stacking;

/// <summary>Score, the two pieces to come, and the buttons of a running game.</summary>
internal sealed class InGameUI : Node
{
    private readonly StackShogiGameController _game;
    private readonly UiButton _settings, _zoom;
    private readonly UiText _score, _best;
    private readonly Node _previews, _advice;

    public InGameUI(StackShogiGameController game, Action settings) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _game = game;
        _settings = Add(new UiButton(16, 12, 72, 72, Icon.Settings) { Clicked = settings });
        _zoom = Add(new UiButton(16, 96, 72, 72, Icon.ZoomOut, size: 26) { Clicked = Zoom });
        var card = Add(new UiCard(250, 12, 220, 136, 20) { Touchable = true });
        _score = card.Add(new UiText(110, 50, new TextSource(() => $"{game.score}"), 76, Palette.Ink, TextAlign.Centre, Font.SerifBold, 190) { Name = "stack.score" });
        var best = new TextSource(static () => Localization.GetText("1209", SaveData.BestScoreOnStackShogi));
        _best = card.Add(new UiText(110, 111, best, 21, Palette.InkSoft, TextAlign.Centre, max: 190));
        _previews = Add(new Previews(game));
        _advice = Add(new UiTooltip(360, 748, Localization.Label("stack.advice")));
    }

    public void Refresh()
    {
        bool far = _game.currentState == StackShogiState.ZoomOut;
        (_settings.Active, _zoom.Icon) = (!far, far ? Icon.ZoomIn : Icon.ZoomOut);
        // Seen only while the first piece is held and the best score is still 0. The state is
        // tested first because Tower is null before a game.
        _advice.Active = _game.currentState == StackShogiState.IsGrabing && _game.Tower!.Played.Count == 0 && SaveData.BestScoreOnStackShogi == 0;
        _score.Refresh();
        _best.Refresh();
        _previews.Invalidate();
    }

    private void Zoom()
    {
        if (_game.currentState == StackShogiState.ZoomOut) _game.ZoomIn();
        else _game.ZoomOut();
        // After a click the space bar drops again, instead of pressing this button.
        if (!App.Current.Input.FocusVisible) App.Current.Input.SetFocus(null);
    }

    private sealed class Previews : UiCard
    {
        private readonly StackShogiGameController _game;

        public Previews(StackShogiGameController game) : base(584, 12, 120, 216) => (_game, Touchable) = (game, true);

        /// <summary>
        /// Pieces compare by identity, so a new one counts as a change even when its type is the
        /// same. Before the first game both are null.
        /// </summary>
        protected override int Look => HashCode.Combine(_game.Tower?.NextPiece, _game.Tower?.NexNextPiece);

        protected override void Draw(SKCanvas canvas)
        {
            base.Draw(canvas);
            canvas.Write(Localization.GetText("stack.next"), 60, 24, 20, Palette.InkSoft, TextAlign.Centre, max: 100);
            canvas.Line(20, 138, 100, 138, Palette.Line, 1.5f);
            if (_game.Tower is not { } tower) return;
            // The farther piece is drawn smaller. Piece angles run against the clock and the
            // canvas turns with it, hence the minus: an angle of π/2 becomes -90 degrees.
            foreach (var (piece, y, cell) in ((StackShogiPiece, float, float)[])[(tower.NextPiece, 86, 72), (tower.NexNextPiece, 175, 50)])
                TumblingArt.Draw(canvas, StackShogiView.Style, piece.Code, 60, y, cell, -float.RadiansToDegrees(piece.Angle));
        }
    }
}
