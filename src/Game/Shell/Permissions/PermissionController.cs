/*
 * Chooses an explanation in the system's language, asks through the base class and reacts to a
 * refusal. Requests start from Awake or OnEnabled, as the switches say, or by a direct call. After
 * a failure the cycle repeats without a limit as long as AsksAgain is set and an explanation was
 * found; otherwise the game exits.
 */
using Shogi.Game.Backend;

namespace Shogi.Game.Shell;

/// <summary>For permissions that the game can't do without: after a refusal it explains and asks again, or else it quits.</summary>
public class PermissionController : PermissionControllerBase
{
    private RuntimePermissionsDialog? _useDialog;

    public bool AsksAwake { get; init; } = true;
    public bool AsksEnabled { get; init; }
    public bool Explains { get; init; } = true;
    public bool AsksAgain { get; init; } = true;

    /// <summary>Whose explanation stands in for a missing one; null for none.</summary>
    public string? DefaultDialogLanguage { get; init; } = "English";

    public RuntimePermissionsDialog[] Dialogs { get; init; } =
    [
        new("Japanese", "当アプリのご利用について", "Android6.0以上のバージョンで当アプリをご利用の場合、アクセス権限の許可が必要です。\r\n"
            + "アクセス権限の許可がない場合、当アプリをご利用できませんのであらかじめご了承ください。\r\nアクセス権限の変更は端末の設定画面よりいつでも変更できます。", "次へ"),
        new("English", "Regarding the use of this app", "When using this app with Android 6.0 or later versions, access permission is required.\r\n"
            + "Please note that this app cannot be used without access permission.\r\nAccess permission can be changed in the device settings screen at any time.", "OK"),
    ];

    public void RequestPermissions()
    {
        _useDialog = GetDialogFromLanguage(User.SystemLanguage) ?? GetDialogFromLanguage(DefaultDialogLanguage);
        // The choice is kept in _useDialog even when it isn't shown, because Failure decides by it
        // whether to ask again.
        RequestPermissions(Explains ? _useDialog : null);
    }

    public override void Failure(List<Permission>? permissions)
    {
        // Has to come first: it clears IsRuntime, without which the new request would be dropped.
        base.Failure(permissions);
        if (AsksAgain && _useDialog is not null) RequestPermissions();
        else MainManager.ExitApplication();
    }

    protected override void Awake()
    {
        if (AsksAwake) RequestPermissions();
    }

    protected override void OnEnabled()
    {
        // If the request from Awake is still unanswered, the base class ignores this one.
        if (AsksEnabled) RequestPermissions();
    }

    /// <summary>
    /// Needs an exact match. Null as the language finds no entry, so the result is null too.
    /// </summary>
    private RuntimePermissionsDialog? GetDialogFromLanguage(string? language) => Array.Find(Dialogs, dialog => dialog.SystemLanguage == language);
}
