using Shogi.Rules;

namespace Shogi.Tools.TsumeChecker;

/// <summary>
/// How long a mate takes, by the game's own legal moves: the attacker (side 0) hurries, the defender plays any legal
/// move and holds out as long as it can.
/// </summary>
internal sealed class Mates(Kyokumen position)
{
    private const int Attacker = 0, Defender = 1;
    private const int Escapes = -1;

    private readonly GameProgram.Te[][] replies = [.. Enumerable.Range(0, 8).Select(_ => new GameProgram.Te[Kyokumen.MoveBufferSize])];

    /// <summary>The fewest moves in which the attacker mates, 0 when that takes more than the limit.</summary>
    public int Fewest(int limit)
    {
        var fewest = 0;
        foreach (var check in position.MakeOute(Attacker))
        {
            var moves = With(check, limit);
            if (moves == 0)
                continue;
            fewest = moves;
            if (moves == 1)
                break;
            // Only a shorter mate is of interest now.
            limit = moves - 2;
        }
        return fewest;
    }

    /// <summary>The moves to mate that start with a check, 0 when it doesn't mate within the limit.</summary>
    public int With(GameProgram.Te check, int limit)
    {
        position.Move(Attacker, ref check);
        var held = HoldsOut(limit - 1);
        position.Back(Attacker, check);
        return held + 1;
    }

    private int HoldsOut(int limit)
    {
        if (limit == 0)
            return position.CountMoves(Defender) == 0 ? 0 : Escapes;
        var buffer = replies[limit];
        var count = 0;
        position.MakeMoves(Defender, ref count, ref buffer);
        var longest = 0;
        for (var i = 0; i < count; i++)
        {
            var reply = buffer[i];
            position.Move(Defender, ref reply);
            var moves = Fewest(limit - 1);
            position.Back(Defender, reply);
            if (moves == 0)
                return Escapes;
            longest = Math.Max(longest, moves + 1);
        }
        return longest;
    }
}
