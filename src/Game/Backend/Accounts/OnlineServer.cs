using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>What the server is told and asked around online games. Nothing is tried twice.</summary>
public static class OnlineServer
{
    internal static string SystemLanguage => Language.System switch
    {
        "ja" => "Japanese",
        "en" => "English",
        "zh" => "ChineseSimplified",
        _ => "Unknown",
    };

    /// <summary>Sends the profile that opponents see.</summary>
    public static void UpdateAll()
    {
        if (SaveData.DeleteAccountStatus == 0 && SaveData.GenerateId != "") WebRequestExtensions.SendWebRequest<OnlineJson>(Url.Online("UpdateOnline2"), Profile());
    }

    /// <summary>Whether and where one may play; the profile goes along.</summary>
    /// <param name="timeout">Seconds; 0 takes the usual 30.</param>
    public static Task<Answer<OnlineInfoJson>> CheckServerInformation(double timeout) =>
        new WebRequest(Url.Online("GetOnlineInfoList"), Profile()) { Timeout = timeout }.Send<OnlineInfoJson>();

    public static void GetOnlineStatus(Action<OnlineStatusJson> success, Action failure) =>
        WebRequestExtensions.SendWebRequest(Url.Online("GetOnlineStatus"), [], success, failure);

    /// <summary>What the player thinks of the opponent of a game.</summary>
    public static void SendRating(bool good, string name_enemy, string play_id) => WebRequestExtensions.SendWebRequest<MessagePackObjectBase>(
        Url.Online("SendRating"), [Field.GenerateId, ("send_type", good ? 0 : 1), ("name_enemy", name_enemy), ("play_id", play_id), Field.AppVer, Field.Debug]);

    private static Field[] Profile() =>
    [
        Field.GenerateId, ("name", SaveData.UserName), ("language", SystemLanguage), Field.AppVer, ("rank", SaveData.OnlineRank), ("rate", SaveData.OnlineRate),
        ("count_all", SaveData.OnlineCountAll), ("count_win", SaveData.OnlineCountWin), ("win_consective", SaveData.OnlineWinConsective),
        ("tactics", SaveData.OnlineTactics), ("log_battle", SaveData.OnlineBattleLog), ("icon", SaveData.OnlineIcon), ("information", SaveData.OnlineInformation),
        Field.Debug, ("koban", SaveData.Diamond), ("douka", SaveData.Sakin), ("zevovu", SaveData.Zevovu), ("battle_card", SaveData.SetteingBattleCardID),
        ("koma_looks", SaveData.LooksOfKoma), ("board_looks", SaveData.LooksOfBoard),
    ];
}
