/*
 * Covers the row above the board with the state of the connection, as game.Notice gives it. One
 * Follow handler sets visibility, colour, icon and both texts together: red with a spinner while
 * the notice holds the board, green with a check mark otherwise.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Says that the line is lost, or back. A click takes the good news away.</summary>
internal sealed class NoticeBanner : Banner
{
    public NoticeBanner(OnlineGameController game) : base(Palette.Shu, Palette.Shu, 8, 704)
    {
        var dismiss = Add(new Button(0, 0, Width, Height) { Clicked = game.Notice.Clear, Focusable = false });
        var spinner = Add(new Spinner(44, 38, Palette.White));
        var check = Add(new Picture(28, 22, 32, 32, static (canvas, box) => Icons.Draw(canvas, Icon.Check, box.MidX, box.MidY, 32, Palette.White, 2.6f)));
        var text = Add(new UiText(84, 38, "", 26, Palette.White, font: Font.SansBold, max: 340));
        var note = Add(new UiText(684, 38, "", 22, Palette.White, TextAlign.Right, max: 250));
        this.Follow(game, () =>
        {
            Active = game.Notice.Shown != ConnectionNotice.Kind.None;
            // With no notice the rest is skipped, so the last case of the switch below is never
            // reached with None.
            if (!Active) return;
            bool lost = spinner.Active = game.Notice.HoldsTheBoard;
            // The click surface goes away while the board is held, so such a notice can't be
            // clicked off; only the other kind can be cleared.
            check.Active = dismiss.Active = !lost;
            Colours = lost ? (Palette.Shu, Palette.Shu) : (Palette.Matsu, Palette.Matsu);
            (text.Text, note.Text) = game.Notice.Shown switch
            {
                ConnectionNotice.Kind.Lost => (Localization.Label("676"), Localization.Label("match.reconnecting")),
                ConnectionNotice.Kind.Waiting => (Localization.Label("match.waiting"), TextSource.Empty),
                _ => (Localization.Label("677"), game.IsMyTurn ? Localization.Label("678") : TextSource.Empty),
            };
        });
    }
}
