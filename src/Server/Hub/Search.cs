using System.Globalization;
using Shogi.Rules;

namespace Shogi.Server.Hub;

/// <summary>A player and the game that they are looking for.</summary>
/// <param name="RoomId">Of the room that they wait in, if they have to.</param>
internal sealed record Search(Player Player, string RoomId)
{
    private const int ShortestPassword = 4, HighestTimeNumber = 300;

    public int RoomType { get; init; }
    public int LowestRank { get; init; }
    public int HighestRank { get; init; } = int.MaxValue;

    /// <summary>Null among strangers.</summary>
    public string? Password { get; init; }

    /// <summary>Only the host of a friends' room has one.</summary>
    public HostRule? Rule { get; init; }

    /// <exception cref="Refusal">No game asks for this.</exception>
    public static Search Of(Player player, JoinRequest request)
    {
        var search = new Search(player, Tokens.New(96));
        if (request.friend is null or "" or Define.NoFriend)
        {
            if (request.roomType is not (0 or 1)) throw new Refusal("no such kind of room");
            if (request.rankRange?.Split(Define.SplitId) is not [var low, var high] || !IsRank(low, out int lowest) || !IsRank(high, out int highest))
                throw new Refusal("no range of ranks");
            return search with { RoomType = request.roomType, LowestRank = lowest, HighestRank = highest };
        }
        if (request.friend.Length is < ShortestPassword or > Define.LongestPassword) throw new Refusal("no password");
        if (request.create != 1) return search with { Password = request.friend };
        return request is { firstPlayer: 0 or 1, teai: >= 0 and <= Kyokumen.TeaiNameMaxCount, timeNum: >= 1 and <= HighestTimeNumber }
            && Enum.IsDefined((TimeLimitType)request.timeType)
            ? search with { Password = request.friend, Rule = new(request.firstPlayer == 0, request.teai, (TimeLimitType)request.timeType, request.timeNum) }
            : throw new Refusal("no such rule");
    }

    public bool Accepts(Search other) => other.RoomType == RoomType && other.Player.Account != Player.Account
        && other.Player.Profile.Rank >= LowestRank && other.Player.Profile.Rank <= HighestRank;

    /// <summary>What the player is told while alone. Meanwhile they play the computer, without a handicap.</summary>
    public JoinResponse Waiting()
    {
        RoomMember[] members = [Player.Member(RoomId, 0, new GameStatus())];
        KyokuInit init = new() { ReproductionKyokuData = "", OnePlayUseHaveTime = [0, 0], Members = members, Friend = Password ?? Define.NoFriend, RoomType = RoomType };
        return new() { Members = members, KyokuInit = init };
    }

    private static bool IsRank(string text, out int rank) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out rank);

    public sealed record HostRule(bool MovesFirst, int Teai, TimeLimitType TimeType, int TimeNumber);
}
