namespace Shogi.Engines.Core;

/// <summary>What an earlier occurrence of a position means for the side to move now.</summary>
internal enum Repetition
{
    None,
    Draw,

    /// <summary>The opponent has been giving check all the way and must stop.</summary>
    Win,
    Lose,
}
