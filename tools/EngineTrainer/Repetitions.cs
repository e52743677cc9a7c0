using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>The game's rule: a position that occurs for the fourth time draws, or loses for the side that reached it with check.</summary>
internal static class Repetitions
{
    /// <summary>The side that loses by repetition, -1 for a draw, or null while the game goes on.</summary>
    public static int? Decide(Position position) =>
        Count(position) < 4 ? null : position.InCheck ? position.Side ^ 1 : -1;

    /// <summary>How often the position has occurred, itself included.</summary>
    public static unsafe int Count(Position position)
    {
        var count = 0;
        for (var back = 0; back <= position.Ply; back += 2)
        {
            if (position.Current[-back].Key == position.Key) count++;
        }

        return count;
    }
}
