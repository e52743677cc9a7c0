using System.Runtime.CompilerServices;

namespace Shogi.Rules;

/// <summary>A byte for each square of <see cref="MoveGenerator"/>.</summary>
[InlineArray(MoveGenerator.BoardSize)]
internal struct SquareBytes
{
    private byte first;
}
