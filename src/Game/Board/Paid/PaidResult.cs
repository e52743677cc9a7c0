namespace Shogi.Game.Board;

/// <summary>Whether something that costs was given, or why not. Nothing is charged unless it is <see cref="Done"/>.</summary>
public enum PaidResult
{
    Done,

    /// <summary>The balance doesn't cover the price.</summary>
    Short,

    /// <summary>None are left today or in this game.</summary>
    Limit,

    /// <summary>It can't be given at this moment.</summary>
    Busy,
}
