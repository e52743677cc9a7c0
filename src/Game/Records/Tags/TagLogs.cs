using System.Globalization;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>Which tags of others the player has opened, liked and reported. A log is ids, each followed by "_"; it is written whatever the server answers.</summary>
public static class TagLogs
{
    public static bool IsOwn(this OnlineTagDto tag) => tag.owner_id == SaveData.GenerateId;

    public static bool IsNew(this OnlineTagDto tag) => !tag.IsOwn() && !Holds(SaveData.OnlineTagNewLog, tag);

    /// <summary>The player may still like it.</summary>
    public static bool IsLike(this OnlineTagDto tag) => !tag.IsOwn() && !Holds(SaveData.OnlineTagLikeLog, tag);

    /// <summary>The player may still report it.</summary>
    public static bool IsNG(this OnlineTagDto tag) => !tag.IsOwn() && !tag.IsNGTarget();

    /// <summary>It has been reported, and is hidden here.</summary>
    public static bool IsNGTarget(this OnlineTagDto tag) => Holds(SaveData.OnlineTagNGLog, tag);

    /// <summary>The tags of a reply that are to be seen.</summary>
    public static List<OnlineTagDto> Visible(OnlineTagJson reply) => [.. (reply.onlineTagList ?? []).Where(static tag => tag is not null && !tag.IsNGTarget())];

    public static void SetNew(OnlineTagDto tag)
    {
        if (tag.IsNew()) SaveData.OnlineTagNewLog += Entry(tag);
    }

    public static void Like(OnlineTagDto tag)
    {
        if (!tag.IsLike()) return;
        SaveData.OnlineTagLikeLog += Entry(tag);
        OnlineTag.UpdateOnlineTagLikeUP(tag, static _ => Log.Info("付箋のいいねに成功しました"), static () => Log.Warning("付箋のいいねに失敗しました"));
    }

    public static void Report(OnlineTagDto tag)
    {
        if (!tag.IsNG()) return;
        SaveData.OnlineTagNGLog += Entry(tag);
        OnlineTag.UpdateOnlineTagNG(tag, static _ => Log.Info("付箋のNGに成功しました"), static () => Log.Warning("付箋のNGに失敗しました"));
    }

    private static string Entry(OnlineTagDto tag) => string.Create(CultureInfo.InvariantCulture, $"{tag.id}_");

    private static bool Holds(string log, OnlineTagDto tag) => ("_" + log).Contains("_" + Entry(tag), StringComparison.Ordinal);
}
