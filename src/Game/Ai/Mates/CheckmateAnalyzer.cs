using System.Globalization;
using Shogi.Rules;

namespace Shogi.Game.AI.Mates;

/// <summary>Finds the forced mates of one, three and five plies in a game.</summary>
public static class CheckmateAnalyzer
{
    private const int infoMax = 3;

    /// <summary>The deepest mates of a record text as "number_ply_length", joined by "_".</summary>
    public static string AnalyzeKifuData(string kifuStr) => AnalyzeKifuData(KifuUtility.StringToKifu(kifuStr));

    /// <summary>The next mate is looked for after the one before has been played out.</summary>
    public static string AnalyzeKifuData(IReadOnlyList<GameProgram.Te> kifu)
    {
        var solver = new PNSSolver();
        var found = new List<(int StartIdx, int Depth)>();
        var position = new Kyokumen();
        position.InitLayout();
        var free = 0;
        for (var i = 0; i < kifu.Count; i++)
        {
            var side = i % 2;
            if (i >= free)
            {
                foreach (var limit in (int[])[1, 3, 5])
                {
                    var depth = solver.ComputeCheckmate(side, position, limit, 0, true);
                    if (depth == 0) continue;
                    found.Add((i, depth));
                    free = i + depth;
                    break;
                }
            }
            if (!position.TryFindLegal(side, kifu[i], out var te)) break;
            position.Move(side, ref te);
        }
        var best = found.OrderByDescending(static mate => mate.Depth).ThenByDescending(static mate => mate.StartIdx).Take(infoMax);
        return string.Join('_', best.Select((mate, k) => string.Create(CultureInfo.InvariantCulture, $"{k + 1}_{mate.StartIdx}_{mate.Depth}")));
    }
}
