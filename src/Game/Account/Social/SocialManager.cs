using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Account;

/// <summary>Signs in with the <see cref="UserKey"/>, and calls the server about the standing that is kept under it. A null record is a failure.</summary>
public static class SocialManager
{
    /// <summary>Nobody is asked to sign in unless the server says so.</summary>
    public static bool IsActive => ServerSave.SocialManagerActive == 1;

    public static SocialType SocialType => SocialType.GoogleSignIn;

    public static string UserId => SaveData.GoogleSignInId;

    public static bool IsSignIn => UserId != "";

    private static string Server => ServerPlaces.Name is not "" and var name ? name : ServerAddress.Home;

    /// <summary>Exactly one of the three runs, in a later frame.</summary>
    /// <param name="signInErrorAct">The key can't be read or made; is told why.</param>
    public static void SignIn(Action? success, Action? failure, Action<string>? signInErrorAct)
    {
        var (mainThread, server, words) = (SocialTask.Instance, Server, $"SignInAsync : {SocialType}");
        Log.Info(words);
        SaveData.EditorUserId = SaveData.GenerateId;
        _ = App.Current.Background.Run(() => mainThread.Run(Outcome()));

        Action Outcome()
        {
            try
            {
                string id = UserKey.IdOf(UserKey.ProofFor(server, make: true));
                return () =>
                {
                    SaveData.GoogleSignInId = id;
                    success?.Invoke();
                };
            }
            catch (Exception exception)
            {
                // Only the kind goes on to the server: the message holds the user's name in a path.
                string error = $"{words}, error:{exception.GetType().Name}";
                return () =>
                {
                    Log.Warning($"{error} {exception.Message}");
                    if (IsAboutTheFile(exception)) signInErrorAct?.Invoke(error);
                    else failure?.Invoke();
                };
            }
        }
    }

    public static Task<UserSocialJson?> GetUserSocial() => Post<UserSocialJson>("GetUserSocial");

    public static Task<UserSocialJson?> InsertUserSocial(int rate) => Post<UserSocialJson>("InsertUserSocial", Field.GenerateId, ("rate", rate));

    public static Task<UserSocialJson?> UpdateGenerateId() => Post<UserSocialJson>("UpdateGenerateId", Field.GenerateId);

    public static Task<MessagePackObjectBase?> UpdateUserSocial(int rate) => Post<MessagePackObjectBase>("UpdateUserSocial", Field.GenerateId, ("rate", rate));

    /// <summary>Until the server has it, the profile notes that its rating is the newer one.</summary>
    public static async Task<bool> UpdateRate(int rate)
    {
        SaveData.SocialRateUnsent = true;
        if (await Post<MessagePackObjectBase>("UpdateRate", ("rate", rate), ("count_all", SaveData.SocialOnlineCountAll)) is null) return false;
        if (rate == SaveData.OnlineRate) SaveData.SocialRateUnsent = false;
        return true;
    }

    /// <summary>Hears every new rating.</summary>
    public static void PushRate(int rate)
    {
        if (IsSignIn && SaveData.DeleteAccountStatus == 0) _ = UpdateRate(rate);
    }

    private static async Task<T?> Post<T>(string action, params Field[] form) where T : MessagePackObjectBase
    {
        string proof;
        try { proof = UserKey.ProofFor(Server, make: false); }
        catch (Exception exception) when (IsAboutTheFile(exception))
        {
            Log.Warning($"The user's key can't be read: {exception.Message}");
            return null;
        }
        return (await new WebRequest(Url.Social(action), [("type", (int)SocialType), ("id", UserId), .. form, ("proof", proof)]).Send<T>()).Reply;
    }

    private static bool IsAboutTheFile(Exception exception) => exception is IOException or UnauthorizedAccessException;
}
