namespace Shogi.Wire;

/// <summary>The time rule of a room. It says what the rule's number means.</summary>
public enum TimeLimitType
{
    /// <summary>The base time, and so many seconds more with each move.</summary>
    PerOneMovePlus,

    /// <summary>So many minutes for the whole game.</summary>
    HaveTime,

    /// <summary>So many seconds for each move.</summary>
    OneMoveTime,
}
