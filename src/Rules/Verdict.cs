namespace Shogi.Rules;

/// <summary>How a game ended.</summary>
/// <param name="Loser">The side that lost; none in a draw.</param>
public readonly record struct Verdict(EndReason Reason, int? Loser = null)
{
    public int? Winner => 1 - Loser;

    public Outcome For(int side) => Loser is null ? Outcome.Drawn : Loser == side ? Outcome.Lost : Outcome.Won;
}
