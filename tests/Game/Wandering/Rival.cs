/*
 * Plays the opponent in online matches. Step looks at the current match and starts at most one
 * deed for it at a time on the thread pool: first registering and joining, later whatever Next
 * draws for the state of the match. Nothing here is awaited by the caller.
 */
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Server.Tests;

namespace Shogi.Game.Tests.Wandering;

/// <summary>Comes when the wanderer waits for somebody, moves at random, and sooner or later resigns or vanishes.</summary>
internal sealed class Rival(Random dice, Func<Task<Uri>> server) : IDisposable
{
    private ScriptedPlayer? _player;
    private Match? _match;
    private Task _deed = Task.CompletedTask;

    /// <summary>Never waits for the hub; what it refuses is part of life.</summary>
    public void Step()
    {
        // A new match gets past a deed that still runs for the old one.
        if (OnlineManager.Match is not { } match || (!_deed.IsCompleted && match == _match)) return;
        // Reading the exception marks it as observed, so a refused deed is dropped quietly.
        _ = _deed.Exception;
        if (match != _match)
        {
            if (match.State != MatchState.Waiting || dice.Next(5) != 0) return;
            Dispose();
            _match = match;
            // Read before the task starts, because the game may change these while it runs.
            var (word, room, rate) = (Matching.FriendPassword, Matching.MatchingRoomType, SaveData.OnlineRate);
            int rank = Math.Min(SaveData.OnlineRank, Matching.MatchingRankRange.High);
            var address = server();
            _deed = Task.Run(async () =>
            {
                var player = _player = await ScriptedPlayer.Register(await address, "Haru", rank, rate);
                await (word == "" ? player.Join(roomType: room) : player.Visit(word));
                await player.Begin();
            });
        }
        else if (_player is { } player && Next(player, match) is { } deed) _deed = Task.Run(deed);
    }

    public void Dispose()
    {
        // The exchange hands the player to one caller only, so it is not disposed of twice from
        // here.
        if (Interlocked.Exchange(ref _player, null) is { } player) _ = Task.Run(() => player.DisposeAsync().AsTask());
    }

    /// <summary>
    /// The arms are tried in order. In play, 8 to 21 of 200 resigns and 22 to 199 moves, both only
    /// on the player's own turn; otherwise they fall through to nothing.
    /// </summary>
    private Func<Task>? Next(ScriptedPlayer player, Match match) => (match.State, dice.Next(200)) switch
    {
        (MatchState.Ended, < 20) => player.AskRematch,
        (MatchState.Ended, 20) => player.Leave,
        (MatchState.Readying or MatchState.Ready, _) when !player.HasStarted => player.Begin,
        (MatchState.Playing, < 4) => () => player.Greet(1),
        (MatchState.Playing, 4) => () => player.DisposeAsync().AsTask(),
        (MatchState.Playing, < 8) => player.Comeback,
        (MatchState.Playing, < 22) when player.IsMyTurn => player.Resign,
        (MatchState.Playing, var seed) when player.IsMyTurn => () => player.Move(new Random(seed)),
        _ => null,
    };
}
