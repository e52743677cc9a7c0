/*
 * Plays random games on the engines' Position and the game's Kyokumen side by side and compares
 * their legal moves before each ply. ToMove and Square turn the game's moves into the engines'
 * numbers, so that both lists can be sorted and compared. The same move is then made on both
 * boards, which keeps them in step.
 */
using Shogi.Engines.Core;
using Shogi.Rules;

namespace Shogi.Engines.Tests;

/// <summary>The engines have a fast position of their own; it must allow exactly what the game allows.</summary>
public class SameRulesTests
{
    private static readonly int Games = int.TryParse(Environment.GetEnvironmentVariable("SHOGI_RANDOM_GAMES"), out var games) ? games : 150;

    [Fact]
    public void The_engines_and_the_game_have_the_same_legal_moves()
    {
        Parallel.For(0, Games, new ParallelOptions { MaxDegreeOfParallelism = 3 }, game =>
        {
            // The seed comes from the number of the game, so a game repeats itself whichever
            // thread plays it.
            var random = new Rng((ulong)game + 99);
            var position = new Position();
            Assert.True(SfenUtil.TryReadPosition(Position.StartSfen, out var kyokumen, out _));
            var buffer = new GameProgram.Te[Kyokumen.MoveBufferSize];
            for (var ply = 0; ply < 300; ply++)
            {
                var count = 0;
                kyokumen.MakeMoves(position.Side, ref count, ref buffer);
                var expected = buffer.AsSpan(0, count).ToArray().Select(te => (Move: ToMove(te), Te: te)).OrderBy(pair => pair.Move).ToArray();
                Assert.True(expected.Select(pair => pair.Move).SequenceEqual(position.LegalMoves().Order()), Notation.Sfen(position));
                if (count == 0) break;
                var (move, te) = expected[random.Below(count)];
                position.Do(move);
                // Do has already passed the turn, so 1 - Side is the player who moved.
                kyokumen.Move(1 - position.Side, ref te);
            }
        });
    }

    private static int ToMove(GameProgram.Te te)
    {
        var to = Square(te._to);
        return te._from.dan == 0 ? Move.Drop((int)te.koma & 15, to) : Move.Board(Square(te._from), to) | (te.promote ? Move.PromoteFlag : 0);
    }

    /// <summary>
    /// Counts from the far corner: 1-1 becomes 8 * 9 + 8 = 80 and 9-9 becomes 0.
    /// </summary>
    private static int Square(GameProgram.Pos pos) => (9 - pos.suji) * 9 + 9 - pos.dan;
}
