using System.Globalization;

namespace Shogi.Tools.TsumeChecker;

/// <summary>The problems of one length as the game finds them: a thousand to a text.</summary>
internal static class ProblemSet
{
    /// <summary>Moves to mate and the number of problems of each set.</summary>
    public static readonly (int Moves, int Count)[] Sets = [(1, 2100), (3, 12000), (5, 12000)];

    public static List<Problem> Read(string folder, int moves)
    {
        var problems = new List<Problem>();
        for (var block = 1; ; block++)
        {
            var path = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{moves}Te_{block}.txt"));
            if (!File.Exists(path))
                return problems;
            foreach (var record in File.ReadAllText(path).Split('_'))
                problems.Add(new() { Stage = problems.Count + 1, Moves = moves, Record = record });
        }
    }
}
