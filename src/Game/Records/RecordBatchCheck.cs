/*
 * Runs two fixed games through the mate filter and the record check, one for each step of the
 * coroutine, and gathers the results in one text. The file is written only after the last game, so
 * a run that is stopped early writes nothing.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using Shogi.Game.AI.Mates;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>For developers: runs the mate filter and the record check over two games and writes what they say into a file.</summary>
public static class RecordBatchCheck
{
    private const string Header = "id, checkmateCount,\tcheckmateDepth, startMoveCount, aiLevel, playTime, moveCount, playerTurn, playerResult, handTypeCount, \n";

    /// <summary>
    /// Each access builds the records anew from their move strings.
    /// </summary>
    public static KifuData[] KifuStageData =>
    [
        Game(1, "3948GI8232HI7776FU3242HI5968OU3334FU8822UM6364FU2221UM9192KY0033KA5152OU2111UM4344FU3342UM5242OU1144UM4252OU0055KY0084KA5553NY5251OU0063KE", "1_20_3"),
        Game(2, "7776FU3334FU2726FU8384FU2625FU8485FU6978KI4132KI2524FU2324FU2824HI8586FU8786FU8286HI2434HI2233KA", ""),
    ];

    /// <summary>One record a frame.</summary>
    public static IEnumerator CreateTest()
    {
        var report = new StringBuilder(Header);
        foreach (var record in KifuStageData)
        {
            // The mates of a game follow one another in a single row: two give twenty values under
            // the ten headings, none leaves the row empty but for a possible fault.
            foreach (var mate in CheckmateFilter.Extract(record, usesBoundFilter: true))
            {
                report.Append(CultureInfo.InvariantCulture, $"{mate.gameID}, {mate.checkmateCount}, {mate.checkmateDepth}, {mate.startMoveCount}, {mate.aiLevel}, ");
                report.Append(CultureInfo.InvariantCulture, $"{mate.playTime}, {mate.moveCount}, {mate.playerTurn}, {mate.playerResult}, {mate.handTypeCount}, ");
            }
            if (KifuCheck.AllPossibleCheck(record.kifu, record.teai) is { Length: > 0 } fault) report.Append("棋譜に問題あり" + fault);
            report.Append('\n');
            yield return null;
        }
        Log.Info("終わった！！");
        // An existing folder is simply used, and an earlier LogData.csv is overwritten.
        var folder = Directory.CreateDirectory(Path.Join(App.Current.Host.DataFolder, "_DebugObject"));
        File.WriteAllText(Path.Join(folder.FullName, "LogData.csv"), report.ToString());
    }

    /// <summary>
    /// The number of moves comes from the text's length: the second game's 96 characters, six to a
    /// move as in 7776FU, make 16.
    /// </summary>
    private static KifuData Game(int id, string moves, string mates) =>
        new(id, KifuUtility.StringToKifu(moves), 1, 0, 1, 300, moves.Length / KifuUtility.MoveLength, 0, 0, 0, "", "", mates, 0);
}
