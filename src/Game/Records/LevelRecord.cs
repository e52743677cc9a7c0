using System.Text.Json;
using Shogi.Game.Store;

namespace Shogi.Game.Records;

/// <summary>How the games against a level of the computer went.</summary>
public readonly record struct LevelRecord(int Win, int Lose, int Draw)
{
    /// <summary>Counts the log's games against a level and adds what was brought along from an earlier device.</summary>
    public static LevelRecord Of(int cpuLevel)
    {
        int win = 0, lose = 0, draw = 0;
        foreach (var game in TaikyokuLogManager.GetKyokumenLogData())
        {
            if ((int)game.playerType != cpuLevel) continue;
            if (game.result == TaikyokuLogData.WIN) win++;
            else if (game.result == TaikyokuLogData.LOSE) lose++;
            else draw++;
        }
        var earlier = FromJSON(SaveData.TakeoverRecordGameLoad(cpuLevel));
        return new LevelRecord(win + earlier.Win, lose + earlier.Lose, draw + earlier.Draw);
    }

    /// <summary>Reads {"win":1,"lose":2,"draw":0}; a text that is none counts nothing.</summary>
    private static LevelRecord FromJSON(string text)
    {
        if (text.Length == 0) return default;
        try
        {
            using var json = JsonDocument.Parse(text);
            return new LevelRecord(Number("win"), Number("lose"), Number("draw"));

            int Number(string name) =>
                json.RootElement.ValueKind == JsonValueKind.Object && json.RootElement.TryGetProperty(name, out var value) && value.TryGetInt32(out int number)
                    ? number : 0;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            return default;
        }
    }
}
