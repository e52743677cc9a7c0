/*
 * Tests the computer players that AIFactory makes: their class and level, the legality of their
 * answers and the way they judge positions. Ask gives a player a position and returns its move,
 * which is then held against LegalMoves or a mate solver. LateGame fixes the turn number where
 * evaluations must stay steady, and FailingAI supplies a think that breaks.
 */
using System.Collections;
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Tests.AI;

public sealed class PlayerTests : AiTest
{
    /// <summary>
    /// The level isn't the number of the type: Cpu7 is level 6 of one class, and Cpu8 starts the
    /// next at 3. Cpu16 is out of range and gets the random player with a logged error.
    /// </summary>
    [Theory]
    [InlineData(PlayerType.Cpu0, typeof(RandomAI), 0)]
    [InlineData(PlayerType.Cpu1, typeof(AI2), 0)]
    [InlineData(PlayerType.Cpu7, typeof(AI2), 6)]
    [InlineData(PlayerType.Cpu8, typeof(DozuziZivoAI), 3)]
    [InlineData(PlayerType.Cpu15, typeof(DozuziZivoAI), 10)]
    [InlineData(PlayerType.CheckmateCpu, typeof(CheckmateAI), 0)]
    [InlineData(PlayerType.Cpu16, typeof(RandomAI), 0)]
    public void EveryLevelHasItsPlayer(PlayerType type, Type player, int level)
    {
        var ai = AIFactory.Instance.Create(type, 1);
        Assert.Equal((player, level, 1), (ai.GetType(), ai.aiLevel, ai.GetTurn()));
        if (type == PlayerType.Cpu16) ExpectErrors("AIレベルが範囲外");
    }

    /// <summary>Two of each kind play on from a random position; every answer must be legal and no frame long.</summary>
    [Theory]
    [InlineData(PlayerType.Cpu0)]
    [InlineData(PlayerType.Cpu2)]
    [InlineData(PlayerType.Cpu5)]
    [InlineData(PlayerType.Cpu6)]
    [InlineData(PlayerType.Cpu9)]
    public void EveryAnswerIsLegal(PlayerType type)
    {
        var random = new Random(3);
        var game = new GameProgram();
        AIBase[] players = [AIFactory.Instance.Create(type, 0), AIFactory.Instance.Create(type, 1)];
        for (var ply = 0; ply < 44; ply++)
        {
            var moves = game.kyokumen.LegalMoves(ply % 2);
            if (moves.Length == 0) break;
            // The first 30 plies are random; the 14 after them fall to the two players in turn,
            // seven each.
            var te = ply < 30 ? moves[random.Next(moves.Length)] : Ask(players[ply % 2], game.kyokumen);
            Assert.Contains(te, moves);
            game.kyokumen.Move(ply % 2, ref te);
            // Keeps the engine's game in step with the board, for the players that search with the
            // engine.
            Assert.True(MLayer.Instance.AddMove(te));
        }
    }

    /// <summary>
    /// The depth doesn't grow with the type: Cpu3 looks 7 plies ahead and Cpu4 only 3.
    /// </summary>
    [Theory]
    [InlineData(PlayerType.Cpu1, 1, true)]
    [InlineData(PlayerType.Cpu2, 1, false)]
    [InlineData(PlayerType.Cpu3, 7, false)]
    [InlineData(PlayerType.Cpu4, 3, false)]
    [InlineData(PlayerType.Cpu5, 5, false)]
    [InlineData(PlayerType.Cpu6, 3, false)]
    public void TheLevelsStandInTheirMeasuredOrderAndOnlyTheFirstStaysUnsure(PlayerType type, int plies, bool varies)
    {
        var player = (AI2)AIFactory.Instance.Create(type, 0);
        (player.gameControllerBase, player.Random) = (new LateGame(), new Random(1));
        // The start position is balanced and its steady value is 0, so a value other than 0 in
        // five tries shows the variation.
        Assert.Equal((plies, varies), (player.GetDepthMax(), Enumerable.Range(0, 5).Any(_ => player.Evaluate(0, StartPosition()) != 0)));
    }

    [Fact]
    public void AMateIsPlayedAtOnceAndAQuickOneAvoided()
    {
        var player = AIFactory.Instance.Create(PlayerType.Cpu1, 0);
        var (mate, _) = Read("4k4/9/4P4/9/9/9/9/9/4K4 b GR");
        var te = Ask(player, mate);
        mate.Move(0, ref te);
        Assert.Empty(mate.LegalMoves(1));
        Assert.Equal(99999, player.bestVal);

        // Whatever doesn't stop the gold in front of the king is mated; only taking the pawn or moving away helps.
        var (danger, _) = Read("4k4/9/9/9/9/9/4p4/9/4K4 b 9Pg");
        te = Ask(player, danger);
        danger.Move(0, ref te);
        // Searches for side 1 with a limit of one move, so the player's answer must leave no mate
        // in 1.
        Assert.Equal(0, new PNSSolver().ComputeCheckmate(1, danger, 1, 0, true));
    }

