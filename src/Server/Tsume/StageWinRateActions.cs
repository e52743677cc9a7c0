/*
 * Counts how often tsume problems were played and failed, over all players together, in one
 * tsume_plays row per set and stage. Count raises a row by one play; both reading routes go
 * through Counts, with one stage or a list.
 */
using System.Globalization;

namespace Shogi.Server.Tsume;

/// <summary>How often each problem was played and failed.</summary>
internal sealed class StageWinRateActions : IActions
{
    private const int LongestList = 20;

    public void Map(Routes routes)
    {
        routes.Read("/StageWinRate/GetStageWinRate", static call => Counts(call, [Stage(call.Form, "stageNum")]));
        routes.Read("/StageWinRate/GetMultipleStageWinRates", static call => Counts(call, Stages(call.Form)));
        routes.Write("/StageWinRate/UpdateStageWinRate", Count);
    }

    /// <summary>The name of the table only chooses a set; it never reaches a statement.</summary>
    private static (int Set, int Stage) Stage(Form form, string field)
    {
        int set = form.Choice("tblName", [.. TsumeLimits.Tables]);
        // The set comes first because the highest stage allowed depends on it.
        return (set, form.Int(field, 1, TsumeLimits.LastStage(set)));
    }

    /// <summary>An item that names no stage keeps its place, as one that nobody has played.</summary>
    private static List<(int Set, int Stage)> Stages(Form form)
    {
        string[] items = form.Text("stageDataList").Split('_', StringSplitOptions.RemoveEmptyEntries);
        if (items.Length > LongestList) throw new Refusal("Too many stages");
        // An item without exactly two parts becomes (0, 0), and a part that is no number becomes
        // -1. So "0,5_x,3_7" gives (0, 5), (-1, 3) and (0, 0).
        return [.. items.Select(static item => item.Split(',') is [var set, var stage] ? (Number(set), Number(stage)) : default)];

        static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : -1;
    }

    private static async Task<StageWinRateJson> Counts(Call call, List<(int Set, int Stage)> stages)
    {
        var counts = new List<StageWinRateDto?>();
        // Answers stand in the order asked, repeats included, and a stage without a row gets an
        // empty entry, so the caller can match them by position.
        foreach (var (set, stage) in stages)
            counts.Add(await call.Sql.First<StageWinRateDto>(
                "select failed as int01, played as int02 from tsume_plays where difficulty = @set and stage = @stage", new { set, stage }) ?? new());
        return new StageWinRateJson { stageWinRateList = counts };
    }

    private static Task Count(Call call)
    {
        var (set, stage) = Stage(call.Form, "stageNumber");
        // Adds in one statement, so plays reported at the same time are not lost. The loss is
        // clamped to 0 or 1: a row with 3 failed of 10 played becomes 4 of 11, even if 7 was sent.
        return call.Sql.Execute(
            """
            insert into tsume_plays (difficulty, stage, failed, played) values (@set, @stage, @lose, 1)
            on conflict (difficulty, stage) do update set failed = tsume_plays.failed + excluded.failed, played = tsume_plays.played + 1
            """, new { set, stage, lose = Math.Clamp(call.Form.Int("lose"), 0, 1) });
    }
}
