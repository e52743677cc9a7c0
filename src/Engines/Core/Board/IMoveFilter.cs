namespace Shogi.Engines.Core;

/// <summary>Which moves a generation gives. Structs, so that each filter compiles to code of its own.</summary>
internal interface IMoveFilter
{
    static abstract bool Captures { get; }

    static abstract bool Quiets { get; }

    /// <summary>Also moves that nobody plays on purpose: leaving a pawn, bishop or rook unpromoted.</summary>
    static abstract bool Complete { get; }
}

/// <summary>Every legal move.</summary>
internal readonly struct EveryMove : IMoveFilter
{
    public static bool Captures => true;
    public static bool Quiets => true;
    public static bool Complete => true;
}

/// <summary>Every legal move worth a search.</summary>
internal readonly struct SensibleMoves : IMoveFilter
{
    public static bool Captures => true;
    public static bool Quiets => true;
    public static bool Complete => false;
}

/// <summary>Captures and promotions of pawns.</summary>
internal readonly struct Tactics : IMoveFilter
{
    public static bool Captures => true;
    public static bool Quiets => false;
    public static bool Complete => false;
}

/// <summary>What <see cref="Tactics"/> leaves out.</summary>
internal readonly struct QuietMoves : IMoveFilter
{
    public static bool Captures => false;
    public static bool Quiets => true;
    public static bool Complete => false;
}
