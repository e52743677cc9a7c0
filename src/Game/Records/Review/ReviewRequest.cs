using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>What a review is opened with. It outlives the scene, which is loaded anew on the way back from a restarted game.</summary>
/// <param name="StartTurn">The number of moves that are played already.</param>
public sealed record ReviewRequest(KifuData Record, int StartTurn = 0)
{
    /// <summary>Set by the replay screen, whose game goes on at once: the evaluations that it knew.</summary>
    public IReadOnlyList<int>? FromReplay { get; init; }

    /// <summary>The record has been saved to a slot.</summary>
    public bool Saved { get; init; }
}
