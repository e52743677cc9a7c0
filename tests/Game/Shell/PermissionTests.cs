/*
 * Follows requests for permissions from the question to its outcome: granted at once, refused and
 * explained, or refused with nothing to explain. The static Plugin stands where the device would
 * ask, and the tests give the device's reply by calling RuntimePermissions themselves.
 */
using Shogi.Game.Shell;

namespace Shogi.Game.Tests.Shell;

public class PermissionTests : GameTest
{
    /// <summary>
    /// Constants, because the InlineData rows build their strings from them.
    /// </summary>
    private const string Camera = "android.permission.CAMERA", Audio = "android.permission.RECORD_AUDIO";

    [Fact]
    public void ADesktopGrantsEverythingInTheNextFrame()
    {
        using var game = Start(KnownPlayer());
        int granted = 0;
        game.App.Persistent.Attach(new PermissionController { Permissions = [Permission.CAMERA], AsksEnabled = true, SuccessEvent = () => granted++ });
        Assert.Equal(0, granted);
        game.Step();
        Assert.Equal(1, granted);
    }

    [Theory]
    [InlineData($"{Camera},0;{Audio},0", true)]
    [InlineData($"{Camera},0;{Audio},-1", false)]
    [InlineData($"{Camera},yes", false)]
    [InlineData($"{Camera},0;", false)]
    [InlineData("", false)]
    public void ARefusalIsExplainedAndAskedAgain(string answer, bool granted)
    {
        using var game = Start(KnownPlayer());
        game.SystemLanguage = "fr";
        List<string> asked = [];
        RuntimePermissions.Plugin = (dialog, names) => asked.Add($"{dialog?.Button}:{string.Join(' ', names!)}");
        game.App.Persistent.Attach(new PermissionControllerExtentions { Permissions = [Permission.CAMERA, Permission.CAMERA, Permission.RECORD_AUDIO] });
        // The reply is a list of name,code pairs split by semicolons, where 0 means granted. One
        // refused, unreadable or empty entry spoils the whole reply.
        RuntimePermissions.OnRequestPermissionsResultRoot(answer);
        // The camera is listed twice but asked for once. The first request carries no dialog; the
        // one after a refusal does.
        Assert.Equal(granted ? [$":{Camera} {Audio}"] : [$":{Camera} {Audio}", $"OK:{Camera} {Audio}"], asked);
        Assert.Equal(granted ? game.App.Scenes.Registry.Names[1] : "Title", game.App.Scenes.Active);
    }

    [Fact]
    public void WithNothingToExplainARefusalEndsTheGame()
    {
        using var game = Start(KnownPlayer());
        RuntimePermissions.Plugin = static (_, _) => RuntimePermissions.OnNoPermissionsRoot();
        game.App.Persistent.Attach(new PermissionController { Dialogs = [] });
        Assert.True(game.HasQuit);
    }
}
