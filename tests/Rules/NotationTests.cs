/*
 * Covers the text forms of a move and the reading of records. One theory finds a legal move from
 * SFEN, writes it for players, for a KIF file and as a six-character record, then reads the record
 * back to the same move. The other tests deal with handicap files, text that is no move, records
 * with a bad move in the middle and the list of mates stored with a game.
 */
using static Shogi.Rules.GameProgram;

namespace Shogi.Rules.Tests;

public class NotationTests
{
    private const string Start = "lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b -";
    /// <summary>
    /// Left open at the end, so that each row can add the pieces in hand: a gold there turns the
    /// drop on 5h into a legal move.
    /// </summary>
    private const string Golds = "4k4/9/9/9/9/9/9/9/3G1G2K b ";
    /// <summary>
    /// All four golds reach 5h, so the origin alone decides the marker: 直 from straight below, 左
    /// and 右 from either side.
    /// </summary>
    private const string FourGolds = "4k4/9/9/9/9/9/9/3G5/3GGG2K b -";
    private const string Dragons = "4k4/9/9/9/9/9/9/9/R6RK b -";
    private const string Zone = "4k4/9/3+N1p3/3S1S3/4+l4/3s1s3/9/9/4K4 b P";

    /// <summary>Position, move in SFEN, where the last move went, the move as players write it, in a KIF file, in a record.</summary>
    [Theory]
    [InlineData(Start, "7g7f", "", "▲7六歩", "７六歩", "7776FU")]
    [InlineData(Start, "7g7f", "7f", "▲同歩", "同　歩", "7776FU")]
    [InlineData(Start, "5i5h", "", "▲5八王", "５八王", "5958OU")]
    [InlineData(Golds + "-", "6i5h", "", "▲5八金左", "５八金", "6958KI")]
    [InlineData(Golds + "-", "4i5h", "", "▲5八金右", "５八金", "4958KI")]
    [InlineData(FourGolds, "5i5h", "", "▲5八金直", "５八金", "5958KI")]
    [InlineData(FourGolds, "4i5h", "", "▲5八金右", "５八金", "4958KI")]
    [InlineData(FourGolds, "6i5h", "", "▲5八金左", "５八金", "6958KI")]
    [InlineData(FourGolds, "6h5h", "", "▲5八金", "５八金", "6858KI")]
    [InlineData(Golds + "G", "G*5h", "", "▲5八金打", "５八金打", "0058KI")]
    [InlineData(Dragons, "9i5i", "", "▲5九飛左", "５九飛", "9959HI")]
    [InlineData(Dragons, "2i5i", "", "▲5九飛右", "５九飛", "2959HI")]
    [InlineData(Zone, "6d5c+", "", "▲5三銀左成", "５三銀成", "6453NG")]
    [InlineData(Zone, "4d4c+", "4c", "▲同銀成", "同　銀成", "4443NG")]
    [InlineData(Zone, "6c6b", "", "▲6二成桂", "６二成桂", "6362NK")]
    [InlineData(Zone, "P*5d", "", "▲5四歩打", "５四歩打", "0054FU")]
    [InlineData("4k4/9/9/4+l4/9/3s1s3/9/9/4K4 w -", "5d5e", "", "△5五杏", "５五杏", "5455NY")]
    [InlineData("4k4/9/9/9/9/3s1s3/9/9/4K4 w -", "6f5g", "", "△5七銀右", "５七銀", "6657GI")]
    [InlineData("4k4/9/9/9/9/3s1s3/9/9/4K4 w -", "4f5g+", "", "△5七銀左成", "５七銀成", "4657NG")]
    public void MovesAreWrittenAsPlayersDo(string sfen, string move, string last, string players, string kif, string record)
    {
        Assert.True(SfenUtil.TryReadPosition(sfen, out var position, out var side));
        // Searching the legal moves proves that the row is playable before its text is compared.
        Assert.True(position.TryFindLegal(side, SfenUtil.SfenTe(position, move, side), out var te));
        var moves = position.LegalMoves(side);
        // Turns 4c into file 4 and rank 3. Without a last move the default square matches no
        // target, so 同 can't appear.
        var lastTo = last == "" ? default : KyokumenUtil.ConvertPos(last[0] - '0', last[1] - 'a' + 1);

        // The side is passed the other way round here: 1 - side for the players' text, side for
        // the KIF text below.
        Assert.Equal(players, te.PrintKifuForSNS(1 - side, position, moves, moves.Length, lastTo));
        Assert.Equal(kif, te.PrintOnly(side, moves, moves.Length, lastTo, te.promote, isHirate: true));
        Assert.Equal(record, te.PrintData());
        // The record has no promotion mark, only the piece's name after the move, so 6453NG must
        // be recognised as a silver promoting.
        Assert.True(position.TryFindLegal(side, new Te(record, side), out var read));
        Assert.Equal(te, read);
    }

