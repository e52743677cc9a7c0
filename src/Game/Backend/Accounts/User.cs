using System.Globalization;
using System.Runtime.InteropServices;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;
using VK;
using static Shogi.Game.Backend.WebRequestExtensions;

namespace Shogi.Game.Backend;

/// <summary>The player's account at the server in use. Its id is <see cref="SaveData.GenerateId"/>.</summary>
public static class User
{
    /// <summary>No form of the server takes more, and the profile must stay small enough to be moved.</summary>
    public const int LongestId = 200;

    private static Task<bool>? registering;

    /// <summary>The profile has a new account.</summary>
    public static event Action<UserDto>? Registered;

    private static Field AppVer => ("appVer", ApplicationExtensions.Version);

    /// <summary>The kind of system, and nothing that would tell one machine from another.</summary>
    public static string Model => RuntimeInformation.RuntimeIdentifier;

    /// <summary>The desktop's language by its English name.</summary>
    public static string SystemLanguage
    {
        get
        {
            try { return App.Current.Host.SystemLanguage is { Length: >= 2 } code ? new CultureInfo(code[..2]).EnglishName : "Unknown"; }
            catch (CultureNotFoundException) { return "Unknown"; }
        }
    }

    /// <summary>For whoever needs the account: without one, as when the server was off, it is asked for. False when there is still none.</summary>
    public static async Task<bool> HasAccount() => SaveData.GenerateId != "" || await Register();

    /// <summary>Makes an account and takes it as this profile's. A failure changes nothing. Whoever comes meanwhile waits for the same one.</summary>
    public static Task<bool> Register() => registering is { IsCompleted: false } ? registering : registering = AskForAccount();

    /// <param name="unknown">In place of <paramref name="failure"/> when the server answers that it has no such account.</param>
    public static void Login(Action<UserDto> success, Action failure, Action unknown)
    {
        string secret = SaveData.Secret;
        new WebRequest(Url.User("LoginNew"), [("generateId", SaveData.GenerateId), AppVer, ("model", Model)]).Send<UserJson>(answer =>
        {
            // Another save may have come meanwhile, of which this reply says nothing.
            if (secret != SaveData.Secret) failure();
            else if (answer.Reply?.user is { } user)
            {
                ServerPlaces.Prove();
                success(user);
            }
            else if (answer.Unknown) unknown();
            else failure();
        });
    }

    /// <summary>Whether the server has the account at this moment.</summary>
    public static Task<bool> IsKnown()
    {
        var known = new TaskCompletionSource<bool>();
        Login(_ => known.SetResult(true), () => known.SetResult(false), () => known.SetResult(false));
        return known.Task;
    }

    public static void UpdateGooglePlayGamesId(string google_play_games_id, Action<UserJson>? success = null, Action? failure = null) =>
        SendWebRequest(Url.User("UpdateGooglePlayGamesId"), [Field.GenerateId, ("google_play_games_id", google_play_games_id)], success, failure);

    /// <summary>What everybody may see of another player.</summary>
    public static void GetProfileData(int user_id, Action<UserProfileJson> success, Action? failure = null) =>
        SendWebRequest(Url.User("GetProfileData"), [("user_id", user_id)], success, failure);

    private static async Task<bool> AskForAccount()
    {
        var answer = await new WebRequest(Url.User("Register"), [("language", SystemLanguage), AppVer, ("model", Model)]) { Secret = null }.Send<UserJson>();
        if (answer is not { Reply.user: { generateId.Length: > 0 and <= LongestId } user, Secret.Length: > 0 }) return false;
        (SaveData.GenerateId, SaveData.Secret, SaveData.DeleteAccountStatus) = (user.generateId, answer.Secret, 0);
        ServerPlaces.Prove();
        Log.Guard("A new account could not be taken", () => Registered?.Invoke(user));
        return true;
    }
}
