using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;
using VK;

namespace Shogi.Game.Avatars;

/// <summary>Where the profiles on the cards come from.</summary>
public static class OnlineProfile
{
    /// <summary>The player's own, as it is saved.</summary>
    public static OnlineDto UserInit() => new()
    {
        name = SaveData.UserName,
        rank = SaveData.OnlineRank,
        rate = SaveData.OnlineRate,
        count_all = SaveData.OnlineCountAll,
        count_win = SaveData.OnlineCountWin,
        win_consective = SaveData.OnlineWinConsective,
        log_battle = SaveData.OnlineBattleLog,
        icon = SaveData.OnlineIcon,
        language = OnlineServer.SystemLanguage,
        koban = SaveData.Diamond,
        douka = SaveData.Sakin,
        app_ver = ApplicationExtensions.Version,
        battle_card = SaveData.SetteingBattleCardID,
        tactics = SaveData.SenkeiBest,
    };

    /// <summary>A member's. Its rank will be saved and looked up in the table, whoever has sent it.</summary>
    public static OnlineDto Of(RoomMember member) => new(member) { rank = Rank(member.Grade).index };

    public static MyPageData.Rank Rank(int index) => MyPageData.RankMaster[Math.Clamp(index, 0, MyPageData.RankMaster.Count - 1)];
}
