/*
 * Checks how positions are set up, converted and changed, mostly by comparing them with SFEN text.
 * A stored square is ten minus the rank and ten minus the file, so text square 77 is (3, 3), and
 * side 0 moves towards higher rows. Handicap games are built from a number and the other positions
 * are read from text, and no test shares its position with another.
 */
using static Shogi.Rules.GameProgram;

namespace Shogi.Rules.Tests;

public class PositionTests
{
    /// <summary>The giver's last three ranks, and its hand.</summary>
    [Theory]
    [InlineData(0, "PPPPPPPPP/1B5R1/LNSGKGSNL")]
    [InlineData(1, "PPPPPPPPP/1B5R1/1NSGKGSNL")]
    [InlineData(2, "PPPPPPPPP/7R1/LNSGKGSNL")]
    [InlineData(3, "PPPPPPPPP/1B7/LNSGKGSNL")]
    [InlineData(4, "PPPPPPPPP/1B7/1NSGKGSNL")]
    [InlineData(5, "PPPPPPPPP/9/LNSGKGSNL")]
    [InlineData(6, "PPPPPPPPP/9/1NSGKGSN1")]
    [InlineData(7, "PPPPPPPPP/9/2SGKGS2")]
    [InlineData(8, "PPPPPPPPP/9/3GKG3")]
    [InlineData(9, "PPPPPPPPP/9/4K4")]
    [InlineData(10, "9/9/4K4")]
    [InlineData(11, "9/9/4K4", "3P")]
    [InlineData(12, "PPPPPPPPP/1B5R1/LNSGKGSN1")]
    [InlineData(13, "PPPPPPPPP/1B5R1/1NSGKGSN1")]
    [InlineData(14, "PPPPPPPPP/1B5R1/4K4")]
    [InlineData(15, "PPPPPPPPP/9/3GK4")]
    [InlineData(16, "PPPPPPP1P/1B5R1/LNSGKGSNL")]
    [InlineData(17, "9/1B5R1/LNSGKGSNL")]
    [InlineData(18, "PPPPPPPPP/1B5R1/LNSGKGSNL")]
    public void HandicapsTakeTheGiversPieces(int teai, string ranks, string hand = "-")
    {
        // In handicap 17 the receiver has no pawns either, so the far side's pawn rank is empty
        // too.
        var pawns = teai == 17 ? "9" : "ppppppppp";
        Assert.Equal(
            $"lnsgkgsnl/1r5b1/{pawns}/9/9/9/{ranks} b {hand}",
            SfenUtil.Kyokumen2Sfen(new GameProgram(teai).kyokumen, 0));
    }

    [Fact]
    public void CodesConvert()
    {
        // Distinct is there because GetValues repeats a value that has several names. The
        // remainders 0 and 13 are no pieces, which leaves 14 codes a side.
        KOMAINF[] pieces = [.. Enum.GetValues<KOMAINF>().Distinct().Where(code => (int)code % 16 is not (0 or 13))];
        Assert.Equal(28, pieces.Length);
        foreach (var code in pieces)
        {
            var kind = KyokumenUtil.ConvertKomaInf(code);
            // Own pieces keep their number and the enemy's go up by 112, so an enemy pawn turns
            // from 17 into 129. That is why 17 itself and 141 (29 + 112) give EMPTY below.
            Assert.Equal(code < KOMAINF.ENEMY ? (int)code : (int)code + 112, kind);
            Assert.Equal(code, KyokumenUtil.ConvertKomaInf(kind));
            Assert.Equal(code, KyokumenUtil.SwitchOwner(KyokumenUtil.SwitchOwner(code)));
        }
        Assert.All((int[])[0, 13, 16, 17, 29, 64, 128, 141, 255, -1], kind =>
            Assert.Equal(KOMAINF.EMPTY, KyokumenUtil.ConvertKomaInf(kind)));
        Assert.Equal((KOMAINF.ETO, KOMAINF.ENEMY), (KyokumenUtil.ConvertKomaInf("TO", 1), KyokumenUtil.ConvertKomaInf("??", 1)));
        Assert.Equal(KOMAINF.OUT_BD, KyokumenUtil.SwitchOwner(KOMAINF.OUT_BD));
        Assert.Equal((default, new Pos(3, 3)), (KyokumenUtil.ConvertPos("00"), KyokumenUtil.ConvertPos("77")));
        Assert.Equal("  　v歩v玉u王u竜", string.Concat(((int[])[16, 17, 24, 8, 15]).Select(code => Kyokumen.komaStr[code])));
        Assert.Equal("歩香桂銀金角飛王と杏圭全金馬竜", string.Concat(Kyokumen.komaGameStr[1..16]));
    }

    [Fact]
    public void PiecesReachTheirSquares()
    {
        Assert.True(SfenUtil.TryReadPosition("4k4/9/9/9/2p1+R1P2/9/4n4/9/4K4 b -", out var position, out _));
        // Squares come as (dan, suji), so the knight on 5g is at (3, 5). The own pawn on 3e ends
        // that row at (5, 6), while squares with enemy pieces belong to the list. Its order is
        // compared too.
        var game = new GameProgram { kyokumen = position };
        // The dragon: three files left up to the pawn, one right, up to the king, down to the knight, and the corners.
        Assert.Equal(
            [(4, 5), (3, 5), (4, 4), (5, 4), (5, 3), (6, 4), (6, 5), (7, 5), (8, 5), (9, 5), (6, 6), (5, 6), (4, 6)],
            game.GetGoAbleDirection(5, 5).Select(square => (square.dan, square.suji)));
        Assert.Equal([(1, 6), (1, 4)], game.GetGoAbleDirection(3, 5).Select(square => (square.dan, square.suji)));

        // No board is passed, so the answer rests on the step alone. Four rows up is forward for
        // side 0's lance and backward for the enemy's.
        Assert.True(KyokumenUtil.IsLegalDirection(new(4, 0), KOMAINF.KY));
        Assert.False(KyokumenUtil.IsLegalDirection(new(4, 0), KOMAINF.EKY));
        Assert.True(KyokumenUtil.IsLegalDirection(new(-2, 1), KOMAINF.EKE));
        Assert.False(KyokumenUtil.IsLegalDirection(new(4, 2), KOMAINF.UM));
        Assert.False(KyokumenUtil.IsLegalDirection(new(2, 0), KOMAINF.UM));
    }

    [Fact]
    public void APieceReadAsPromotedStaysAsItIs()
    {
        Assert.True(SfenUtil.TryReadPosition("4k4/4+b4/4+P4/9/9/9/9/9/4K4 b -", out var position, out _));
        var te = new Te("5352TO", 0);
        // Move returns the captured piece as it stood, a promoted bishop, though the hand receives
        // a plain B.
        Assert.Equal(KOMAINF.EUM, position.Move(0, ref te));
        Assert.Equal("4k4/4+P4/9/9/9/9/9/9/4K4 b B", SfenUtil.Kyokumen2Sfen(position, 0));
        // Reverse turns the board round and swaps the owners on it and in hand, so the B just won
        // becomes b.
        position.Reverse();
        Assert.Equal("4k4/9/9/9/9/9/9/4+p4/4K4 w b", SfenUtil.Kyokumen2Sfen(position, 1));
    }
}
