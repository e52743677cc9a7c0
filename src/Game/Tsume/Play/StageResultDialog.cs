/*
 * Shows how a stage attempt ended and offers the ways on from there, each button handing over to
 * the mode. The constructor reads the outcome and whether there is a next stage just once, so it
 * has to run after the game has ended. StageScreen then calls Follow on later changes of the game,
 * which renews the bookmark, the invitation, the clear rate and the focus.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The end of a stage: on to the next after a solved one, again after a failed one.</summary>
public sealed class StageResultDialog : KingDialog
{
    private readonly StageMode _mode;
    private readonly UiButton _favorite;
    private readonly UiText _rate;
    private readonly UiTooltip? _invitation;

    public StageResultDialog(StageMode mode, BoardView board) : base(mode.Game, board, 640, 490)
    {
        (_mode, ClosesOnBack) = (mode, false);
        Sheet.Add(new EndWord(640, mode.Game.Solved == true));
        Sheet.Add(new UiText(320, 194, StageScreen.TitleOf(mode.Played), 29, Tone.Text, TextAlign.Centre, Font.SerifBold, 576));
        // The text is a function, so that Refresh in Follow can pick up a clear rate that has
        // changed since.
        _rate = Sheet.Add(new UiText(
            320, 232, new TextSource(() => Localization.GetText("tsume.rate", ClearRates.Text(mode.ClearRate, " %"))), 22, Tone.Soft, TextAlign.Centre, max: 576));

        var again = new UiButton(0, 0, 0, 0, Localization.Label("tsume.again"), icon: Icon.Retry, size: 25) { Clicked = mode.Reset };
        var next = new UiButton(0, 0, 0, 0, Localization.Label("tsume.next"), icon: mode.HasNext ? Icon.Step : Icon.Lock, size: 25) { Clicked = mode.NextStage };
        next.Enabled = mode.HasNext;
        // The first button gets the large place and is what First refers to. Without a next stage
        // that is the retry, and the locked, disabled button takes the small place.
        var (first, second) = mode.HasNext ? (next, again) : (again, next);
        (First, first.Kind, first.Size) = (first, ButtonKind.Primary, 30);
        Sheet.Add(first).SetBox(32, 266, 576, 96);
        Sheet.Add(second).SetBox(32, 378, 280, 80);
        UiButton.ShareSize(second, Sheet.Add(new UiButton(328, 378, 280, 80, Localization.Label("tsume.stages"), icon: Icon.List, size: 25) { Clicked = mode.Leave }));

        _favorite = Sheet.Add(new BookmarkButton(540, 28, ButtonKind.Quiet) { Name = "tsume.result.favorite", Clicked = mode.TapFavoriteButton });
        if (!mode.InvitesFavorite) return;
        // A tooltip keeps within the screen by the canvas's measures.
        _invitation = Sheet.Add(new UiTooltip(Sheet.X + 576, 36, Localization.Label("tsume.favorites.invite")));
        // Its place was worked out on the canvas; as a child of the sheet it needs the distance
        // from the sheet's left edge.
        _invitation.X -= Sheet.X;
    }

    public void Follow()
    {
        _favorite.IconFilled = _mode.IsFavorite;
        // This can only switch the invitation off: taking the bookmark away again doesn't bring it
        // back.
        _invitation?.Active &= !_mode.IsFavorite;
        _rate.Refresh();
        // The bookmark doesn't take Enter away from the next step, unless the keyboard went there.
        if (App.Current.Input is { FocusVisible: false } input && input.Focus == _favorite) input.SetFocus(First);
    }
}
