using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

public static class ErrorCodeManager
{
    /// <summary>Tells the player and the server.</summary>
    /// <param name="root">Where the dialog of a failed sign-in goes; the screen of now unless given.</param>
    public static void OpenDialog(ErrorCode errorCode, string generate_id, Node? root = null, int? int1 = null, string? string1 = null)
    {
        if (errorCode == ErrorCode.E15) SignInErrorDialog.Create(root ?? App.Current.Scenes.Root!);
        else ErrorCodeDialog.Create(errorCode);
        InsertErrorCode(errorCode, generate_id, int1, string1);
    }

    /// <summary>Tells the server alone.</summary>
    public static void InsertErrorCode(ErrorCode code, string generate_id, int? int1 = null, string? string1 = null) =>
        WebRequestExtensions.SendWebRequest<MessagePackObjectBase>(Url.ErrorCode("InsertErrorCode"),
            [("code", (int)code), ("generate_id", generate_id), ("int1", int1 ?? -1), GameHistory.Cut(("string1", string1)), Field.AppVer]);
}
