using Shogi.Rules;

namespace Shogi.Server.Hub;

/// <summary>A game that the hub has seen from its first move to its result.</summary>
internal sealed record FinishedGame(GameSetup Setup, IReadOnlyList<GameProgram.Te> Moves, GameProgress Progress)
{
    /// <summary>A stamp; the database may have been away since.</summary>
    public long EndedAt { get; init; }

    public Verdict Verdict => Progress.Verdict!.Value;

    /// <summary>The first mover first.</summary>
    public IEnumerable<(int Side, Player Player, Outcome Outcome)> Sides =>
        Enumerable.Range(0, Define.MemberMax).Select(side => (side, Setup.Players[Setup.SeatOf(side)], Verdict.For(side)));
}
