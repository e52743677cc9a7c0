/*
 * Checks how searches are paired, on a Matchmaker alone without hub or database. Add turns a
 * request into a Search and returns null while it waits, or the new game once a partner is found.
 * The shared requests build on one another, so a test changes only the fields it is about. xUnit
 * makes a new instance for each test case, so no search carries over.
 */
using Shogi.Server.Hub;
using Shogi.Server.Online;

namespace Shogi.Server.Tests.Hub;

public sealed class MatchmakerTests
{
    private static readonly JoinRequest Anybody = new("", 0, "", 0, "", Define.NoFriend, "0_99", 0, 0, 0, 0, 30, 0);
    /// <summary>
    /// This teai of 3 must yield to the host's 5.
    /// </summary>
    private static readonly JoinRequest Guest = Anybody with { friend = "abcd", teai = 3 };
    private static readonly JoinRequest Host = Guest with { create = 1, firstPlayer = 1, teai = 5, timeType = 2, timeNum = 60 };

    private readonly Matchmaker _matchmaker = new(TimeRule.Of(TimeLimitType.PerOneMovePlus, 10, 30), new Random(1));

    [Fact]
    public void StrangersMeetWhenEachAcceptsTheOtherAndTheLongestWaitingGoesFirst()
    {
        // Players 1 and 2 have rank 10 and accept at most 9, so they don't suit each other. Player
        // 6 with rank 9 suits both and gets 1, who has waited longer. Player 7 with rank 0 suits
        // only 2.
        Assert.Null(Add(1, 10, Anybody with { rankRange = "8_9" }));
        Assert.Null(Add(2, 10, Anybody with { rankRange = "0_9" }));
        Assert.Null(Add(3, 9, Anybody with { roomType = 1 }));
        Assert.Null(Add(3, 9, Anybody with { roomType = 1 }));
        Assert.Null(Add(4, 9, Anybody with { rankRange = "11_33" }));
        Assert.Null(Add(5, 9, Guest));
        Assert.Equal([1, 6], Add(6, 9, Anybody)!.Players.Select(static player => player.Account));
        Assert.Equal([2, 7], Add(7, 0, Anybody)!.Players.Select(static player => player.Account));
    }

    [Fact]
    public void TheHandicapGoesByRanksApartAndTheStrongerGivesIt()
    {
        // The index is the distance in ranks and the digit the handicap: 4 apart give 1, 12 apart
        // give 5.
        const string handicaps = "0000112233445556667777888888888888";
        foreach (int roomType in (int[])[0, 1])
        {
            foreach (var (apart, handicap) in handicaps.Index())
            {
                // The higher rank alternates between the one who waits and the one who comes.
                // ToList runs each round once, as another pass would add the players again.
                var games = Enumerable.Range(0, 24).Select(round =>
                {
                    Add(1, round % 2 * apart, Anybody with { roomType = roomType });
                    return Add(2, (1 - round % 2) * apart, Anybody with { roomType = roomType })!;
                }).ToList();
                Assert.All(games, game => Assert.Equal(roomType * (handicap - '0'), game.Teai));
                // Without handicaps, or at most 1 rank apart, either seat may begin. Otherwise the
                // weaker begins at 2 or 3 apart, and the stronger from 4 on.
                if (roomType == 0 || apart <= 1) Assert.Equal(2, games.Where(static (_, round) => round % 2 == 0).DistinctBy(static game => game.FirstSeat).Count());
                else Assert.All(games, game => Assert.Equal(apart <= 3 ? 0 : apart, game.Players[game.FirstSeat].Profile.Rank));
            }
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FriendsPlayByTheHostsRuleWhoeverComesFirst(bool hostWaits)
    {
        var (early, late) = hostWaits ? (Host, Guest) : (Guest, Host);
        Assert.Null(Add(1, 0, early));
        Assert.Equal(Define.RoomFull, Assert.Throws<Refusal>(() => Add(3, 0, early)).Message);
        var game = Add(2, 30, late)!;
        // Seats go by arrival, and the guest moves first in both cases: from seat 1 if the host
        // waited, else from seat 0.
        Assert.Equal((hostWaits ? 1 : 0, 5, new TimeRule(TimeLimitType.OneMoveTime, 60, 60)), (game.FirstSeat, game.Teai, game.Time));
        Assert.Equal(Define.RoomFull, Assert.Throws<Refusal>(() => Add(3, 0, late)).Message);
        _matchmaker.Release(game);
        Assert.Null(Add(3, 0, late));
    }

    [Fact]
    public void WhatNoGameAsksForIsRefused() => Assert.All(
        [
            Anybody with { rankRange = null }, Anybody with { rankRange = "5" }, Anybody with { rankRange = "-1_5" }, Anybody with { roomType = 2 }, Guest with { friend = "1" },
            Host with { teai = 18 }, Host with { timeType = 3 }, Host with { timeNum = 0 }, Host with { timeNum = int.MaxValue }, Host with { firstPlayer = 2 },
        ], request => Assert.Throws<Refusal>(() => Add(1, 0, request)));

    private GameSetup? Add(long account, int rank, JoinRequest request) => _matchmaker.Add(Search.Of(new(account, 0, new Profile { Rank = rank }), request));
}
