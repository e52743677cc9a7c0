namespace Shogi.Game.Board;

/// <summary>What a board is for.</summary>
public enum BoardKind
{
    /// <summary>A game or its record, with the handicap in force.</summary>
    Game,

    /// <summary>A mating problem: no handicap, engine, hints, gauge or beginners' marks.</summary>
    Problem,

    /// <summary>The guided first problem: as a problem, but the reach of a piece is always shown, one tap moves and there are no settings.</summary>
    Tutorial,

    /// <summary>A second board on a screen. It leaves the running game, the engine and the player's figures alone.</summary>
    Inset,
}
