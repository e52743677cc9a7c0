using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI.Mates;

/// <summary>Finds the one position of a game that makes the best mating problem: late in a long game.</summary>
public static class CheckmateFilter
{
    private const int EarliestStart = 50;
    private const int MovesLeft = 6;

    private static readonly CheckmateExplorer solver = new();
    private static readonly CheckmateInfo minVal = new(0, 1, 1, 0, -3, -300, 5, 0, 0, 0);
    private static readonly CheckmateInfo maxVal = new(0, 5, 5, 200, 7, 9000, 250, 0, 0, 3);

    /// <summary>The position kept, or none: the first marked one, or in its place the first that passes the filter.</summary>
    public static List<CheckmateInfo> Extract(KifuData kifuData, bool usesBoundFilter)
    {
        var kept = new List<CheckmateInfo>();
        var position = new Kyokumen();
        position.InitLayout();
        for (var i = 0; i < kifuData.kifu.Count; i++)
        {
            var side = i % 2;
            var mark = kifuData.checkmateStartIntList?.LastIndexOf(i) ?? -1;
            if (mark >= 0)
            {
                var depth = kifuData.checkmateDepthIntList![mark];
                if (solver.ComputeCheckmate(side, position, depth, 0, true) == 0)
                {
                    Log.Error("error !");
                    return kept;
                }
                var info = new CheckmateInfo(
                    kifuData.id, solver.GetCheckmateCount(), depth, i, kifuData.level, kifuData.time, kifuData.kifu.Count, kifuData.order,
                    kifuData.result, GetHandTypeCount(position, side));
                if (kept.Count == 0) kept.Add(info);
                else if (FilterCheckmate(info, usesBoundFilter) && !FilterCheckmate(kept[0], usesBoundFilter)) kept[0] = info;
            }
            if (!position.TryFindLegal(side, kifuData.kifu[i], out var te)) return kept;
            position.Move(side, ref te);
        }
        return kept;
    }

    public static bool FilterCheckmate(CheckmateInfo info, bool usesBoundFilter) =>
        info.startMoveCount > EarliestStart && info.moveCount - info.startMoveCount < MovesLeft
        && (!usesBoundFilter || minVal <= info && info <= maxVal);

    /// <summary>How many kinds of piece a side holds in hand.</summary>
    public static int GetHandTypeCount(Kyokumen k, int sengo) => k.Hand[sengo].Count(static count => count > 0);
}
