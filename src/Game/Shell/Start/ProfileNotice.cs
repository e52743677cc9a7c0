using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Tells the player, once for each kind, that the profile was damaged or isn't being saved.</summary>
public sealed class ProfileNotice : Component
{
    private const double ToastTime = 8;

    private MessageDialog? _dialog;
    private int _told;

    protected override void Step()
    {
        var app = App.Current;
        if (_told == app.Preferences.Troubles.Count || _dialog is { Alive: true } || app.Scenes.Active is "" or Scene.Start) return;
        var (title, text) = app.Preferences.Troubles[_told++] switch
        {
            ProfileTrouble.Damaged => ("profile.damaged", "profile.damaged.text"),
            ProfileTrouble.ReadOnly => ("profile.readonly", "profile.readonly.text"),
            _ => ("profile.full", "profile.full.text"),
        };
        // A screen that asks before the window closes has a game on it, and a dialog would cost the player's time.
        if (app.Closing is not null)
        {
            UiToast.Show(Localization.Label(title), ToastKind.Failure, seconds: ToastTime);
            return;
        }
        _dialog = Node.Add(new MessageDialog(Localization.Label(title), Localization.Label(text), new MessageDialog.Answer(Localization.Label("common.close"), ButtonKind.Primary)));
        _dialog.Closed += () => After(0, _dialog.Destroy);
        _dialog.Open();
    }
}
