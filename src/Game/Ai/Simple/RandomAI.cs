/*
 * Picks one of the legal moves at random, or leaves the default move when there are none.
 */
using System.Collections;

namespace Shogi.Game.AI;

/// <summary>The entry level: any legal move.</summary>
public sealed class RandomAI : AIBase
{
    protected override IEnumerator DetermineMove()
    {
        var moves = kyokumen.LegalMoves(turn);
        bestTe = moves.Length > 0 ? moves[Random.Next(moves.Length)] : default;
        SetProgressRate(1f);
        yield break;
    }
}
