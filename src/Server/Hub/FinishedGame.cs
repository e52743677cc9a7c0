using Shogi.Rules;

namespace Shogi.Server.Hub;

/// <summary>A game that the hub has seen from its first move to its result.</summary>
internal sealed record FinishedGame(GameSetup Setup, IReadOnlyList<GameProgram.Te> Moves, GameProgress Progress)
{
    /// <summary>A stamp; the database may have been away since.</summary>
    public long EndedAt { get; init; }

    public Verdict Verdict => Progress.Verdict!.Value;

    /// <summary>The first mover first, without a player whose account is gone.</summary>
    public IEnumerable<(int Side, Player Player, Outcome Outcome)> Sides =>
        from side in Enumerable.Range(0, Define.MemberMax)
        let player = Setup.Players[Setup.SeatOf(side)]
        where !player.IsDeleted
        select (side, player, Verdict.For(side));
}
