using System.Collections;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Shows the pop-ups of a visit of the title one after another.</summary>
public sealed class WaitActionManager : Component
{
    private List<Action?> waitActions = [];
    private Routine? _pause;
    private bool _opening;

    /// <summary>
    /// The player is leaving, or a cover lies over the screen, as on the way back into a game. A pop-up would count as shown without having been seen.
    /// </summary>
    public static bool IsUnseen => SceneChanger.IsChanging || App.Current.Persistent.Children.Any(static cover => cover is { Active: true, Modal: true });

    /// <summary>One pop-up has gone or is going, and the next has not come yet.</summary>
    public bool IsBetween => waitActions.Count > 0 && (DialogOpenClose.IsAnyOpen || _pause is { IsDone: false });

    /// <summary>A pop-up would be in the way of what the player has opened, or wouldn't be seen.</summary>
    private static bool IsBusy => DialogOpenClose.IsAnyOpen || IsUnseen;

    /// <summary>Asks each candidate exactly once, since some count the question, and opens the first that is due.</summary>
    public void Initialize(IEnumerable<PopUp> candidates)
    {
        waitActions = [];
        foreach (var popUp in candidates.Where(IsDue)) AddLastWaitAction(() => popUp.Open(NextWaitAction));
        OpenNext();
    }

    /// <summary>After a dialog it waits a frame: the close action also runs while the title is being taken down, and then nothing may follow.</summary>
    public void NextWaitAction()
    {
        if (_opening) OpenNext();
        else if (Alive && waitActions.Count > 0) _pause = Run(Later());
    }

    public void AddLastWaitAction(Action? action) => waitActions.Add(action);

    public void AddFirstWaitAction(Action? action) => waitActions.Insert(0, action);

    /// <summary>The new day hangs on this queue, so one candidate's failure must not keep it from being built.</summary>
    private static bool IsDue(PopUp popUp)
    {
        try { return popUp.IsDue(); }
        catch (Exception exception)
        {
            Log.Error("A pop-up could not tell whether it is due", exception);
            return false;
        }
    }

    private IEnumerator Later()
    {
        do yield return null;
        while (IsBusy);
        OpenNext();
    }

    private void OpenNext()
    {
        if (waitActions is not [var action, ..]) return;
        if (IsBusy)
        {
            _pause = Run(Later());
            return;
        }
        waitActions.RemoveAt(0);
        _opening = true;
        try { action?.Invoke(); }
        catch (Exception exception) { Log.Error("waitActions内でエラー発生。", exception); }
        _opening = false;
    }
}
