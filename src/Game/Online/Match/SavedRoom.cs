using System.Globalization;
using Shogi.Game.Store;

namespace Shogi.Game.Online;

/// <summary>What a later run needs to find a game again, or to book it as lost. A process that is killed gets no pause, so it is written beforehand.</summary>
internal static class SavedRoom
{
    public static bool Exists => SaveData.RoomIdSave != "";

    public static void Keep(string roomId)
    {
        SaveData.RoomIdSave = roomId;
        SaveData.RecordRoomdIdSave();
    }

    /// <summary>A game has begun. One between friends costs nothing when it is left.</summary>
    public static void KeepGame(Match match)
    {
        var enemy = match.OnlineEnemyData;
        int teai = match.CurrentRoomType == 1 ? match.Game.Teai : 0;
        SaveData.GamePauseOnline = match.FriendMode ? "" : string.Create(CultureInfo.InvariantCulture, $"{enemy.rank}_{enemy.rate}_{teai}");
        Keep(match.RoomId);
    }

    public static void ForgetRoom() => Keep("");

    public static void ForgetGame()
    {
        (SaveData.GamePauseOnline, SaveData.ZevovuAtStake, SaveData.ZevovuKeepUntil) = ("", 0, 0);
        ForgetRoom();
    }
}
