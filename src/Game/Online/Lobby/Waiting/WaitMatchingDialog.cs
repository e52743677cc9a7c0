/*
 * Shows the progress of a search and carries it over into the game. One routine, Count, runs from
 * the constructor until the match is found: each frame it decides whether cancelling is allowed,
 * refreshes the countdown and, when that runs out, may ask whether to search more widely. Once the
 * match is found it bars the way out, announces the opponent and seats the player. Time spent
 * paused is added to the same sum of waited seconds that Count uses.
 */
using System.Collections;
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The curtain over the waiting game: how long it may take, the way out, and the news that somebody has come.</summary>
internal sealed class WaitMatchingDialog : Node
{
    /// <summary>Seconds until the search can be given up, and for which an opponent is announced.</summary>
    private const double CancelAfter = 15, Announcement = 2;

    private readonly Match _match;
    private readonly UiText _line;
    private readonly UiButton _cancel;
    /// <summary>
    /// Real seconds since the wait began, pauses included; both the countdown and the cancel button
    /// go by it.
    /// </summary>
    private double _waited;
    private DateTime? _pausedAt;

    public WaitMatchingDialog(Match match, int matchingTime) : base(0, 0, App.CanvasWidth, 104)
    {
        _match = match;
        Add(new UiCurtain());
        Add(new UiLoading(20, 14, 60, 60, TextSource.Empty) { Bare = true });
        _line = Add(new UiText(96, match.FriendMode ? 32 : 46, TextSource.Empty, 25, Palette.White, font: Font.SansBold, max: 428) { Fit = TextFit.OneLine });
        if (match.FriendMode) Add(new UiText(96, 66, Localization.Label("online.wait.password", match.FriendPassword), 22, Palette.GoldOnDark, max: 428) { Fit = TextFit.OneLine });
        _cancel = Add(new UiButton(536, 10, 168, 72, Localization.Label("common.cancel"), size: 25) { Clicked = MatchingCancel });
        // This needs the button to exist, so it can't move above the line that creates it.
        MayCancel = false;
        App.Current.Paused += Paused;
        App.Current.Resumed += Resumed;
        Run(Count(matchingTime));
    }

    /// <summary>On the dark curtain even a disabled button would look alive.</summary>
    private bool MayCancel { set => (_cancel.Enabled, _cancel.Alpha) = (value, value ? 1 : .4f); }

    protected override void OnDestroyed()
    {
        // The application outlives this node, and its events would otherwise keep the node alive
        // and go on calling it.
        App.Current.Paused -= Paused;
        App.Current.Resumed -= Resumed;
    }

    private static void CloseSearchAgain(bool search)
    {
        GameHistory.InsertMatchingSearchHistory(search ? 1 : 0);
        if (search) OnlineManager.SearchAgain();
    }

    private IEnumerator Count(int matchingTime)
    {
        MessageDialog? question = null;
        // Starting from -1 makes the first pass write the line, whatever the time. Later passes
        // write only when the whole second changes.
        for (int shown = -1; _match.State != MatchState.Found; _waited += App.Current.Clock.RealDelta)
        {
            // Cancelling takes two things: 15 seconds gone, or a home connection, and a match that
            // is still waiting. It is judged anew each frame, so the button goes dead as soon as
            // the state moves on.
            MayCancel = (_waited >= CancelAfter || Connection.IsHome) && _match.State == MatchState.Waiting;
            // Rounded up, so that 0 appears only when the time is really over: of 30 seconds, 29.2
            // waited shows 1, and 30 or more shows 0.
            int left = (int)Math.Ceiling(Math.Max(0, matchingTime - _waited));
            if (left != shown)
            {
                ShowSeconds(shown = left);
                // Being inside the change of second, this asks once, on reaching 0. A friend's
                // room and a home connection are never asked.
                if (left == 0 && ServerSave.SearchAgainDialog == 1 && !_match.FriendMode && !Connection.IsHome) question = AskToSearchAgain();
            }
            yield return null;
        }
        // An unanswered question has lost its point once an opponent is there, and would lie over
        // the announcement.
        if (question is { Alive: true }) question.Close();
        (MayCancel, _line.Text) = (false, Localization.Label("online.wait.found"));
        SoundManager.PlaySE(SoundName.Se.SE_OnlineBattleStart);
        UiToast.Show(Localization.GetText("online.wait.with", _match.OnlineEnemyData.name), seconds: Announcement - .4);
        yield return Wait.RealSeconds(Announcement);
        // Only after the announcement, since this moves the match on to the game.
        _match.SitDown();
    }

    /// <summary>Nobody can say when a friend will come, and at home no stranger is to be promised.</summary>
    private void ShowSeconds(int left) => _line.Text =
        _match.FriendMode ? Localization.Label("online.wait.friend")
        : left == 0 || Connection.IsHome ? Localization.Label("online.wait.searching")
        : new TextSource(
            new TextRun(Localization.GetText("829") + " "), new TextRun(left.ToString(CultureInfo.InvariantCulture), Font.SerifBold, 1.84f, Palette.GoldOnDark),
            new TextRun(Localization.GetText("online.wait.seconds")));

    private static MessageDialog AskToSearchAgain()
    {
        var dialog = new MessageDialog(
            Localization.Label("online.wider"), Localization.Label("online.wider.text"),
            new(Localization.Label("online.wider.no"), Chosen: static () => CloseSearchAgain(false)),
            new(Localization.Label("online.wider.yes"), ButtonKind.Primary, static () => CloseSearchAgain(true)));
        // Going back counts as the first button, so that a refusal is recorded in the history that
        // way too.
        dialog.Back = dialog.Buttons[0].Click;
        dialog.OpenOnce();
        return dialog;
    }

    public void MatchingCancel()
    {
        // The waiting screen calls this for Escape as well, past the button, so the ban on
        // cancelling must be checked here.
        if (!_cancel.Enabled) return;
        MayCancel = false;
        OnlineManager.RunLeave();
    }

    private void Paused() => _pausedAt = DateTimeConverter.DateTimeNow();

    private void Resumed()
    {
        // Measured by the date, which may have been set back during the pause; such a negative
        // span counts as 0 and the wait never shrinks.
        if (_pausedAt is { } since) _waited += Math.Max(0, (DateTimeConverter.DateTimeNow() - since).TotalSeconds);
        _pausedAt = null;
    }
}
