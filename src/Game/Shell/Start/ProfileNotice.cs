using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Tells the player, once for each kind, that the profile was damaged or isn't being saved, or that the server inside is in trouble.</summary>
public sealed class ProfileNotice : Component
{
    private const double ToastTime = 8;

    private MessageDialog? _dialog;
    private int _told;
    private bool _toldOfServer;

    protected override void Step()
    {
        var app = App.Current;
        if (_dialog is { Alive: true } || app.Scenes.Active is "" or Scene.Start || Next(app.Preferences.Troubles) is not { } key) return;
        // A screen that asks before the window closes has a game on it, and a dialog would cost the player's time.
        if (app.Closing is not null)
        {
            UiToast.Show(Localization.Label(key), ToastKind.Failure, seconds: ToastTime);
            return;
        }
        _dialog = Node.Add(MessageDialog.NoticeOf(key));
        _dialog.Closed += () => After(0, _dialog.Destroy);
        _dialog.Open();
    }

    /// <summary>The key of the next thing to tell.</summary>
    private string? Next(IReadOnlyList<ProfileTrouble> troubles)
    {
        if (_told < troubles.Count)
        {
            return troubles[_told++] switch
            {
                ProfileTrouble.Damaged => "profile.damaged",
                ProfileTrouble.ReadOnly => "profile.readonly",
                _ => "profile.full",
            };
        }
        if (_toldOfServer || Connection.HomeTrouble == HomeTrouble.None) return null;
        _toldOfServer = true;
        if (Connection.HomeTrouble == HomeTrouble.Renewed) return "home.renewed";
        // Where the profile can't be written the server can't either, and one word about it is enough.
        return troubles.All(static trouble => trouble == ProfileTrouble.Damaged) ? "home.failed" : null;
    }
}
