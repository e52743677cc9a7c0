using Shogi.Stage;
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

/// <summary>Everything the player owns, has reached or has chosen. Other features read and write it here and never name a key.</summary>
/// <remarks>
/// The other files of this class are its tables: a line is a value with its key, its default and how soon it is written. Nothing is
/// kept beside the store, so every read shows the latest value. Lists are joined by "_", lists of records by ",". A text whose name
/// ends in ActionsData or ActivitiesData holds the date of its first entry, "@", then records joined by "_", their numbers joined by ",".
/// </remarks>
public static partial class SaveData
{
    public const int SaveDataVer = 2;
    public const int OnlineLocalVersion = 24;
    public const int KomaotiMax = 17;
    public const int UserKifuMaxFix = 10;
    public const int KifuExtentionPlus = 10;
    public const int KifuExtentionMax = 90;
    public const int NoticeReturnTime = 432000; // seconds
    public const int MaxSaveIncorrectStage = 10;

    internal const string RoomKey = "Room.RoomIdSaveKey.";

    /// <summary>File of the player's rook.</summary>
    public enum HishaSuziType { Ibisha, Sodebisha, Migisokenbisha, Nakabisha, Sikenbisha, Sankenbisha, Mukaibisha, Other }

    /// <summary>The open profile. Until <see cref="Open"/> it lives in memory only.</summary>
    public static IPreferences Store { get; private set; } = new MemoryPreferences();

    /// <summary>Switch of the server for the set-up screen, not kept.</summary>
    public static int SetUpSelection { get; set; } = 1;

    /// <summary>The online room being played, empty when none. Only <see cref="RecordRoomdIdSave"/> keeps it.</summary>
    public static string RoomIdSave { get; set; } = "";

    /// <summary>The account's public id, empty before registration.</summary>
    public static string GenerateId { get => Text(AtServer("VK.User.GenerateId.Key")); set => SetOrDelete(AtServer("VK.User.GenerateId.Key"), value); }

    /// <summary>Takes another profile. Whatever this folder remembers of the last one is forgotten.</summary>
    public static void Open(IPreferences store)
    {
        Store = store;
        Forget();
        LoginTimer.Reset();
    }

    /// <summary>Erases every value of the profile but those that are of this device: the choice of its server, the accounts at others, the place of the window.</summary>
    public static void DeleteAll()
    {
        var kept = OfTheDevice();
        Store.DeleteAll();
        foreach (var (key, value) in kept) Put(key, value);
        Store.Flush();
        Forget();
    }

    /// <summary>
    /// Lets <paramref name="fill"/> write a whole new save, and takes that in one write of the profile. False, or an exception, leaves the old one as it is.
    /// </summary>
    public static bool Replace(Action fill)
    {
        var (profile, kept, selection, next) = (Store, OfTheDevice(), SetUpSelection, new MemoryPreferences());
        Store = next;
        try
        {
            foreach (var (key, value) in kept) Put(key, value);
            fill();
            if (!profile.Replace(next.All)) return false;
            selection = SetUpSelection;
            Forget();
            return true;
        }
        finally
        {
            (Store, SetUpSelection) = (profile, selection);
        }
    }

    public static void LoadRoomdIdSave()
    {
        RoomIdSave = SavedRoomId;
        // Older versions kept what belongs to an interrupted game for all servers together. It is that of the server whose room is saved, this one before others.
        string[] rooms = [AtServer(RoomKey), .. Store.All.Keys.Where(static key => key.StartsWith(RoomKey, StringComparison.Ordinal))];
        if (Array.Find(rooms, static key => Text(key) != "") is not { } room || room == RoomKey) return;
        string place = room[RoomKey.Length..];
        foreach (string key in (string[])["GamePauseOnlineSave", "TemporaryPlayIdCountSave", "Online_TeaiName_Key"])
        {
            if (Store.Has(key + place) || !Store.All.TryGetValue(key, out object? value)) continue;
            Put(key + place, value);
            Store.Delete(key);
        }
    }

    public static void RecordRoomdIdSave() => SavedRoomId = RoomIdSave;

    private static KeyValuePair<string, object>[] OfTheDevice() =>
        [.. Store.All.Where(static pair => pair.Key is ServerKey or MovedKey || pair.Key.StartsWith("window.", StringComparison.Ordinal) || ServerPlaces.StaysWhenASaveMoves(pair.Key))];

    /// <summary>A value as <see cref="IPreferences.All"/> gives it.</summary>
    internal static void Put(string key, object value)
    {
        if (value is int number) Set(key, number);
        else if (value is float fraction) Set(key, fraction);
        else if (value is string text) Set(key, text);
    }

    private static void Forget()
    {
        SetUpSelection = 1;
        RoomIdSave = "";
        ServerSave.Forget();
    }
}
