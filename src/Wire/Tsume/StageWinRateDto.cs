namespace Shogi.Wire;

/// <summary>The counts of one problem.</summary>
[MessagePackObject]
public sealed class StageWinRateDto
{
    /// <summary>Plays that failed.</summary>
    [Key(0)] public int int01 { get; set; }

    /// <summary>All plays.</summary>
    [Key(1)] public int int02 { get; set; }
}
