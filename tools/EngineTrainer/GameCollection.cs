using System.Text;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Writes the game collection from games of self-play: one game a line, six characters a move.</summary>
internal static class GameCollection
{
    private const int Shortest = 50, Longest = 200;

    /// <summary>A book move that gives away more than this ends in no game that one should learn from.</summary>
    private const int FairStart = 400;

    public static int Run(string output, int count, string[] paths)
    {
        var seen = new HashSet<string>();
        using var writer = new StreamWriter(output) { NewLine = "\n" };
        foreach (var game in paths.SelectMany(GameFile.Read))
        {
            if (seen.Count == count) break;
            if (game.Moves.Length is < Shortest or > Longest || !IsClean(game)) continue;
            var position = new Position();
            var text = new StringBuilder();
            foreach (var move in game.Moves)
            {
                if (!position.IsLegal(move)) throw new InvalidDataException($"{Notation.MoveText(move)} in {Notation.Sfen(position)}");
                text.Append(Notation.RecordText(position, move));
                position.Do(move);
            }

            if (seen.Add(text.ToString())) writer.WriteLine(text);
        }

        Console.WriteLine($"{seen.Count} games");
        return seen.Count == count ? 0 : 1;
    }

    // Only the opening may be without scores, it has to be one that people play, and it must leave an even game.
    private static bool IsClean(GameFile.Game game)
    {
        var opening = game.Scores.AsSpan().IndexOfAnyExcept(GameFile.NoScore);
        return opening >= 0 && !game.Scores.AsSpan(opening).Contains(GameFile.NoScore)
            && Math.Abs((int)game.Scores[opening]) < FairStart && Openings.IsKnown(game.Moves.AsSpan(0, opening));
    }
}
