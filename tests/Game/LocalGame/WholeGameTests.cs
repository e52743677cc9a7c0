/*
 * Plays shogi games to their end at the local table and checks the outcome the game reports
 * against a replay by the rules. The tests choose level, side and handicap through the profile and
 * SaveData before stage.Begin, which takes no arguments. Play then moves for the person with what
 * Choose picks, and Check judges the finished game. Check wants the stored log and the game count
 * to equal the number it is given, so a test must count lost and drawn games too and keep one
 * stage for them all.
 */
using Shogi.Game.AI;
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.LocalGame;

/// <summary>Whole games at the real table, from the start button to the result, the person's moves by clicks.</summary>
public class WholeGameTests : GameTest
{
    /// <summary>
    /// Once the log holds this many moves the person resigns at the next turn, which bounds the
    /// length of a game between a random player and an engine.
    /// </summary>
    private const int LongEnough = 100;

    /// <summary>Games without the engine leave its record as another test left it.</summary>
    public WholeGameTests() => MLayer.Instance.SS_Init();

    /// <summary>
    /// The second number is how many games are played in a row on one stage, so that leftovers of
    /// one game would show in the next.
    /// </summary>
    [Theory]
    [InlineData(PlayerType.Cpu0, 8)]
    [InlineData(PlayerType.Cpu1, 6)]
    [InlineData(PlayerType.Cpu2, 2)]
    [InlineData(PlayerType.Cpu9, 4)]
    public void GamesEndWithTheRightResult(PlayerType level, int games)
    {
        // The strong engine is played by a stand-in; the others are the game's own.
        bool strong = level >= PlayerType.Cpu8;
        var profile = new Profile();
        profile.SetInt("cpuLevel", (int)level);
        profile.SetInt("situationGage", strong ? 1 : 0);
        using var stage = GameTest.Start(profile);
        if (strong) GameMoveController.UsualPlayers = new FakePlayers();
        // Seeding with the level makes the person's random choices the same sequence in each run.
        var random = new Random((int)level);
        for (int i = 0; i < games; i++)
        {
            // The side alternates, and steps of five modulo 18 spread the handicaps: eight games
            // get 0, 5, 10, 15, 2, 7, 12 and 17.
            SaveData.senteTypeOriginal = i % 2;
            SaveData.TeaiSetting = i * 5 % 18;
            var game = stage.Begin();
            Play(stage, game, random);
            Check(game, i + 1);
        }
    }

    [Fact]
    public void EveryHandicapIsWonFromBothSides()
    {
        using var stage = LocalTable.Start(static preferences => preferences.SetInt("cpuLevel", 8));
        var random = new Random(36);
        int played = 0;
        for (int teai = 0; teai <= Kyokumen.TeaiNameMaxCount; teai++)
        {
            // A random player doesn't win at the first try as a rule, so the same handicap and
            // side are played again until a win, at most 40 times. Check runs on the lost games as
            // well, and played goes up with each of them.
            for (int side = 0; side < 2; side++)
            {
                (SaveData.TeaiSetting, SaveData.senteTypeOriginal) = (teai, side);
                GameController game;
                int tries = 0;
                do
                {
                    game = stage.Begin();
                    Play(stage, game, random);
                    Check(game, ++played);
                }
                while (game.Outcome != Outcome.Won && ++tries < 40);
                Assert.Equal((Outcome.Won, teai, side), (game.Outcome, game.Teai, game.PersonSide));
            }
        }
    }

    /// <summary>
    /// Two hundred games against all levels with gauge and clocks:
    /// <c>TEST_ARGS="-class Shogi.Game.Tests.LocalGame.WholeGameTests -explicit only" ./test game</c>.
    /// </summary>
    [Fact(Explicit = true)]
    public void TwoHundredGamesAmongAllLevels()
    {
        using var stage = GameTest.Start();
        var random = new Random(200);
        for (int i = 0; i < 200; i++)
        {
            // The divisors let the settings vary independently: the side changes after 16 games,
            // and handicaps come in only in alternate blocks of 32. Game i = 50 has level 2, side
            // 1, handicap 14 and a time limit of 60.
            SaveData.cpuLevelOriginal = i % 16;
            SaveData.senteTypeOriginal = i / 16 % 2;
            SaveData.TeaiSetting = i / 32 % 2 == 0 ? 0 : i % 18;
            SaveData.CPUTimeLimit = i % 3 * 30;
            var watch = System.Diagnostics.Stopwatch.StartNew();
            var game = stage.Begin();
            Play(stage, game, random);
            Check(game, i + 1);
            TestContext.Current.SendDiagnosticMessage(
                "{0}: level {1}, side {2}, handicap {3}, {4} moves, result {5}, {6:0} s", i + 1, game.cpuLevel, game.PersonSide, game.Teai, game.log.Count, game.Outcome!,
                watch.Elapsed.TotalSeconds);
        }
    }

