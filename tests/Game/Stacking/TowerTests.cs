/*
 * Tests the physics and rules of the stacking game on its controller alone, without a screen.
 * Stacker begins a game from a seed, optionally with just one kind of piece on offer, and Drop or
 * Pass step it forward in time. The tests set CurrentPiece by hand where the pose matters, then
 * look at the pieces in Played, the score and the state. Since a seed fixes the sequence of
 * pieces, towers can be rebuilt and compared number by number.
 */
using Shogi.Game.Stacking;
using static Shogi.Game.Stacking.StackShogiPieceType;

namespace Shogi.Game.Tests.Stacking;

public sealed class TowerTests : GameTest
{
    /// <summary>Two upright pieces side by side, then one on top of the first.</summary>
    [Theory]
    [InlineData(Fu, To)]
    [InlineData(Gin, NariGin)]
    [InlineData(Kaku, Uma)]
    [InlineData(Hisha, Ryu)]
    [InlineData(Kin, Kin, Kin)]
    [InlineData(Ou, Ou, Ou)]
    [InlineData(To, To, To)]
    public void TwoOfAKindBecomeOnePromotedPiece(StackShogiPieceType kind, params StackShogiPieceType[] left)
    {
        var game = Stacker.Begin(1, kind);
        // Both pieces fall at the same place, turned a quarter in opposite directions.
        foreach (float angle in (float[])[MathF.PI / 2, -MathF.PI / 2])
        {
            game.Tower!.CurrentPiece.Angle = angle;
            game.Drop(0);
        }
        Assert.Equal(left, game.Tower!.Played.Select(static piece => piece.Type));
        // The score counts the pieces dropped, so it is 2 even where the two have become one.
        Assert.Equal(2, game.score);
    }

    /// <summary>The second piece only grazes the first one's shoulder.</summary>
    [Theory]
    [InlineData(Ryu, true)]
    [InlineData(Ou, false)]
    public void APromotedPieceHoldsWhatWouldTipOver(StackShogiPieceType kind, bool held)
    {
        var game = Stacker.Begin(1, kind);
        foreach (float x in (float[])[0, .5f])
        {
            game.Tower!.CurrentPiece.Angle = 0;
            game.Drop(x);
            game.Pass(3);
        }
        // If the second piece has tipped, its angle differs from that of the first; .02 is in
        // radians, a little over one degree.
        Assert.Equal(held, Math.Abs(game.Tower!.Played[1].Angle - game.Tower.Played[0].Angle) < .02f);
    }

    [Fact]
    public void APieceLandsWithoutBouncingSlidingOrSinking()
    {
        var game = Stacker.Begin(1, Ou);
        var piece = game.Tower!.CurrentPiece;
        (piece.Angle, piece.Y) = (0, 6);
        game.ReleasePiece();
        List<float> heights = [];
        for (int frame = 0; frame < 240; frame++, game.Step(1 / 60.0))
            if (piece.IsGrounded) heights.Add(piece.Y);
        // Its foot is .52 below its middle; a hundredth is a pixel.
        Assert.All(heights, static height => Assert.InRange(height, .51f, .53f));
        // More than 60 of the 240 frames must be on the ground. Without this count the check above
        // would pass on an empty list.
        Assert.Equal((true, true), (heights.Count > 60, Math.Abs(piece.X) < .01f));
    }

    [Fact]
    public void ThirtyPiecesPlacedWithCareRestAndStayWhereTheyAre()
    {
        // The same seed goes to both calls: the drops were chosen for the pieces that seed 3
        // deals, and would not fit others.
        var game = Stacker.Replay(3, Stacker.Careful(3, 30));
        var before = Poses(game);
        game.Pass(60);
        Assert.Equal((30, true), (game.score, game.IsRunning));
        // The poses are compared exactly, so even the smallest creep within the minute would fail.
        Assert.Equal(before, Poses(game));
    }

    [Fact]
    public void TheSameDropsGiveTheSameTowerAtAnyFrameRate()
    {
        var towers = ((int[])[30, 60, 144]).Select(static frames =>
        {
            var game = Stacker.Begin(3);
            // Too quick for the tower to come to rest in between.
            for (int drop = 0; drop < 12; drop++, game.Pass(1.5, frames))
            {
                // The places repeat as -.9, 0 and .9. With 1.5 seconds between drops, the three
                // runs take 45, 90 and 216 steps for the same stretch of time.
                game.MovePiece(drop % 3 * .9f - .9f);
                game.ReleasePiece();
            }
            return Poses(game);
        }).ToList();
        // Makes sure there is a tower to compare, since empty lists would be equal too.
        Assert.True(towers[0].Count > 3);
        Assert.All(towers, tower => Assert.Equal(towers[0], tower));
    }

    [Fact]
    public void EveryGameOfRandomDropsEnds()
    {
        for (int seed = 0; seed < 200; seed++)
        {
            var (game, aim) = (Stacker.Begin(seed), new Random(seed));
            for (int drop = 0; drop < 200 && game.IsRunning; drop++)
            {
                game.Drop(aim.NextSingle() * 3.8f - 1.9f);
                // The first loss is continued before the loop looks at IsRunning again. After the
                // second loss this call has to leave the game over, which also ends the loop.
                if (game.currentState == StackShogiState.GameOver) game.ContinueGame();
            }
            Assert.Equal((StackShogiState.GameOver, true), (game.currentState, game.HasContinued));
        }
    }

    [Theory]
    [InlineData(1, StackShogiState.IsGrabing)]
    [InlineData(5, StackShogiState.GameOver)]
    public void AfterAContinueAnOlderPieceMayFallForFiveSeconds(double later, StackShogiState state)
    {
        var game = Stacker.Begin(1, Kin);
        game.Drop(2.6f);
        Assert.Equal((StackShogiState.GameOver, 0), (game.currentState, game.score));
        game.ContinueGame();
        // The wait decides the case: after 1 second the fall comes within the five seconds and is
        // forgiven, after 5 it comes too late and ends the game.
        game.Pass(later);
        // Let go behind the game's back, it is no longer the piece in play when it sinks.
        game.MovePiece(2.6f);
        game.Tower!.Release();
        // Puts a new piece in play, so the one just released counts as an older one.
        game.Tower.InstanitiatePiece(0);
        game.Pass(3);
        Assert.Equal((state, 0), (game.currentState, game.Tower.Played.Count));
    }

    [Theory]
    [InlineData(10, 0)]
    [InlineData(11, 1)]
    [InlineData(30, 1)]
    [InlineData(31, 2)]
    [InlineData(51, 3)]
    public void LaterPiecesComeFromLaterTables(int number, int table)
    {
        var lottery = new PieceLottery(new Random(1));
        foreach (var (at, weights) in lottery.Tables.Index())
        {
            Array.Clear(weights);
            // Leaves one possible piece in each table, so the draw tells which table was used.
            // Index 1 stands for Kyo, and number 31 uses table 2, whose weight is at index 3: Kyo
            // + 2.
            weights[at + 1] = 1;
        }
        Assert.Equal(Kyo + table, lottery.Draw(number).Type);
    }

    /// <summary>
    /// Takes the values out as tuples, so a list made earlier does not change when the pieces move
    /// on.
    /// </summary>
    private static List<(StackShogiPieceType, float, float, float)> Poses(StackShogiGameController game) =>
        [.. game.Tower!.Played.Select(static piece => (piece.Type, piece.X, piece.Y, piece.Angle))];
}
