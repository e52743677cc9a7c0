using System.Globalization;
using Shogi.Game.Economy;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Wandering;

/// <summary>What the player has earned, read from the open profile.</summary>
internal static class Earnings
{
    public static readonly ItemType[] Purse = [ItemType.Diamond, ItemType.Sakin, ItemType.Zevovu, ItemType.AvatarTicket, ItemType.GachaTicket];

    private static readonly string[] Families = ["OnlineIconBuySave", "DailyTsumeSave", "UserKifuSave", "NewEventGetSave_", "DrawersOwedSave_"];

    /// <summary>Balances, results and problems as numbers; of parts, days, saved games and drawers how many letters their values have.</summary>
    public static string Line => string.Join(' ', (object[])
    [
        .. Purse.Select(Balances.Of), SaveData.RevolutionBonus, SaveData.HaveBattleCards, SaveData.OnlineRate, SaveData.OnlineCountWin, SaveData.CpuCountWin,
        SaveData.LogDataNewOriginal.Length, SaveData.TsumeClearCount, .. Enumerable.Range(0, 4).Select(SaveData.GetStageClear), SaveData.BestScoreOnStackShogi,
        SaveData.KifuExtention, .. Families.Select(Letters),
    ]);

    private static int Letters(string family) => SaveData.Store.All.Where(pair => pair.Key.StartsWith(family, StringComparison.Ordinal))
        .Sum(static pair => Convert.ToString(pair.Value, CultureInfo.InvariantCulture)!.Count(static letter => letter is not ('0' or '_')));
}
