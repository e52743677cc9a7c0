using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using static Shogi.Game.Backend.GameHistory;

namespace Shogi.Game.Shell;

/// <summary>
/// The books of the fortune. The mark of a draw or of a double is set before its gift and in the same frame, so the disk has both or neither.
/// </summary>
public static class DailyFortune
{
    private static (string Text, DateTime Time) drawn = ("", default);

    public static Divine Last => Divine.Of(SaveData.TodaysDivineID);

    /// <summary>Until the next draw, by the app's clock.</summary>
    public static TimeSpan Remaining
    {
        get
        {
            // Asked in every frame of the title.
            if (drawn.Text != SaveData.DivineTime) drawn = (SaveData.DivineTime, DateTimeConverter.StringToDateTime(SaveData.DivineTime));
            var now = Now;
            return (PastStamp.IsImpossible(drawn.Time, now) ? default : drawn.Time) - now + TimeSpan.FromSeconds(ServerSave.ServerDivineCoolTime);
        }
    }

    public static bool CanDraw => Remaining < TimeSpan.Zero;

    public static bool CanDouble => SaveData.HasDoubledDivineReward == 0;

    /// <summary>The app's clock in this machine's zone: the next start may be with a server in another, or without any.</summary>
    private static DateTime Now => LoginTimer.BaseDateTime == default ? LoginTimer.NowDateTime : ServerZone.ToDevice(LoginTimer.NowDateTime);

    /// <summary>After a clock that was some hours ahead, or a flight to the west, the wait begins anew and grows no longer than it ever is.</summary>
    public static void CutWait()
    {
        if (Remaining.TotalSeconds > ServerSave.ServerDivineCoolTime) NoteTime();
    }

    public static Divine Draw(Random dice)
    {
        var divine = Divine.Draw(dice);
        NoteTime();
        (SaveData.TodaysDivineID, SaveData.HasDoubledDivineReward) = (divine.Id, 0);
        PresentItem(divine, video: false);
        return divine;
    }

    /// <summary>A clip has been watched to its end. False when the gift had been doubled already.</summary>
    public static bool Double()
    {
        if (!CanDouble) return false;
        SaveData.HasDoubledDivineReward = 1;
        PresentItem(Last, video: true);
        var (item, amount) = Last.Gift;
        const int type = (int)VideoType.Omikuji;
        InsertVideo(VideoTitleArray[type], type, (int)(item == ItemType.Sakin ? VideoGetType.Sakin : VideoGetType.Gold), amount, 0, 0, 0, "");
        return true;
    }

    public static void InsertHistory(bool secondLook, bool video = false) =>
        InsertDrawDivineHistory(secondLook ? 1 : 0, Last.Id, (int)Last.recommendMode, video ? 1 : 0, 0);

    private static void NoteTime() => SaveData.DivineTime = Now.ToString(DateTimeConverter.StandardCultureInfo);

    private static void PresentItem(Divine divine, bool video)
    {
        var (item, amount) = divine.Gift;
        int type = item == ItemType.Sakin
            ? (int)(video ? SakinGetType.DivineVideo : SakinGetType.Divine)
            : (int)(video ? DiamondGetType.DivineVideo : DiamondGetType.Divine);
        Balances.Grant(item, amount, new Reason(type));
    }
}
