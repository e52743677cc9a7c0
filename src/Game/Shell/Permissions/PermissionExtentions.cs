namespace Shogi.Game.Shell;

/// <summary>Permissions by the names that the platform knows them by.</summary>
public static class PermissionExtentions
{
    public static string GetName(this Permission permission) => (permission == Permission.ADD_VOICEMAIL ? "com.android.voicemail.permission." : "android.permission.") + permission;

    public static string[]? ToStringArray(this IEnumerable<Permission>? permissions) => permissions?.Select(GetName).ToArray() is { Length: > 0 } names ? names : null;

    /// <summary>The first of all for a name that none has.</summary>
    public static Permission ToPermission(string name) => Array.Find(Enum.GetValues<Permission>(), permission => permission.GetName() == name);

    public static List<Permission> ToPermissionList(IEnumerable<string> names) => [.. names.Where(static name => !string.IsNullOrEmpty(name)).Select(ToPermission)];
}
