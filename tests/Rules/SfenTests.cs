/*
 * Tests the readers and writers of text for positions, moves and the opening book. SfenUtil and
 * VeskaronNotation handle the same positions but order the hands differently and accept different
 * move texts, so several tests run both on one input and compare. The book is read from lines in
 * which moves follow the position they belong to, and lines that are no use are reported when that
 * position is looked up.
 */
using Veskaron;

namespace Shogi.Rules.Tests;

public class SfenTests
{
    private const string Start = "lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b -";
    private const string Middle = "l6nl/5+P1gk/2np1S3/p1p4Pp/3P2Sp1/1PPb2P1P/P5GS1/R8/LN4bKL w";

    [Fact]
    public void BothDialectsNameTheSamePosition()
    {
        Assert.Equal(Start, SfenUtil.Kyokumen2Sfen(new GameProgram().kyokumen, 0));
        // Move number 0 is written as 1, while the 12 further down stays 12.
        Assert.Equal(Start + " 1", VeskaronNotation.ToSfen(new GameProgram().kyokumen, 0, 0));

        Assert.True(SfenUtil.TryReadPosition($"sfen {Middle} GR5pnsg 12", out var position, out var side));
        // Prefix and move number of the input are dropped. This writer lists a hand from the pawn
        // up to the rook, the other one from the rook down.
        Assert.Equal($"{Middle} GR5pnsg", SfenUtil.Kyokumen2Sfen(position, side));
        Assert.Equal($"{Middle} RGgsn5p 12", VeskaronNotation.ToSfen(position, side, 12));
        // The key must not depend on the prefix, the spacing, the order of the hands or the move
        // number.
        Assert.Equal(VeskaronNotation.PositionKey($"{Middle} RGgsn5p 12"), VeskaronNotation.PositionKey($"sfen {Middle}  GR5pnsg"));
        Assert.Null(VeskaronNotation.PositionKey($"{Middle} K 1"));
        Assert.Null(VeskaronNotation.PositionKey("startpos"));
        Assert.Equal("+b", VeskaronNotation.PieceToSfen((int)KOMAINF.EUM));
        Assert.Throws<ArgumentException>(() => VeskaronNotation.PieceToSfen((int)KOMAINF.ENO));
    }

    [Fact]
    public void ABoardAloneIsReadUpsideDown()
    {
        Assert.True(SfenUtil.TryReadPosition($"{Middle} -", out var position, out _));
        // Cutting off the last two characters, the side to move, leaves the bare board.
        var board = SfenUtil.Sfen2Board(Middle[..^2]);
        // Sfen2Board puts the first rank of the text into row 1, whereas a position holds it in
        // row 9. The order within a row is the same.
        for (var dan = 1; dan <= 9; dan++) { Assert.Equal(position.Board[10 - dan], board[dan]); }
        Assert.All((int[])[0, 10], wall => Assert.All(board[wall], code => Assert.Equal(KOMAINF.OUT_BD, code)));
        // What the text leaves out stays as at the start.
        Assert.Equal((KOMAINF.EKA, KOMAINF.KI), (SfenUtil.Sfen2Board("4k")[8][8], SfenUtil.Sfen2Board("4k")[1][6]));
        Assert.Equal(10, SfenUtil.Sfen2Hand("R10p")[1][1]);
    }

    /// <summary>
    /// After the two without a board come a rank too few, a file too few, a file too many, a
    /// promotion sign without a piece, a promoted gold, an unknown side, a nineteenth pawn, a count
    /// of three digits, a count behind its piece, a king in hand and two kings on one side.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("sfen")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1 b -")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSN b -")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL1 b -")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSN+ b -")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSN+G b -")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL x -")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b P")]
    [InlineData("4k4/9/9/9/9/9/9/9/4K4 b 100P")]
    [InlineData("4k4/9/9/9/9/9/9/9/4K4 b P2")]
    [InlineData("4k4/9/9/9/9/9/9/9/4K4 b K")]
    [InlineData("4k4/9/9/9/9/9/9/9/3KK4 b -")]
    public void WhatIsNoPositionIsRefused(string sfen)
    {
        Assert.False(SfenUtil.TryReadPosition(sfen, out _, out _));
        Assert.Throws<FormatException>(() => SfenUtil.Sfen2Kyokumen(sfen, out _));
    }

