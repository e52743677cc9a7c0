using System.Collections.Immutable;

namespace Shogi.Rules;

/// <summary>An opening or a castle: what must stand where, drawn for the first player.</summary>
/// <param name="Names">Japanese, English and Chinese.</param>
/// <param name="Trigger">The piece that must just have arrived, and where; none when the position alone decides.</param>
/// <param name="Limit">The last move of a game at which it counts.</param>
/// <param name="Squares">The squares that matter; <see cref="KOMAINF.EMPTY"/> on those that must be empty.</param>
public sealed record Formation(int Id, ImmutableArray<string> Names, FormationSquare? Trigger, int Limit, ImmutableArray<FormationSquare> Squares)
{
    public bool IsCastle => Id >= 200;

    /// <param name="language">0 Japanese, 1 English, 2 Chinese; any other reads Japanese.</param>
    public string Name(int language) => Names[(uint)language < Names.Length ? language : 0];

    /// <summary>Whether a side has it on the board. The second player builds it turned by 180 degrees.</summary>
    public bool StandsIn(Kyokumen position, int side)
    {
        foreach (var square in Squares)
        {
            var (at, piece) = square.For(side);
            if (position.Board[at.dan][at.suji] != piece) { return false; }
        }
        return true;
    }
}
