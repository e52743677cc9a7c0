/*
 * Sends the player's comment with its type, and turns the request's two outcomes into one
 * yes-or-no callback, ignoring the reply's content.
 */
using Shogi.Wire;

namespace Shogi.Game.Backend;

public static class FeedBack
{
    /// <param name="ended">Told whether the server has the text.</param>
    public static void Send(FeedBackType type, string comment, Action<bool> ended) => WebRequestExtensions.SendWebRequest<MessagePackObjectBase>(
        Url.FeedBack("Send"), [Field.GenerateId, ("type", (int)type), ("comment", comment), Field.AppVer], _ => ended(true), () => ended(false));
}