    /// <summary>A move text, what the book's reader makes of it and whether the engine's reader takes it.</summary>
    [Theory]
    [InlineData("7g7f", "7776FU", true)]
    [InlineData("8h2b+", "8822UM", true)]
    [InlineData("P*5e", "0055FU", true)]
    [InlineData("p*5e", "-", true)]
    [InlineData("7g7f:12", "-", true)]
    [InlineData("K*5e", "-", false)]
    [InlineData("7g7f 3c3d", "-", true)]
    [InlineData("7g7", "-", false)]
    [InlineData("0g7f", "-", false)]
    [InlineData("7g7j", "-", false)]
    [InlineData("P**e", "-", false)]
    [InlineData("", "-", false)]
    [InlineData("resign", "-", false)]
    public void MoveTextsAreReadOrRefused(string text, string record, bool engine)
    {
        var position = new GameProgram().kyokumen;
        // A refused text gives a move that prints as "-". The drop is read although the hand is
        // still empty.
        var te = SfenUtil.SfenTe(position, text, 0);
        Assert.Equal(record, te.ToString());

        Assert.Equal(engine, VeskaronNotation.TryParseUsiMove(text, out var move));
        if (!engine || record == "-") { return; }
        // TryToTe needs the pawn in hand for the drop. Side 1 gets none, so the last check holds
        // for the drop as well as for moves of side 0's pieces.
        position.Hand[0][1] = 1;
        Assert.True(VeskaronNotation.TryToTe(move, position, 0, out var same));
        Assert.Equal(te, same);
        Assert.True(VeskaronNotation.Matches(move, te));
        Assert.False(VeskaronNotation.TryToTe(move, position, 1, out _));
    }

    [Fact]
    public void TheBookSkipsWhatIsNoMove()
    {
        string[] lines =
        [
            $"sfen {Start}", "7g7f 3c3d", "2g2f", "2g2e 3c3d", "9z9y 3c3d", "2g2f 8c8d",
            "sfen nothing", "7g7f 3c3d",
            "sfen lnsgkgsnl/1r5b1/ppppppppp/9/9/2P6/PP1PPPPPP/1B5R1/LNSGKGSNL w -", "3c3d 2g2f",
            $"sfen {Start}", "5g5f 8c8d",
        ];
        var book = OpeningBook.Read(lines);
        var start = new GameProgram().kyokumen;
        var skipped = new List<string>();
        // The 7g7f below "sfen nothing" is left out instead of being added to the position before
        // it, or 7776FU would come twice. The two blocks for the starting position are joined.
        Assert.Equal(
            ["7776FU", "2726FU", "5756FU"], OpeningBook.Find(book, start, 0, skipped.Add).Select(pair => pair[0].PrintData()));
        // The first lacks its reply, the second can't be played and the third names no squares.
        Assert.Equal(["2g2f", "2g2e 3c3d", "9z9y 3c3d"], skipped);
        // The side to move is part of what is looked up, so the same board finds nothing for side
        // 1.
        Assert.Empty(OpeningBook.Find(book, start, 1));

        // The answer to 7g7f, turned round, is a first move.
        var turned = OpeningBook.Read(OpeningBook.TurnToFirstSide(lines[8..10]).Split("\r\n"));
        Assert.True(SfenUtil.TryReadPosition(lines[8], out var position, out _));
        // Turned by 180 degrees, the reply 3c3d becomes 7g7f, as file 3 becomes 10 - 3 = 7 and
        // rank c becomes g.
        position.Reverse();
        Assert.Equal("7776FU", Assert.Single(OpeningBook.Find(turned, position, 0))[0].PrintData());
    }
}
