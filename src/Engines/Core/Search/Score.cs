namespace Shogi.Engines.Core;

/// <summary>Bounds of the scores inside a search, from the side to move.</summary>
internal static class Score
{
    public const int Infinite = 32001;
    public const int Mate = 32000;

    /// <summary>Anything above is a mate in a known number of plies.</summary>
    public const int MateBound = Mate - 1000;

    /// <summary>The opponent repeats the position by checks alone, which loses the game.</summary>
    public const int Won = 28000;

    public const int MaxEvaluation = 26000;

    public const int None = -32002;

    /// <summary>The scale that callers know: a mate is 10,000 and everything else lies within.</summary>
    public static int ToPublic(int score) => Math.Abs(score) > MaxEvaluation ? Math.Sign(score) * 10000 : Math.Clamp(score, -9900, 9900);
}
