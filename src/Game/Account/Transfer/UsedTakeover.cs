using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>The device that a save leaves. Nothing else in the game erases a save.</summary>
public static class UsedTakeover
{
    public static TakeoverState State { get; private set; }

    /// <summary>Asks about the stored uid. One that the server has lost is forgotten; with a retired one the save is erased and the game starts over.</summary>
    public static async Task<UidVerdict> Check()
    {
        string uid = TakeoverCustom.Uid;
        var verdict = await TakeoverCustom.LoadData();
        switch (verdict)
        {
            case UidVerdict.Owner:
                State = TakeoverState.UidExists;
                break;
            case UidVerdict.Unknown:
                // A server that doesn't know the account either is another, or has the wrong data today: the uid comes back with them.
                if (await User.IsKnown() && uid == TakeoverCustom.Uid) TakeoverCustom.Forget();
                State = TakeoverState.NoUid;
                break;
            case UidVerdict.Retired when !DeleteAll():
                return UidVerdict.NoAnswer;
        }
        return verdict;
    }

    /// <summary>Belongs before the next registration: removes what the screen that was left has written back.</summary>
    public static void EraseOnceMore()
    {
        if (State != TakeoverState.Erased) return;
        State = TakeoverState.ErasedTwice;
        SaveData.DeleteAll();
        DropWhatIsHeld();
    }

    /// <summary>Puts the profile aside as a dated copy.</summary>
    internal static bool KeepCopy() => SaveData.Store.KeepCopy(DateTimeConverter.DateTimeToString(DateTimeConverter.DateTimeNow(), "yyyyMMdd-HHmmss"));

    /// <summary>What the process remembers of a save that is no longer in the store, and would write into the next one.</summary>
    internal static void DropWhatIsHeld()
    {
        SaveData.LoadRoomdIdSave();
        PlayerDataSend.TimerLoad();
        DailyMissionManager.dailyMissionDtos = [];
        Developer.DebugMode = false;
        LoginTimer.TitleLoadMasterCoolTime = 0;
    }

    /// <summary>Erases the preferences and the downloaded packs, and no other file. Without a copy it leaves that to the next check.</summary>
    private static bool DeleteAll()
    {
        Log.Info("サーバーにUidが存在しませんでした");
        // A copy with the uid would erase itself again when it is put back.
        var (uid, name) = (TakeoverCustom.Uid, TakeoverCustom.Name);
        TakeoverCustom.Forget();
        if (!KeepCopy())
        {
            (TakeoverCustom.Uid, TakeoverCustom.Name) = (uid, name);
            return false;
        }
        // Written with the erasure, and not into the copy.
        SaveData.SaveHasMoved = true;
        SaveData.DeleteAll();
        CacheManager.Delete();
        DropWhatIsHeld();
        State = TakeoverState.Erased;
        App.Current.Scenes.Load(Scene.Start);
        return true;
    }
}
