/*
 * Picks at random among the moves that NeighborHolder finds for the position and the side to move,
 * and falls back to a random legal move when it finds none.
 */
using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>Plays what was played in the collection when a mover's own camp looked like this.</summary>
public sealed class ProMimicAI : AIBase
{
    private readonly NeighborHolder neighborHolder = NeighborHolder.Instance;

    protected internal override void Configure(int aiLevel)
    {
        // The holder is shared through Instance, so this height and map hold for whoever else uses
        // it.
        neighborHolder.SetReferredHeight(3);
        neighborHolder.GenerateHashMap();
    }

    protected override IEnumerator DetermineMove()
    {
        var known = neighborHolder.GetLegalNeighbors(kyokumen, turn);
        if (known.Count > 0) bestTe = known[Random.Next(known.Count)];
        else
        {
            Log.Info("random----");
            var moves = kyokumen.LegalMoves(turn);
            if (moves.Length > 0) bestTe = moves[Random.Next(moves.Length)];
        }
        SetProgressRate(1f);
        yield break;
    }
}
