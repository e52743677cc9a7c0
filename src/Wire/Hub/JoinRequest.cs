namespace Shogi.Wire;

/// <summary>The arguments of Join.</summary>
/// <param name="friend">The password, or <see cref="Define.NoFriend"/>.</param>
/// <param name="rankRange">Lowest and highest rank of an opponent, such as "0_99".</param>
/// <param name="create">1 for the host of a friends' room, whose rule holds.</param>
/// <param name="firstPlayer">0 when the host moves first, 1 when the guest does.</param>
/// <param name="roomType">1 for a handicap room.</param>
[MessagePackObject]
public sealed record JoinRequest(
    [property: Key(0)] string? generateId, [property: Key(1)] int platform, [property: Key(2)] string? ver, [property: Key(3)] int eventId,
    [property: Key(4)] string? name, [property: Key(5)] string? friend, [property: Key(6)] string? rankRange, [property: Key(7)] int create,
    [property: Key(8)] int firstPlayer, [property: Key(9)] int teai, [property: Key(10)] int timeType, [property: Key(11)] int timeNum,
    [property: Key(12)] int roomType);
