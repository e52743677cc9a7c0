/*
 * Steps through a fixed record on a test board and checks the turn, pieces and hand, then how play
 * continues from a record and how a second board keeps apart. The checks count on the seven moves
 * of Moves, so changing one means changing the expected turns too.
 */
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Board;

/// <summary>Boards that show a record, and the other kinds beside the game.</summary>
public class RecordStepsTests : GameTest
{
    /// <summary>With a capture, a promotion, a move of the promoted piece and a drop, as a record text has them.</summary>
    internal static readonly GameProgram.Te[] Moves =
        [.. "7776FU 3334FU 8822UM 4132KI 2221UM 8384FU 0045KA".Split(' ').Select(static (text, turn) => new GameProgram.Te(text, turn))];

    public RecordStepsTests() => SaveData.Open(new MemoryPreferences());

    [Fact]
    public void NoStepIsLostHoweverQuicklyItComes()
    {
        using var game = new TestGame { moveAnimation = true };
        var record = game.ShowRecord(Moves);
        var random = new Random(1);
        int expected = 0;
        for (int i = 0; i < 300; i++)
        {
            // Half the steps go forward, three in eight back, and the rest jump by up to nine,
            // which is further than the record is long.
            int by = random.Next(8) switch { < 4 => 1, < 7 => -1, _ => random.Next(-9, 10) };
            if (by == 1) record.NextTurn();
            else if (by == -1) record.BackTurn();
            else record.SkipToTurn(expected + by);
            expected = Math.Clamp(expected + by, 0, Moves.Length);
            Assert.Equal((expected, expected % 2), (game.gameTurn, game.gameProgram.gameSengo));
            // Passing 0, .2 or .4 lets steps arrive during an animation. The turn must be right
            // even then, the pieces only once it has ended.
            game.Pass(random.Next(3) * .2);
            if (game.animating) continue;
            // The third move captures on 22 and the fifth leaves it.
            Assert.Equal(expected switch { < 3 => KOMAINF.EKA, < 5 => KOMAINF.UM, _ => KOMAINF.EMPTY }, game.At("22").komaInf);
            // The captured bishop is in hand from turn 3 until the seventh move drops it.
            Assert.Equal(expected is >= 3 and < 7 ? 1 : 0, game.handPanels[0][(int)KOMAINF.KA].Count);
            Assert.Equal(expected == 0 ? null : game.Panel(Moves[expected - 1]._to), game.selectNodeList.LastOrDefault());
        }
    }

    [Theory]
    [InlineData(2, 5, 7, 2, 5)]
    [InlineData(9, 99, 7, 7, 7)]
    [InlineData(0, 99, 3, 0, 3)]
    public void StepsStayWithinTheRecordAndItsLegalMoves(int first, int last, int legal, int start, int end)
    {
        using var game = new TestGame();
        // The first move repeated is illegal, as 77 is empty by then, so the record ends there:
        // with legal 3 it stops at turn 3.
        var record = game.ShowRecord([.. Moves[..legal], Moves[0], .. Moves[legal..]], first: first, last: last);
        record.BackTurn();
        Assert.Equal(start, record.Turn);
        record.SkipToGameEndTurn();
        record.NextTurn();
        Assert.Equal(end, record.Turn);
    }

    [Fact]
    public void AGameGoesOnFromARecordButIsNotTakenBackIntoIt()
    {
        var players = new FakePlayers { Value = 500 };
        using var game = new TestGame(second: PlayerType.Cpu8, players: players);
        game.ShowRecord(Moves).SkipToTurn(2);
        // A tap moves nothing while the record is shown.
        game.Tap("27 26");
        Assert.Equal((2, false), (game.gameTurn, game.CanMatta));
        game.Record!.NextTurn();
        game.PlayFromHere();
        game.Pass(3);
        // Play began at turn 3 and the computer made the fourth move, so there is no move of the
        // person's to take back.
        Assert.Equal((4, 500, false), (game.gameTurn, game.situationLog[4], game.CanMatta));
        game.Move(game.lastTeBuf[0]);
        game.Pass(3);
        // Takes back the person's move and the answer, from turn 6 to 4.
        Assert.True(game.Matta());
        game.Pass(3);
        Assert.Equal(4, game.gameTurn);
        Assert.Equal(game.log, players.Moves);
    }

    [Fact]
    public void ASecondBoardLeavesTheRunningGameAlone()
    {
        var players = new FakePlayers();
        using var game = new TestGame(players: players);
        game.Tap("77 76");
        using (var inset = new TestGame(players: players, kind: BoardKind.Inset)) inset.Tap("27 26");
        Assert.Same(game, GameMoveController.Instance);
        // The inset's move must not reach the engine that both boards share.
        Assert.Equal(game.log, players.Moves);
    }
}
