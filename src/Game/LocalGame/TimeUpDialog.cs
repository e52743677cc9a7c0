/*
 * Opens when the game names a side whose time is up and closes when it names none. Follow compares
 * the two states, so it has to be called again whenever they may have changed.
 */
using Shogi.Game.Art.Results;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>Tells whose time is up. It goes by itself, and nothing can be done meanwhile.</summary>
internal sealed class TimeUpDialog : UiDialog
{
    private readonly GameController _game;

    public TimeUpDialog(GameController game) : base(40, 470, 640, 300)
    {
        _game = game;
        ClosesOnBack = false;
        Sheet.Add(new Head(game));
        Sheet.Add(new UiText(
            320, 244, new TextSource(() => game.OutOfTime is { } side ? game.SideName(side) + Localization.GetText("1406") : ""), 27, Tone.Mid, TextAlign.Centre, max: 560));
    }

    public void Follow()
    {
        if (_game.OutOfTime is not null && !IsOpen)
        {
            // The sentence depends on the side that ran out, which was not known when the text was
            // built, so it is read anew before opening.
            foreach (var text in Sheet.Children.OfType<UiText>()) text.Refresh();
            Open();
        }
        else if (_game.OutOfTime is null) Close();
    }

    private sealed class Head(GameController game) : Node(0, 0, 640, 205)
    {
        /// <summary>
        /// The picture is chosen from the person's view: their own side out of time, or the
        /// opponent's.
        /// </summary>
        protected override void Draw(SKCanvas canvas) =>
            ResultArt.DrawHead(canvas, Box, game.OutOfTime == game.PersonSide ? ResultPicture.TimeUp : ResultPicture.OpponentTimeUp);
    }
}
