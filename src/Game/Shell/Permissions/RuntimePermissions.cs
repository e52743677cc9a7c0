/*
 * Connects those who ask for permissions with the platform. RequestPermissions remembers the asker
 * and calls Plugin; the answer comes in through one of the On… methods, which turns it into
 * Success or Failure. There is one receiver at a time, so a second request takes over any answer
 * still due to the first.
 */
using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Takes requests to the platform and its answers to whoever asked last.</summary>
public static class RuntimePermissions
{
    private static IRequestPermissionsEvent? receiver;

    /// <summary>Gets the explanation to show, if any, and the names. It answers later through one of the methods below.</summary>
    public static Action<RuntimePermissionsDialog?, string[]?> Plugin { get; set; } = GrantAll;

    public static void RequestPermissions(IRequestPermissionsEvent asking, RuntimePermissionsDialog? dialog, IEnumerable<Permission> permissions)
    {
        receiver = asking;
        // Repeated permissions are sent once. An empty request becomes null, which GrantAll
        // answers as already granted.
        Plugin(dialog, permissions.Distinct().ToStringArray());
    }

    public static void OnNoPermissionsRoot() => Fail("OnNoPermissionsRoot()");

    public static void OnRequestPermissionsErrorRoot(string error) => Fail($"OnRequestPermissionsErrorRoot : {error}");

    public static void OnRequestPermissionsResultErrorRoot(string error) => Fail($"OnRequestPermissionsResultErrorRoot : {error}");

    public static void OnAlreadyPermissionsRoot()
    {
        Log.Info("RuntimePermissions.OnAlreadyPermissionsRoot()");
        receiver?.Success(null);
    }

    /// <param name="permissionResult">name,code;name,code… Nothing but the number 0 means granted.</param>
    public static void OnRequestPermissionsResultRoot(string permissionResult)
    {
        Log.Info($"RuntimePermissions.OnRequestPermissionsResultRoot(string permissionResult) : {permissionResult}");
        // "a,0;b,-1" puts a under true and b under false. A missing or unreadable code counts as
        // refused, so an empty result is a failure.
        var granted = permissionResult.Split(';').Select(static entry => entry.Split(',')).ToLookup(
            static entry => int.TryParse(entry.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out int code) && code == 0,
            static entry => PermissionExtentions.ToPermission(entry[0]));
        // One refusal fails the whole request, and only the refused permissions are passed on.
        if (granted.Contains(false)) receiver?.Failure([.. granted[false]]);
        else receiver?.Success([.. granted[true]]);
    }

    private static void Fail(string answer)
    {
        Log.Info("RuntimePermissions." + answer);
        // Null, since an error names no particular permission.
        receiver?.Failure(null);
    }

    private static async void GrantAll(RuntimePermissionsDialog? dialog, string[]? names)
    {
        // Lets RequestPermissions return before the answer arrives.
        await Task.Yield();
        if (names is null) OnAlreadyPermissionsRoot();
        else OnRequestPermissionsResultRoot(string.Join(';', names.Select(static name => name + ",0")));
    }
}
