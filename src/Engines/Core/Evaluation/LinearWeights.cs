namespace Shogi.Engines.Core;

/// <summary>A value for every feature beside every own king square, in eighths of a point.</summary>
internal sealed class LinearWeights
{
    public const int Scale = 8;

    public short[] Values { get; } = new short[Features.Kings * Features.Count];

    /// <summary>What a king square is worth by itself.</summary>
    public short[] KingValues { get; } = new short[Features.Kings];
}
