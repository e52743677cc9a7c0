using Shogi.Engines.Core;
using GameProgram = Shogi.Rules.GameProgram;
using SfenUtil = Shogi.Rules.SfenUtil;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Repetitions in the engine's own games.</summary>
internal static class Repetitions
{
    /// <summary>The side that loses by the game's rule, -1 for a draw, or null while the game goes on.</summary>
    public static unsafe int? Decide(Position position)
    {
        // The rules have to be told the whole game, which is worth it only when they may have something to say.
        if (Count(position) < 4) return null;
        var replay = new Position();
        replay.CopyFrom(position);
        while (replay.Ply > 0) replay.Undo();
        var game = new GameProgram();
        while (replay.Ply < position.Ply)
        {
            replay.Do(position.Current[replay.Ply + 1 - position.Ply].Move);
            game.kyokumen = SfenUtil.Sfen2Kyokumen(Notation.Sfen(replay), out var side);
            if (game.Judge(1 - side, replay.Ply) is { } verdict) return verdict.Loser ?? -1;
        }

        return null;
    }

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
