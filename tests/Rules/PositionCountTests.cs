/*
 * Walks the tree of moves from the starting position and compares the number of positions at
 * depths 1 to 5 with fixed totals, so that a mistake in listing, making or undoing a move changes
 * a count.
 */
namespace Shogi.Rules.Tests;

public class PositionCountTests
{
    [Fact]
    public void CountsFromTheStart()
    {
        var position = new GameProgram().kyokumen;
        Assert.Equal([30, 900, 25470, 719731, 19861490], Enumerable.Range(1, 5).Select(depth => Count(position, 0, depth)));
    }

    private static long Count(Kyokumen position, int side, int depth)
    {
        if (depth == 1) { return position.CountMoves(side); }
        // Each level needs a buffer of its own, because the deeper call runs while this level is
        // still reading its moves.
        var buffer = new GameProgram.Te[Kyokumen.MoveBufferSize];
        var count = 0;
        position.MakeMoves(side, ref count, ref buffer);
        long positions = 0;
        foreach (var move in buffer.AsSpan(0, count))
        {
            var te = move;
            position.Move(side, ref te);
            positions += Count(position, 1 - side, depth - 1);
            position.Back(side, te);
        }
        return positions;
    }
}
