namespace Shogi.Wire;

/// <summary>What a game must know before it looks for an opponent. The hub number 0 means none.</summary>
[MessagePackObject]
public sealed class OnlineInfoJson : MessagePackObjectBase
{
    [Key(1)] public List<OnlineInfoDto>? onlineInfoList { get; set; }

    /// <summary>The hub on which a game of this player is running.</summary>
    [Key(2)] public int server_no { get; set; }

    /// <summary>The hub of this player's last room.</summary>
    [Key(3)] public int server_no_result { get; set; }

    /// <summary>The hub for strangers.</summary>
    [Key(4)] public int mst_server_no { get; set; }

    [Key(5)] public int friend_server_no { get; set; }
    [Key(6)] public List<SenkeiRateDto>? favoriteSenkeiInfoList { get; set; }
    [Key(7)] public List<SenkeiRateDto>? highwinSenkeiInfoList { get; set; }
    [Key(8)] public int allSenkeiCount { get; set; }

    /// <summary>Seconds of the countdown while waiting.</summary>
    [Key(9)] public int matching_time { get; set; } = 15;

    [Key(10)] public int reserved { get; set; }

    /// <summary>Where the hubs named above are reached. One without an address is at the server's.</summary>
    [Key(11)] public List<(int Number, string Address)>? hubs { get; set; }
}
