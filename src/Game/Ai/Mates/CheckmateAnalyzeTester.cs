using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.AI.Mates;

/// <summary>Runs the analyser over a list of record texts and writes one line for each.</summary>
public sealed class CheckmateAnalyzeTester(IReadOnlyList<string> kifuStrings) : Component
{
    private readonly string _path = Path.Combine(App.Current.Host.DataFolder, "_DebugObject", "NewStageData.csv");

    /// <summary>Lines written so far.</summary>
    public int count { get; private set; }

    /// <summary>Starts, with an empty file.</summary>
    public Routine Test()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        File.Delete(_path);
        return Run(Steps());

        IEnumerator Steps()
        {
            foreach (var kifu in kifuStrings)
            {
                var analysis = App.Current.Background.Run(() => CheckmateAnalyzer.AnalyzeKifuData(kifu));
                yield return analysis;
                TextSave(analysis.Result.Length == 0 ? "None" : analysis.Result);
            }
        }
    }

    public void TextSave(string txt)
    {
        File.AppendAllLines(_path, [txt]);
        if (++count % 10 == 0) Log.Info("count " + count);
    }
}
