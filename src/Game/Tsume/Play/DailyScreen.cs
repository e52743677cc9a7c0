/*
 * Shows one problem of the daily run and, after the last one, the run's end. Each problem gets a
 * new DailyMode and a new screen, while the clocks live on in the shared DailyRun. Follow, hooked
 * to the game and also called by Ticker, refreshes the cards and the answer button and lays the
 * verdict once Solved has a value. The mode's Finished event leads through ShowAllResult to
 * Collect, and its Stuck event to AskAgain.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>A problem of the daily run as it is seen, and the end of the run.</summary>
public sealed class DailyScreen : ProblemScreen
{
    private readonly DailyMode _mode;
    private readonly RunCard _card;
    private readonly AnswerPanel _line;
    private readonly UiButton _answer;
    /// <summary>
    /// Null until the problem has ended. Follow runs many times after that, and this keeps it from
    /// laying a second verdict.
    /// </summary>
    private Node? _verdict;

    public DailyScreen(DailyMode mode) : base(mode, Localization.Label("tsume.daily"), Icon.Home, TableGeometry.Problem)
    {
        _mode = mode;
        _card = Add(new RunCard(mode));
        _line = Add(new AnswerPanel(Game.Answer));
        _answer = Add(new UiButton(8, 1146, 704, 96, TextSource.Empty, size: 27) { Name = "daily.answer" });
        _answer.Clicked = () =>
        {
            if (Game.Answer.IsOpen) Game.Answer.Close();
            else mode.AnswerShowDailyButton();
        };
        OfferSettings();
        Attach(new Ticker(this));
        mode.Finished += ShowAllResult;
        mode.Stuck += AskAgain;
        this.Follow(Game, Follow);
    }

    /// <summary>The problems are drawn by lot, so a check in the window has to be told the right move.</summary>
    protected override string Shows => Game.WaitsForPerson && Game.FindCheckmate(Game.MovesLeft).Result.Moves is [var first, ..]
        ? $"{BoardView.NameOf(Game.Origin(first))},{BoardView.NameOf(Game.Panel(first._to))},{(first.promote ? "yes" : "no")}"
        : "busy";

    private void Follow()
    {
        _card.Follow();
        _line.Follow();
        double wait = _mode.Run.DailyAnsweredTimer;
        _answer.Text = wait > 0 ? Localization.GetText("tsume.daily.wait", Durations.Minutes(wait)) : Localization.GetText("tsume.answer");
        (_answer.Icon, _answer.Kind) = (wait > 0 ? Icon.Lock : Icon.Book, Game.Answer.IsOpen ? ButtonKind.Reward : ButtonKind.Normal);
        // Locked while the wait runs and after the end of the game; in between, the same button
        // opens and closes the answer.
        _answer.Enabled = wait <= 0 && !Game.gameEnd;
        if (Game.Solved is { } solved && _verdict is null) ShowVerdict(solved);
    }

    private void ShowVerdict(bool solved)
    {
        // Whoever has just solved the tenth must not lose the run by a slip.
        LeaveButton.Enabled = false;
        // The card takes the half of the board away from the king: 300 from the top when he stands
        // low, otherwise 720.
        var sheet = _verdict = Add(new UiCard(120, KingDialog.IsKingLow(Game, Board) ? 300 : 720, 480, 200, 22));
        sheet.Add(new EndWord(480, solved));
        Tween.Run(sheet, .22, Ease.Out, t => (sheet.Alpha, sheet.ScaleX, sheet.ScaleY) = (t, .96f + .04f * t, .96f + .04f * t));
    }

    private void AskAgain()
    {
        // The back key can't dismiss this, as the player must either leave or load again. Each
        // failed load adds a new dialog, so a closed one is destroyed.
        var notice = Add(new MessageDialog(
            Localization.Label("tsume.daily"), Localization.Label("tsume.unreadable"),
            new(Localization.Label("common.title"), Chosen: _mode.Leave), new(Localization.Label("tsume.again"), ButtonKind.Primary, _mode.DailyNext))
        { ClosesOnBack = false });
        notice.Closed += notice.Destroy;
        notice.Open();
    }

    private void ShowAllResult()
    {
        _verdict?.Active = false;
        Add(new DailyResultDialog(
            "tsume.daily.finished", Durations.Hours(_mode.Run.DailyTimer), "tsume.daily.collect", () => Run(Collect()))).Open();
    }

    /// <summary>
    /// Runs after the time has been shown and waits for the calendar's stamping to end. Without pay
    /// it goes straight to the title; otherwise the reward dialog's button leads there.
    /// </summary>
    private IEnumerator Collect()
    {
        yield return Add(new CalenderManager(null)).StampSet(_mode.Run.DoneOn);
        if (!_mode.Paid)
        {
            TitleReturner.Title();
            yield break;
        }
        SoundManager.CallSE((int)SoundName.Se.SE_Item_Get);
        Add(new DailyResultDialog("tsume.daily.reward", FormattableString.Invariant($"× {DailyRun.Reward}"), "common.title", TitleReturner.Title, sakin: true)).Open();
    }

    /// <summary>The clocks change once a second, also while nothing happens on the board.</summary>
    private sealed class Ticker(DailyScreen screen) : Component
    {
        private (int Run, int Wait, bool Free) _shown;

        protected override void LateStep()
        {
            var run = screen._mode.Run;
            // Whole seconds keep Follow from running at each step. The flag catches the end of the
            // wait: 0.4 and 0 both truncate to 0, and without it the button would stay locked
            // until the run's clock reached its next second.
            var now = ((int)run.DailyTimer, (int)run.DailyAnsweredTimer, run.DailyAnsweredTimer <= 0);
            if (now == _shown) return;
            _shown = now;
            screen.Follow();
        }
    }
}
