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

    /// <summary>Makes an account and takes it as this profile's. A failure changes nothing.</summary>
    public static void Register(Action<UserDto> success, Action failure) =>
        new WebRequest(Url.User("Register"), [("language", SystemLanguage), AppVer, ("model", Model)]) { Secret = "" }.Send<UserJson>(answer =>
        {
            if (answer is not { Reply.user: { generateId.Length: > 0 } user, Secret.Length: > 0 })
            {
                failure();
                return;
            }
            (SaveData.GenerateId, SaveData.Secret, SaveData.DeleteAccountStatus) = (user.generateId, answer.Secret, 0);
            success(user);
        });

    /// <param name="unknown">In place of <paramref name="failure"/> when the server answers that it has no such account.</param>
    public static void Login(Action<UserDto> success, Action failure, Action unknown) =>
        new WebRequest(Url.User("LoginNew"), [("generateId", SaveData.GenerateId), AppVer, ("model", Model)]).Send<UserJson>(answer =>
        {
            if (answer.Reply?.user is { } user) success(user);
            else if (answer.Unknown) unknown();
            else failure();
        });

    public static void UpdateGooglePlayGamesId(string google_play_games_id, Action<UserJson>? success = null, Action? failure = null) =>
        SendWebRequest(Url.User("UpdateGooglePlayGamesId"), [Field.GenerateId, ("google_play_games_id", google_play_games_id)], success, failure);

    /// <summary>What everybody may see of another player.</summary>
    public static void GetProfileData(int user_id, Action<UserProfileJson> success, Action? failure = null) =>
        SendWebRequest(Url.User("GetProfileData"), [("user_id", user_id)], success, failure);
}