    [Fact]
    public void HandicapFilesSeeTheBoardFromTheOtherSide()
    {
        // Rank 4, file 3 is written as it stands, ３四. In an even game each number is taken from
        // 10, which gives ７六.
        var te = new Te(new(3, 3), new(4, 3), KOMAINF.FU, false);
        Assert.Equal("３四歩", te.PrintOnly(0, null, 0, default, false, isHirate: false));
        Assert.Equal("合法な指し手がありません", default(Te).PrintOnly(0, null, 0, default, false, true));
        Assert.Equal("合法な指し手がありません", default(Te).PrintKifuForSNS(1, null, [], 0, default));
    }

    /// <summary>
    /// A failed parse leaves target rank 0 and EFU as both piece and capture. The full-width digits
    /// would pass char.IsDigit and must still be refused.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("7776F")]
    [InlineData("7a76FU")]
    [InlineData("7076FU")]
    [InlineData("７７７６FU")]
    public void WhatIsNoRecordMoveIsTheEmptyMove(string text)
    {
        var te = new Te(text, 0);
        Assert.Equal((0, KOMAINF.EFU, KOMAINF.EFU), (te._to.dan, te.koma, te.capure));
        // The empty text is left out, because adding nothing to a good record leaves it good.
        if (text != "") { Assert.Throws<FormatException>(() => KifuUtility.StringToKifu("2726FU" + text)); }
    }

    [Fact]
    public void RecordsAreReadUpToTheirFirstBadMove()
    {
        var start = new GameProgram().kyokumen;
        // No board is consulted here: the sides simply alternate, and each TO counts as promoting,
        // even the second one.
        var drop = KifuUtility.StringToKifu("0055KE0055KE2423TO2322TO");
        Assert.Equal([KOMAINF.KE, KOMAINF.EKE, KOMAINF.TO, KOMAINF.ETO], drop.Select(te => te.koma));
        Assert.Equal([false, false, true, true], drop.Select(te => te.promote));

        // Bishops are exchanged; then a pawn would jump, a piece of the wrong side move, a text end too soon.
        const string Good = "7776FU3334FU8822UM3122GI";
        // After the four good moves side 0 is to play. It has a bishop in hand but no gold, so
        // 0055KI fails as well.
        foreach (var bad in (string[])["2725FU", "8384FU", "0055KI", "0000FU", "2726XX", "2726F", "????"])
        {
            // The good move after the bad one must not be picked up: reading stops instead of
            // skipping.
            var moves = KifuUtility.StringToLegalKifu(Good + bad + "2726FU", start);
            Assert.Equal(Good, KifuUtility.KifuToString(moves));
            // A promoting move keeps the piece's code from before the promotion, with the
            // promotion in a flag of its own.
            Assert.Equal((KOMAINF.KA, true, KOMAINF.EKA), (moves[2].koma, moves[2].promote, moves[2].capure));
        }
        Assert.Empty(KifuUtility.StringToKifu(""));

        var games = new CSA1Parser("7776FU\n\n2726FU8384FU");
        // An empty line counts as a game without moves, and after the end the parser goes on
        // returning empty games.
        Assert.Equal([1, 0, 2, 0, 0], Enumerable.Range(0, 5).Select(_ => games.ParseNextGame().Count));
    }

    [Fact]
    public void MatesOfARecordAreRead()
    {
        // Each entry holds a number, the start and the depth. The bare 3 and 4_x_1 are passed
        // over, and the two lists stay in step.
        var record = new KifuData(1, [], 3, 0, 1, 60, 0, 0, 0, 0, "", "", "1_126_3,2_130_3,3,4_x_1,3_132_1", 0);
        Assert.Equal([126, 130, 132], record.checkmateStartIntList!);
        Assert.Equal([3, 3, 1], record.checkmateDepthIntList!);
    }
}