    [Fact]
    public void AThinkThatFailsStillAnswersAndANewOneReplacesTheOld()
    {
        var failing = AIFactory.Instance.Node.Attach(new FailingAI());
        var position = StartPosition();
        Assert.Contains(Ask(failing, position), position.LegalMoves(0));
        ExpectErrors("It cannot think.");

        var player = AIFactory.Instance.Create(PlayerType.Cpu7, 0);
        // Not waited for, so the next think begins while this one may still run, and its answer
        // has to suit the second board.
        player.Think(position);
        var (other, _) = Read("4k4/9/9/9/9/9/9/9/4K4 b -");
        Assert.Contains(Ask(player, other), other.LegalMoves(0));
    }

    [Fact]
    public void BothSidesAreJudgedAlikeAndExchangesCounted()
    {
        var ai = AIFactory.Instance.GetSituationAI();
        ai.gameControllerBase = new LateGame();
        var random = new Random(1);
        var position = StartPosition();
        Assert.Equal(0, ai.Evaluate(0, position));
        for (var ply = 0; ply < 60; ply++)
        {
            var moves = position.LegalMoves(ply % 2);
            var te = moves[random.Next(moves.Length)];
            position.Move(ply % 2, ref te);
            var value = ai.Evaluate(0, position);
            // The same position is worth the opposite to the other side, and turned round it keeps
            // its value for the other side. The second Reverse restores it for the next ply.
            Assert.Equal(-value, ai.Evaluate(1, position));
            position.Reverse();
            Assert.Equal(value, ai.Evaluate(1, position));
            position.Reverse();
        }

        // A rook takes a pawn that a pawn, a gold or nobody defends.
        foreach (var (sfen, lost) in ((string, int)[])[
            ("4k4/9/9/4p4/4p4/9/9/4R4/4K4 b -", -642), ("4k4/9/9/4l4/4p4/9/4L4/4R4/4K4 b -", 0), ("4k4/9/9/9/4p4/9/9/4R4/4K4 b -", 0)])
        {
            var (exchange, _) = Read(sfen);
            var target = new GameProgram.Pos(5, 5);
            // Takes only a capture on the centre square. The capture is then made, and qSearch
            // gets it with the position that follows.
            var te = exchange.LegalMoves(0).First(move => move._to == target && exchange.Board[move._to.dan][move._to.suji] != KOMAINF.EMPTY);
            exchange.Move(0, ref te);
            Assert.Equal(lost, ai.qSearch(4, exchange, te));
        }
    }

    [Fact]
    public void TheCollectionsMovesComeByHowOftenTheyWerePlayed()
    {
        var holder = NeighborHolder.Instance;
        // 7776FU opens three lines but counts only 2, because the last move of a line isn't
        // counted. The line that holds no moves must not disturb the rest.
        holder.bookFile = "7776FU3334FU2726FU\n2726FU8384FU2625FU\n7776FU8384FU2726FU\nnonsense\n7776FU\n";
        holder.SetReferredHeight(9);
        // Comes after the collection and the height are set, since the map is built from them.
        holder.GenerateHashMap();
        var position = StartPosition();
        Assert.Equal(["7776FU", "2726FU"], holder.GetLegalNeighbors(position, 0).Select(te => te.PrintData()));
        Assert.Equal([2, 1], holder.GetNeighbors(position, 0).Select(element => element.numAppearance));
        var te = holder.GetLegalNeighbors(position, 0)[0];
        position.Move(0, ref te);
        // Both replies were played once, so they are sorted here rather than expected in a fixed
        // order.
        Assert.Equal(["3334FU", "8384FU"], holder.GetLegalNeighbors(position, 1).Select(move => move.PrintData()).Order());
    }

    private sealed class FailingAI : AIBase
    {
        protected override IEnumerator DetermineMove()
        {
            // Yields once, so the failure comes in a later step and not as soon as the think
            // starts.
            yield return null;
            throw new InvalidOperationException("It cannot think.");
        }
    }

    /// <summary>Evaluations don't vary any more.</summary>
    private sealed class LateGame : IAiScreen
    {
        public int GetFullGameTurn() => 11;

        public IReadOnlyList<GameProgram.Te> GetMoveLog() => [];
    }
}
