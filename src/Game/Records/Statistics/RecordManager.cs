using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>The results against each level of the computer, and the deletion of all figures of such games.</summary>
public static class RecordManager
{
    private const int Levels = (int)PlayerType.Cpu15 + 1;

    /// <summary>A row for each level from the entry level on: the games of the log and those brought along from an earlier device.</summary>
    public static RecordDataJson[] BoardWrite()
    {
        RecordDataJson[] rows = [.. Enumerable.Range(0, Levels).Select(
            static level => RecordDataJson.FromJSON(SaveData.TakeoverRecordGameLoad(level)).GetValueOrDefault() with { level = level })];
        foreach (var game in TaikyokuLogManager.GetKyokumenLogData())
        {
            if ((int)game.playerType is not (>= 0 and < Levels and var level)) continue;
            var row = rows[level];
            rows[level] = game.result switch
            {
                TaikyokuLogData.WIN => row with { win = row.win + 1 },
                TaikyokuLogData.LOSE => row with { lose = row.lose + 1 },
                _ => row with { draw = row.draw + 1 },
            };
        }
        return rows;
    }

    /// <summary>The online figures stay.</summary>
    public static void DeleteLogData()
    {
        TaikyokuLogManager.TaikyokuLogDataRefresh();
        SaveData.CpuCountAll = SaveData.CpuCountInterrupted = SaveData.CpuCountWin = SaveData.CpuWinConsective = SaveData.CpuBestWinConsective = 0;
        SaveData.CpuTotleTe = SaveData.CpuTotleOute = SaveData.CpuTotleEnemyOute = 0;
        SaveData.CpuTotleThinkTime = 0;
        foreach (var file in Enum.GetValues<SaveData.HishaSuziType>()) SaveData.SetCpuHishaSuziCount(file, 0);
        for (int piece = 0; piece <= (int)KOMAINF.RY; piece++) SaveData.SetCpuKomaCount(piece, 0);
        foreach (int id in SenkeiData.All.Select(static formation => formation.Id).Prepend(0))
        {
            SaveData.SetCpuSenkeiCount(id, 0);
            SaveData.SetCpuSenkeiWinCount(id, 0);
        }
        for (int level = -1; level <= Levels; level++) SaveData.TakeoverRecordGameRecord(level, "");
        SceneChanger.SceneChangeStart(Scene.Record, SceneChanger.FadeTime);
    }
}
