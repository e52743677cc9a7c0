using System.Globalization;
using Shogi.Game.Store;

namespace Shogi.Game.Tsume;

/// <summary>A stage of a set, counted from 1. Saved and sent as "1,57"; lists are joined by "_".</summary>
public readonly record struct TsumeShogiStage(Difficulty Difficulty, int StageNumber)
{
    /// <summary>How many stages a saved list keeps.</summary>
    public const int ListLength = SaveData.MaxSaveIncorrectStage;

    public bool Exists => StageNumber >= 1 && StageNumber <= StageManager.StageMax(Difficulty);

    public bool IsCleared => StageNumber <= Difficulty.Cleared();

    /// <summary>Solved, or the first that isn't.</summary>
    public bool IsOpen => Exists && StageNumber - 1 <= Difficulty.Cleared();

    public TsumeShogiStage Next() => this with { StageNumber = StageNumber + 1 };

    /// <summary>A text that is no stage gives one that doesn't exist, so that it keeps its place in a list.</summary>
    public static TsumeShogiStage Parse(string text) =>
        text.Split(',') is [var set, var stage, ..] && int.TryParse(set, CultureInfo.InvariantCulture, out int number)
            ? new((Difficulty)number, StringHandler.ToInt(stage))
            : default;

    public static List<TsumeShogiStage> LoadTsumeStageData(string? text) => [.. (text ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    /// <summary>A saved list with this stage at its end; the oldest makes room.</summary>
    public string AppendedTo(string list) => string.Join('_', LoadTsumeStageData(list).Append(this).TakeLast(ListLength));

    public override string ToString() => FormattableString.Invariant($"{(int)Difficulty},{StageNumber}");
}
