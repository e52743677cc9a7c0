using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>What the dialogs of the events have in common.</summary>
internal static class EventDialogs
{
    /// <summary>Opens a dialog for one occasion; a routine waits on the result until it is closed, so the next follows without a gap.</summary>
    public static Wait Shown(this DialogOpenClose dialog)
    {
        dialog.OpenOnce();
        return Wait.While(() => dialog.IsOpen);
    }

    /// <summary>Runs a row of dialogs on the screen of now, and after them the action. Both end with that screen.</summary>
    public static void Then(this IEnumerator dialogs, Action next)
    {
        var screen = App.Current.Scenes.Root!;
        screen.Run(Steps());

        IEnumerator Steps()
        {
            // As a routine of their own: if one fails, the action still follows.
            yield return screen.Run(dialogs);
            next();
        }
    }

    /// <summary>Asks before a clip is played.</summary>
    public static void AskForClip(string key, Action watch) => new MessageDialog(Localization.Label("event.clip"), Localization.Label(key),
        new(Localization.Label("common.no")), new(Localization.Label("event.clip.watch"), ButtonKind.Reward, watch)).OpenOnce();

    /// <summary>A button at the top left of a sheet that opens the developer's tools; others get none.</summary>
    public static void AddDeveloperTools(this UiDialog dialog, params (string Text, Action Use)[] tools)
    {
        if (!Developer.DebugMode) return;
        dialog.Sheet.Add(new UiButton(16, 22, 72, 76, Icon.List, ButtonKind.Quiet)
        {
            Clicked = () => new MessageDialog("Developer", "Events", [.. tools.Select(static tool => new MessageDialog.Answer(tool.Text, Chosen: tool.Use))]).OpenOnce(),
        });
    }
}
