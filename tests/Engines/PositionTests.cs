/*
 * Tests the rules and the bookkeeping of Position. Fixed positions check the number of move
 * sequences, single rules and the refusal of malformed texts. Random games then compare the state
 * that a position carries from move to move with one read afresh from its text, which shows up
 * anything that Do or Undo fails to update.
 */
using Shogi.Engines.Core;

namespace Shogi.Engines.Tests;

public class PositionTests
{
    [Theory]
    [InlineData(Position.StartSfen, 4, 719731)]
    // A crowded middle game with checks, pins and every kind of promotion.
    [InlineData("l6nl/5+P1gk/2np1S3/p1p4Pp/3P2Sp1/1PPb2P1P/P5GS1/R8/LN4bKL w RGgsn5p 1", 3, 4809015)]
    // The position with the most legal moves there are.
    [InlineData("R8/2K1S1SSk/4B4/9/9/9/9/9/1L1L1L3 b RBGSNLP3g3n17p 1", 1, 593)]
    public void Counts_of_move_sequences_are_exact(string sfen, int depth, long expected)
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, sfen));
        // Perft counts sequences of exactly this depth. The start has 30 moves, 900 pairs and so
        // on up to 719731 sequences of four, so one move too many or too few shows in the total.
        Assert.Equal(expected, position.Perft(depth));
    }

    /// <summary>
    /// In the first row the king on 1a can flee to 2a. A lance there closes that way and makes the
    /// drop mate, until a gold on 2b can take the pawn; from 3b it can't reach 1b.
    /// </summary>
    [Theory]
    // A pawn drop may not mate, but may when a gold can take it or when the king has a way out.
    [InlineData("8k/9/7G1/9/9/9/9/9/4K4 b P 1", "P*1b", true)]
    [InlineData("7lk/9/7G1/9/9/9/9/9/4K4 b P 1", "P*1b", false)]
    [InlineData("7lk/6g2/7G1/9/9/9/9/9/4K4 b P 1", "P*1b", false)]
    [InlineData("7lk/7g1/7G1/9/9/9/9/9/4K4 b P 1", "P*1b", true)]
    // Two pawns on a file, pieces that could never move, and a pinned piece.
    [InlineData("4k4/9/9/9/9/9/4P4/9/4K4 b P 1", "P*5e", false)]
    [InlineData("4k4/9/9/9/9/9/4P4/9/4K4 b N 1", "N*3b", false)]
    [InlineData("4k4/4r4/9/9/9/9/9/4G4/4K4 b - 1", "5h4h", false)]
    [InlineData("4k4/4r4/9/9/9/9/9/4G4/4K4 b - 1", "5h5g", true)]
    public void Special_rules_hold(string sfen, string move, bool legal)
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, sfen));
        // The test of a single move and the list of moves must agree, so both are asked.
        Assert.Equal(legal, position.IsLegal(Notation.ParseMove(move)));
        Assert.Equal(legal, position.LegalMoves().Contains(Notation.ParseMove(move)));
    }

    [Fact]
    public void Random_games_keep_every_part_of_the_position_in_step()
    {
        // The fixed seed gives the same games on each run, so a failure can be repeated.
        var random = new Rng(5);
        var other = new Position();
        for (var game = 0; game < 12; game++)
        {
            var position = new Position();
            // Kept for the whole game, so that what it carries over from earlier moves is tested
            // against a new evaluator below. Even games use the linear kind, odd ones the other.
            var evaluator = Fresh(game);
            for (var ply = 0; ply < 200; ply++)
            {
                var moves = position.LegalMoves();
                if (moves.Length == 0) break;
                // Tries each number from 1 to twice PromoteFlag as a move, so the list may neither
                // miss a legal move nor hold an illegal or doubled one.
                Assert.Equal(moves.Order(), Enumerable.Range(1, 2 * Move.PromoteFlag).Where(position.IsLegal));
                var move = moves[random.Below(moves.Length)];
                // Must be asked before the move is made; InCheck then answers for the opponent,
                // who is to move.
                var gives = position.GivesCheck(move);
                position.Do(move);
                Assert.Equal(gives, position.InCheck);

                // Going through the text builds the second position without any of the first one's
                // history.
                Assert.True(Notation.TrySet(other, Notation.Sfen(position)));
                Assert.Equal(other.Key, position.Key);
                Assert.Equal(Fresh(game).Evaluate(other), evaluator.Evaluate(position));
                // Asked only when the side to move is not in check. Finding none proves nothing,
                // but a mate that is named must be legal, give check and leave no move.
                if (!position.InCheck && position.FindContactMate() is not Move.None and var mate)
                {
                    Assert.Contains(mate, position.LegalMoves());
                    position.Do(mate);
                    Assert.True(position.InCheck && !position.HasMove(), Notation.Sfen(position));
                    position.Undo();
                }

                // Compared again because the mate was made and undone in between: Undo must
                // restore the key exactly.
                Assert.Equal(other.Key, position.Key);
            }
        }

        static Evaluator Fresh(int game) => game % 2 == 0 ? new LinearEvaluator(Baseline.Make()) : Weights.NewEvaluator();
    }

    /// <summary>
    /// The rows include one with eight ranks, one with ten pawns on a rank, an unknown side, a
    /// count too large for an int and a promoted king.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1 b - 1")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPPP/1B5R1/LNSGKGSNL b - 1")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL x - 1")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b 99999999999P 1")]
    [InlineData("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSN+K b - 1")]
    public void Texts_that_are_no_position_change_nothing(string sfen)
    {
        var position = new Position();
        Assert.False(Notation.TrySet(position, sfen));
        // A new Position holds the start, so a refused text that had changed part of it would show
        // here.
        Assert.Equal(Position.StartSfen, Notation.Sfen(position));
    }
}
