/*
 * Compares the real generator with the slow one on chosen positions, on each handicap start and on
 * 3000 random boards. AssertSameLists checks the moves, their count, the checking moves and,
 * through AssertSameWithPins, the lower-level methods for both sides. At depth 2 it also plays
 * each move and repeats the comparison, so that Move and Back are tested along the way.
 */
namespace Shogi.Rules.Tests;

/// <summary>The move lists, moves and order, against <see cref="LiteralMoves"/>.</summary>
public class MoveListTests
{
    public static TheoryData<string> Positions =>
    [
        // Much in hand, promotions on both sides.
        "l6nl/5+P1gk/2np1S3/p1p4Pp/3P2Sp1/1PPb2P1P/P5GS1/R8/LN4bKL w GR5pnsg 1",
        // A pawn dropped on 1b would be mate; without the knight the king gets away.
        "7nk/9/8G/9/9/9/9/9/8K b P2r2b3g4s3n4l17p 1",
        "8k/9/8G/9/9/9/9/9/8K b P2r2b3g4s4n4l17p 1",
        // Double check, and pieces pinned along every line.
        "4l4/9/2b3b2/3GSG3/r2PKG2r/9/9/9/9 b 2P 1",
        "4k4/9/9/4r1n2/3n5/4K4/9/9/9 b GSNLP 1",
        // Mating problems have one king, help boards none.
        "7nl/5G1pk/7p1/9/9/9/9/9/9 b RBGSNLP 1",
        "9/4P4/4+r4/9/4B4/9/9/4l4/9 w r 1",
    ];

    [Theory]
    [MemberData(nameof(Positions))]
    public void ListsAreAsTheRulesSay(string sfen)
    {
        Assert.True(SfenUtil.TryReadPosition(sfen, out var position, out _));
        AssertSameLists(position, 2);
    }

    [Fact]
    public void ListsAreAsTheRulesSayInEveryHandicap()
    {
        for (var teai = 0; teai <= Kyokumen.TeaiNameMaxCount; teai++) { AssertSameLists(new GameProgram(teai).kyokumen, 2); }
    }

    [Fact]
    public void ListsAreAsTheRulesSayAnywhere()
    {
        // The fixed seed makes a failing board come up again on the next run.
        var random = new Random(20);
        for (var i = 0; i < 3000; i++) { AssertSameLists(Scatter(random), 1); }
    }

    /// <summary>Any pieces on any squares, kings in check at any side's turn, dead pawns and knights and all.</summary>
    private static Kyokumen Scatter(Random random)
    {
        var position = new GameProgram().kyokumen;
        // Clears only columns 1 to 9 and leaves the border cells around the board as they are.
        for (var dan = 1; dan <= 9; dan++) { Array.Clear(position.Board[dan], 1, 9); }
        // Both kings are present in two of five choices; the others give one king or none.
        var kings = random.GetItems(["Kk", "Kk", "K", "k", ""], 1)[0];
        var set = new string('P', 18) + "LLLLNNNNSSSSGGGGBBRR";
        // Takes 4 to 38 pieces from the front of the set, so a short draw has pawns only: 10 gives
        // ten pawns. The kings come last.
        foreach (var letter in set.Take(..random.Next(4, set.Length + 1)).Concat(kings))
        {
            var code = SfenUtil.komainfSfen.IndexOf(letter.ToString());
            if (letter is not ('K' or 'k'))
            {
                if (random.Next(4) == 0) { position.Hand[random.Next(2)][code]++; continue; }
                // Adding 8 promotes and adding 16 gives the piece to side 1. Gold has no promoted
                // form. King letters skip this, as their case already settles the side.
                if (random.Next(4) == 0 && letter != 'G') { code += 8; }
                code += 16 * random.Next(2);
            }
            ref var square = ref position.Board[random.Next(1, 10)][random.Next(1, 10)];
            // A piece that lands on an occupied square is left out, so even a chosen king may be
            // missing.
            if (square == KOMAINF.EMPTY) { square = (KOMAINF)code; }
        }
        return position;
    }

    private static void AssertSameLists(Kyokumen position, int depth)
    {
        var literal = new LiteralMoves(position);
        var before = SfenUtil.Kyokumen2Sfen(position, 0);
        // Both sides are listed whoever is to move, so a king may stand in check while the other
        // side plays.
        for (var side = 0; side < 2; side++)
        {
            var expected = literal.All(side);
            var buffer = new GameProgram.Te[Kyokumen.MoveBufferSize];
            var count = 0;
            position.MakeMoves(side, ref count, ref buffer);
            // Only the first count entries of the buffer are moves.
            var moves = buffer[..count];
            if (!expected.Select(Describe).SequenceEqual(moves.Select(Describe)))
            {
                Assert.Fail($"{before}, side {side}\nexpected {string.Join(' ', expected)}\nactual   {string.Join(' ', moves)}");
            }
            Assert.Equal(count, position.CountMoves(side));
            AssertSameWithPins(position, side, moves);
            Assert.Equal(literal.Checks(side).Select(Describe), position.MakeOute(side).Select(Describe));
            if (depth == 1) { continue; }
            foreach (var move in moves)
            {
                var te = move;
                position.Move(side, ref te);
                AssertSameLists(position, depth - 1);
                position.Back(side, te);
            }
        }
        // Each trial move has been taken back by now, so a difference here means that Move and
        // Back don't cancel out.
        Assert.Equal(before, SfenUtil.Kyokumen2Sfen(position, 0));
    }

    /// <summary>The building blocks that players call themselves.</summary>
    private static void AssertSameWithPins(Kyokumen position, int side, GameProgram.Te[] moves)
    {
        position.GetKingPosi(out var first, out var second);
        var (own, enemy) = side == 0 ? (first, second) : (second, first);
        var literal = new LiteralMoves(position);
        Assert.Equal(literal.Attacks(side, own), position.GetOute(side, own));
        // With the king in check the full list holds only the answers to it, so it can't be
        // compared with MakeBoardKomaMoves, which is given pins but no checks.
        if (position.GetOute(side, own).Count > 0) { return; }
        var pins = new GameProgram.Direction[11][];
        position.MakePinInf(ref pins, first, second);
        var buffer = new GameProgram.Te[Kyokumen.MoveBufferSize];
        var count = 0;
        position.MakeBoardKomaMoves(side, ref count, ref buffer, pins, enemy);
        Assert.Equal(moves, buffer[..count]);
    }

    /// <summary>
    /// Sets the capture beside the move, so that it is compared whatever the equality of Te covers.
    /// </summary>
    private static (GameProgram.Te, KOMAINF) Describe(GameProgram.Te te) => (te, te.capure);
}