    private static void Play(Headless stage, GameController game, Random random)
    {
        while (true)
        {
            // The person may move only when it is their turn and no piece or animation is still in
            // motion; a click before that could be lost. The end of the game also stops the wait,
            // as the engine may have made the last move.
            stage.WaitFor(() => game.gameEnd || (game.IsPersonToMove && !game.komaMoving && !game.animating), 90, $"after {game.log.Count} moves");
            if (game.gameEnd) break;
            if (game.log.Count >= LongEnough)
            {
                stage.WaitFor(() => game.CanResign);
                game.Resignation();
                break;
            }
            stage.Play(Choose(game, random));
        }
        // Check reads the result and the stored log straight after this, so the game gets some
        // time to finish what follows its last move.
        stage.Wait(5);
    }

    /// <summary>A mate when there is one, else a capture now and then, else anything.</summary>
    private static GameProgram.Te Choose(GameController game, Random random)
    {
        var moves = game.lastTeBuf.ToArray();
        int side = game.gameProgram.gameSengo;
        foreach (var move in moves)
        {
            // The trial move is made on a clone, and on a copy of the move because Move takes it
            // by reference. The game's own position and the move returned stay as they were.
            var after = game.gameProgram.kyokumen.Clone();
            var made = move;
            after.Move(side, ref made);
            if (after.LegalMoves(1 - side).Length == 0) return move;
        }
        var captures = moves.Where(move => game.Panel(move._to).HasPiece).ToArray();
        // With captures at hand, one is taken about half the time; otherwise the pick is from the
        // whole list, which may still be a capture.
        return captures.Length > 0 && random.Next(2) == 0 ? captures[random.Next(captures.Length)] : moves[random.Next(moves.Length)];
    }

    /// <summary>Replays the record by the rules alone and compares what the game says about its end.</summary>
    private static void Check(GameController game, int played)
    {
        var position = new GameProgram(game.Teai);
        foreach (var move in game.log)
        {
            // The logged move has to be found among the legal ones of the replayed position, and
            // it is the found move that is played.
            Assert.True(position.kyokumen.TryFindLegal(position.gameSengo, move, out var legal));
            position.kyokumen.Move(position.gameSengo, ref legal);
            position.gameSengo = 1 - position.gameSengo;
        }
        // The side was switched after the last move, so gameSengo is now the side that would move
        // next. It is mated when it has no legal move, and then finish must be 0.
        bool mated = position.kyokumen.LegalMoves(position.gameSengo).Length == 0;
        int finish = game.Finished!.Kifu.unique;
        Assert.Equal(mated, finish == 0);
        // For 0 and 1 the loser is the side to move: the mated one, or the one that gave up on its
        // turn.
        if (finish < 2) Assert.Equal(position.gameSengo, game.Verdict?.Loser);
        Assert.Equal(game.Verdict?.Loser is not { } loser ? Outcome.Drawn : loser == game.PersonSide ? Outcome.Lost : Outcome.Won, game.Outcome);
        var log = TaikyokuLogManager.GetKyokumenLogData();
        // The log writes a draw as -1 and other results as the number of the outcome. The newest
        // entry is the last.
        Assert.Equal((played, game.Outcome == Outcome.Drawn ? -1 : (int)game.Outcome!, game.PersonSide), (log.Count, log[^1].result, log[^1].sente));
        Assert.Equal(played, SaveData.CpuCountAll);
        Assert.False(MLayer.Instance.OutOfStep);
    }
}
