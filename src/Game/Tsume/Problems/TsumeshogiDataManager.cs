using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>Reads problems from their files, a thousand to a block, and keeps the last block.</summary>
public static class TsumeshogiDataManager
{
    private const int BlockSize = 1000;

    private static (string Key, string[] Records)? current;

    public static string GetAssetKey(int moves, int stage) => FormattableString.Invariant($"{moves}Te_{(stage - 1) / BlockSize + 1}");

    /// <summary>The problem of a stage, or none when its block is missing or its record damaged.</summary>
    public static async Task<TumeshogiData?> LoadAsync(TsumeShogiStage stage)
    {
        int moves = stage.Difficulty.Moves();
        if (await LoadStageAssetAsync(moves, stage.StageNumber) is not { } records) return null;
        string record = records.ElementAtOrDefault((stage.StageNumber - 1) % BlockSize) ?? "";
        if (record.Split(',') is [var start, var sfen, ..] && int.TryParse(start, CultureInfo.InvariantCulture, out int startTurn))
            return new TumeshogiData(0, startTurn, moves, sfen.Trim(), isSfen: true);
        Log.Error($"読み込み時エラー{stage}");
        // The file may be whole again at the next try.
        UnloadCurrentAsset();
        return null;
    }

    public static void UnloadCurrentAsset() => current = null;

    private static async Task<string[]?> LoadStageAssetAsync(int moves, int stage)
    {
        string key = GetAssetKey(moves, stage);
        if (current is { } held && held.Key == key) return held.Records;
        current = null;
        try
        {
            string[] records = await App.Current.Background.Run(() => Assets.ReadText($"tsume/{key}.txt").Split('_'));
            current = (key, records);
            return records;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to load Addressable: {key}", exception);
            return null;
        }
    }
}
