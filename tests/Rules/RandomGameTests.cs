/*
 * Tests the rules over whole games: random play from each handicap that is then undone, games that
 * end by repetition, and the numbers behind the position keys. In the random games states[i] is
 * the position before move i, with side i & 1 to move. The same text and key must come back after
 * each undo, and again when that text is read afresh.
 */
namespace Shogi.Rules.Tests;

public class RandomGameTests
{
    /// <summary>Plays on for 1,000 moves, then takes them all back; every handicap at once, as a server does.</summary>
    [Fact]
    public void MovesCanBeUndoneAndReadBack()
    {
        var keys = ZobristHashKeyGen.Instance;
        // The upper bound is exclusive, hence the + 1. The runs share the key generator, while
        // position, random numbers and lists belong to one run.
        Parallel.For(0, Kyokumen.TeaiNameMaxCount + 1, teai =>
        {
            // Seeding with the handicap's number makes a failing game repeat itself.
            var random = new Random(teai);
            var position = new GameProgram(teai).kyokumen;
            var buffer = new GameProgram.Te[Kyokumen.MoveBufferSize];
            var played = new List<GameProgram.Te>();
            var states = new List<(string Sfen, ulong Key)>();
            while (played.Count < 1000)
            {
                var side = played.Count & 1;
                var count = 0;
                position.MakeMoves(side, ref count, ref buffer);
                states.Add((SfenUtil.Kyokumen2Sfen(position, side), keys.generateByFullState(position, side)));
                random.Shuffle(buffer.AsSpan(0, count));
                // states is now one longer than played, so shuffled moves are tried until one is
                // kept and the lengths match again.
                for (var i = 0; played.Count < states.Count; i++)
                {
                    var te = buffer[i];
                    // Move takes te by reference, and te as Move leaves it is what Back and the
                    // record are given.
                    position.Move(side, ref te);
                    // A mate would end the game too soon.
                    if (position.CountMoves(1 - side) > 0) { played.Add(te); }
                    else { position.Back(side, te); }
                }
            }

            var record = KifuUtility.KifuToString(played);
            Assert.Equal(played, KifuUtility.StringToLegalKifu(record, new GameProgram(teai).kyokumen));
            // Moves have to be taken back from the last to the first, since Back undoes a move on
            // the position that the move led to.
            for (var i = played.Count - 1; i >= 0; i--)
            {
                position.Back(i & 1, played[i]);
                var key = keys.generateByFullState(position, i & 1);
                Assert.Equal(states[i], (SfenUtil.Kyokumen2Sfen(position, i & 1), key));

                Assert.True(SfenUtil.TryReadPosition(states[i].Sfen, out var afresh, out var side));
                Assert.Equal(key, keys.generateByFullState(afresh, side));
                // The book's key sees both sides alike.
                var seen = keys.generate(afresh, side, 9);
                afresh.Reverse();
                Assert.Equal(seen, keys.generate(afresh, 1 - side, 9));
            }
        });
    }

    /// <summary>A side loses only when all its moves checked, whichever move comes to the fourth time.</summary>
    [Theory]
    [InlineData("4k4/9/9/9/9/9/9/9/R3K4 b -", "9i8i 5a4a 8i9i 4a5a", null)]
    [InlineData("4k4/8R/9/9/9/9/9/9/K8 b -", "1b1a 5a5b 1a1b 5b5a", 0)]
    [InlineData("9/4k3R/9/9/9/9/9/9/K8 w -", "5b5a 1b1a 5a5b 1a1b", 0)]
    [InlineData("k8/9/9/9/9/9/9/4K3r/9 b -", "5h5i 1h1i 5i5h 1i1h", 1)]
    [InlineData("4k4/9/8R/9/9/9/9/9/K8 b -", "1c1a 5a5b 1a1c 5b5a", null)]
    public void TheFourthRepetitionEndsTheGame(string sfen, string cycle, int? loser)
    {
        Assert.True(SfenUtil.TryReadPosition(sfen, out var position, out var side));
        var game = new GameProgram { kyokumen = position };
        // Four moves bring a position round again, and Judge first sees the one after move 1. That
        // one returns after moves 5, 9 and 13, so the verdict is due at 13 and must be null
        // before.
        for (var played = 1; ; played++)
        {
            Assert.True(position.TryFindLegal(side, SfenUtil.SfenTe(position, cycle.Split(' ')[(played - 1) % 4], side), out var te));
            position.Move(side, ref te);
            // In the last row 1a1c gives no check to the king on 5b, and this one quiet move makes
            // it a plain repetition without a loser.
            Verdict verdict = new(loser is null ? EndReason.Repetition : EndReason.PerpetualCheck, loser);
            Assert.Equal(played == 13 ? verdict : null, game.Judge(side, played));
            if (played == 13) { return; }
            side = 1 - side;
        }
    }

    [Fact]
    public void KeysAreTheSameInEveryRun()
    {
        // The table is drawn square by square, then for the side to move, then for the hands.
        var keys = ZobristHashKeyGen.Instance;
        var start = new GameProgram().kyokumen;
        // These are the usual seeds of the xorshift generator. The words are 64 bits wide, so bits
        // shifted past 32 are kept, as the first draw below shows.
        ulong x = 123456789, y = 362436069, z = 521288629, w = 88675123;
        // 81 squares with 32 numbers each take 2592 draws, and two more follow for the side to
        // move.
        var draws = new ulong[2594];
        for (var i = 0; i < draws.Length; i++)
        {
            var t = x ^ (x << 11);
            (x, y, z) = (y, z, w);
            draws[i] = w = w ^ (w >> 19) ^ t ^ (t >> 8);
        }
        Assert.Equal(0x3AE6A345EAUL, draws[0]);
        Assert.Equal(0xB2AA183DF2E6433CUL, draws[2592]);
        // Board and hands are the same in both keys and cancel out, which leaves the numbers of
        // the two sides.
        Assert.Equal(draws[2592] ^ draws[2593], keys.generateByFullState(start, 0) ^ keys.generateByFullState(start, 1));
        // An empty square has a number too, so removing the lance from the first square swaps its
        // number for draws[0].
        Assert.Equal(draws[0] ^ draws[(int)KOMAINF.KY], Difference(position => position.Board[1][1] = KOMAINF.EMPTY));
        // A negative count in hand is hashed like zero.
        Assert.Equal(0UL, Difference(position => position.Hand[0][1] = -1));

        ulong Difference(Action<Kyokumen> change)
        {
            var changed = start.Clone();
            change(changed);
            return keys.generateByFullState(start, 0) ^ keys.generateByFullState(changed, 0);
        }
    }
}
