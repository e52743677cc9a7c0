using System.Collections;
using System.Globalization;
using Shogi.Wire;

namespace Shogi.Game.Tsume;

/// <summary>The clear rates that one visit of a screen has learnt. Lists show their rows at once and the rates when they come.</summary>
public sealed class ClearRates
{
    private readonly Dictionary<TsumeShogiStage, int?> _known = [];

    /// <summary>Per cent of the plays that were solved; none where nobody has played.</summary>
    public static int? Of(StageWinRateDto? counts)
    {
        if (counts is null) return 0;
        float rate = ((float)counts.int02 - counts.int01) / counts.int02 * 100;
        return rate is >= 0 and <= 100 ? (int)rate : null;
    }

    public static string Text(int? rate, string unit = "%") => rate is { } known ? known.ToString(CultureInfo.InvariantCulture) + unit : "-";

    public string TextOf(TsumeShogiStage stage) => Text(_known.GetValueOrDefault(stage));

    /// <summary>Asks for those that aren't known yet. After a failure the next list asks again.</summary>
    public IEnumerator Fetch(IEnumerable<TsumeShogiStage> stages, Action arrived)
    {
        TsumeShogiStage[] missing = [.. stages.Distinct().Where(stage => !_known.ContainsKey(stage))];
        if (missing.Length == 0) yield break;
        var request = TsumeServer.GetMultipleStageWinRates(missing);
        yield return request;
        foreach (var (stage, counts) in missing.Zip(request.Result?.stageWinRateList ?? [])) _known[stage] = Of(counts);
        arrived();
    }
}
