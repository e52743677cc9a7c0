using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>The numbered slots in which games are kept. They count from 1, and the filled ones leave no gap.</summary>
public static class KifuLocalUserDataManager
{
    /// <summary>Diamonds for ten more slots.</summary>
    public const int ExtensionPrice = 25;

    public static bool CanExtend => SaveData.KifuExtention < SaveData.KifuExtentionMax;

    /// <summary>The numbers of the slots that hold anything, readable or not.</summary>
    public static IEnumerable<int> FilledSlots => AllSlots.Where(static slot => SaveData.UserKifuLoad(slot).Length > 0);

    private static IEnumerable<int> AllSlots => Enumerable.Range(1, Math.Max(0, SaveData.UserKifuMax));

    /// <summary>Saves into the first free slot; false when there is none.</summary>
    public static bool KifuSave(KifuLocalUserData record, string title)
    {
        int free = AllSlots.FirstOrDefault(static slot => SaveData.UserKifuLoad(slot).Length == 0);
        if (free == 0) return false;
        KifuSaveDirect(record with { id = free, string01 = title }, free);
        return true;
    }

    /// <summary>What the save dialog of a board does with the title it is given.</summary>
    public static Func<string, bool> Saver(KifuLocalUserData record) => title =>
    {
        if (!KifuSave(record, title)) return false;
        KansouUse.AddUseKansouData(KansouUse.Kind.Saved);
        return true;
    };

    public static void KifuSaveDirect(KifuLocalUserData record, int slot)
    {
        SaveData.UserKifuRecord(slot, record.ToJson());
        SaveData.Store.FlushSoon();
    }

    /// <summary>None for an empty slot and for one that can't be read.</summary>
    public static KifuData? KifuLoad(int slot) => Read(slot, static stored => stored.ToKifuData())?.Record;

    /// <summary>What a list says of a slot. A move against the rules comes to light only when the record is loaded.</summary>
    public static KifuData? KifuListed(int slot) => Read(slot, static stored => stored.ToListed())?.Record;

    public static KifuLocalUserData? KifuLoadDirect(int slot) => Read(slot, static stored => stored.ToKifuData())?.Stored;

    /// <summary>An empty title changes nothing.</summary>
    public static void Rename(int slot, string title)
    {
        if (title.Length > 0 && KifuLoadDirect(slot) is { } record) KifuSaveDirect(record with { string01 = title }, slot);
    }

    /// <summary>The later records move down.</summary>
    public static void Delete(int slot)
    {
        string[] kept = [.. FilledSlots.Where(other => other != slot).Select(SaveData.UserKifuLoad)];
        foreach (int place in AllSlots) SaveData.UserKifuRecord(place, kept.ElementAtOrDefault(place - 1) ?? "");
        SaveData.Store.FlushSoon();
    }

    /// <summary>Buys ten more slots; false when there can be no more or the diamonds don't suffice.</summary>
    public static bool Extend() => CanExtend && Balances.Spend(
        ItemType.Diamond, ExtensionPrice,
        new Reason((int)GameHistory.DiamondUseType.KifuExtend, SlotsUsed: SaveData.UserKifuCount, Slots: SaveData.UserKifuMax + SaveData.KifuExtentionPlus),
        static () =>
        {
            SaveData.KifuExtention += SaveData.KifuExtentionPlus;
            return true;
        });

    private static (KifuLocalUserData Stored, KifuData Record)? Read(int slot, Func<KifuLocalUserData, KifuData?> recordOf)
    {
        string text = SaveData.UserKifuLoad(slot);
        if (text.Length == 0) return null;
        if (KifuLocalUserData.FromJson(text) is { } stored && recordOf(stored) is { } record) return (stored, record);
        Log.Warning($"Record slot {slot} can't be read");
        return null;
    }
}
