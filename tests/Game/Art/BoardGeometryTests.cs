/*
 * Checks the geometry of the board, the piece trays and the hint balloon as plain numbers, without
 * drawing anything. A square or tray slot is turned into a place and that place back into its
 * square or slot, so the two directions can't drift apart. The balloon is tried for every pair of
 * start and target squares, and a failure names the places involved.
 */
using Shogi.Game.Art.Board;
using SkiaSharp;

namespace Shogi.Game.Tests.Art;

public class BoardGeometryTests : GameTest
{
    [Theory]
    [InlineData(false, 9, 1)]
    [InlineData(true, 1, 9)]
    public void EverySquareIsFoundAgain(bool turned, int topLeftFile, int topLeftRank)
    {
        var board = BoardGeometry.Review with { Turned = turned };
        for (int rank = 1; rank <= 9; rank++)
        {
            for (int file = 1; file <= 9; file++)
            {
                var square = board.Square(file, rank);
                // Half a unit inside two opposite corners, because a point right on an edge
                // touches the neighbouring square too.
                Assert.Equal((file, rank), board.SquareAt(square.Left + 0.5f, square.Top + 0.5f));
                Assert.Equal((file, rank), board.SquareAt(square.Right - 0.5f, square.Bottom - 0.5f));
            }
        }
        Assert.Equal((topLeftFile, topLeftRank), board.SquareAt(board.Grid.Left + 1, board.Grid.Top + 1));
        Assert.Null(board.SquareAt(board.Grid.Left - 1, board.Grid.MidY));
        Assert.Null(board.SquareAt(board.Grid.MidX, board.Grid.Bottom + 1));
        // NaN fails every comparison, so a range check that only looks for values too small or too
        // large would let it through.
        Assert.Null(board.SquareAt(float.NaN, 0));
        // Between two neighbours there is neither a gap nor an overlap, however small.
        Assert.Equal(10, Enumerable.Range(1, 9).Select(rank => board.Square(5, rank)).SelectMany(static square => (float[])[square.Top, square.Bottom]).Distinct().Count());
    }

    [Fact]
    public void TraysFaceEachOther()
    {
        foreach (var tray in (TrayGeometry[])[TrayGeometry.Near, TrayGeometry.Opposite])
        {
            for (int kind = 1; kind <= 7; kind++) Assert.Equal(kind, tray.KindAt(tray.Centre(kind).X, tray.Centre(kind).Y));
            Assert.Equal(0, tray.KindAt(tray.Area.Left - 1, tray.Area.MidY));
        }
        Assert.True(TrayGeometry.Near.Centre(7).X < TrayGeometry.Near.Centre(1).X, "the rook lies on the left of the near tray");
        Assert.True(TrayGeometry.Opposite.Centre(7).X > TrayGeometry.Opposite.Centre(1).X, "and on the right of the far one");
    }

    [Theory]
    [InlineData(230, 84)]
    [InlineData(330, 84)]
    [InlineData(330, 130)]
    public void TheHintLeavesItsSquaresAndItsArrowFree(float width, float height)
    {
        var board = BoardGeometry.Game;
        // One number holds both squares as four base-9 digits: file and rank of the start, then
        // file and rank of the target. Move 100 gives start (2, 3) and target (2, 1).
        for (int move = 0; move < 81 * 81; move++)
        {
            var (from, to) = (board.Square(move % 9 + 1, move / 9 % 9 + 1), board.Square(move / 81 % 9 + 1, move / 729 + 1));
            var place = HintBalloon.Place(board.Outer, to, new SKSize(width, height), from);
            Assert.False(place.IntersectsWith(to) || (from != to && place.IntersectsWith(from)), $"{from} {to} {place}");
            Assert.False(place.Contains((from.MidX + to.MidX) / 2, (from.MidY + to.MidY) / 2), $"{from} {to} {place}");
            Assert.True(new SKRect(0, 90, 720, 1140).Contains(place), $"{to} {place}");
        }
    }
}
