/*
 * Plays formations out on a board and checks which ids are found, named, counted and kept as the
 * favourite. Sit opens a table where a fake player answers with the moves Waiting picks, and Play
 * feeds it a person's moves; SenkeiRankingTests borrows both. The other tests start a stage and
 * drive a TestGame directly, online ones by handing it the opponent's moves. Settings and counters
 * lie in the static SaveData, so a test writes them before the moves that depend on them.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Game.Tests.LocalGame;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Openings;

public class OpeningWatchTests : GameTest
{
    /// <summary>Its last move completes the gold yagura (201) and the plain one (204) at once.</summary>
    private static readonly string[] Yagura = "77 76,67 66,79 68,68 77,49 58,58 67,69 78,88 79,79 68,59 69,69 79,79 88".Split(',');

    /// <summary>A table at which the computer moves a gold to and fro.</summary>
    internal static Headless Sit(Action<IPreferences>? prepare = null)
    {
        var game = LocalTable.Start(prepare, new FakePlayers { Answer = Waiting });
        // The weaker levels would answer from the book.
        SaveData.cpuLevelOriginal = 8;
        game.Begin();
        game.Wait(2.5);
        return game;
    }

    internal static void Play(Headless game, params string[] moves)
    {
        foreach (string move in moves)
        {
            // "77 76" is cut into the squares 77 and 76. The wait before a move covers the
            // computer's reply, the one after it only the person's own piece, so on return the
            // computer may still have to answer.
            game.WaitFor(() => game.Game().IsPersonToMove && !game.Game().komaMoving);
            game.Move(move[..2], move[3..]);
            game.WaitFor(() => !game.Game().komaMoving);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AgainstTheComputerAllThatAMoveCompletesIsCountedAndNamedIfWanted(bool wanted)
    {
        using var game = Sit();
        SaveData.OfflineSenkeiEffect = wanted;
        Play(game, Yagura);
        Assert.Equal([201, 204], game.Game().senkeiUsedIDList);
        // What is kept for sending and the favourite belong to online play and stay untouched
        // here.
        Assert.Equal(("", 0), (game.Game().senkeiSendData, SaveData.SenkeiIDBest));
        game.Wait(.5);
        Assert.Equal(wanted, game.Shows("金矢倉"));
        // The two names share one banner in turn: 201 is up after .5 seconds, 204 after 2.2.
        game.Wait(1.7);
        Assert.Equal(wanted, game.Shows("矢倉囲い"));

        // The square lies under the banner.
        Play(game, "76 75", "75 74");
        Assert.Equal(KOMAINF.FU, game.Game().Panel(KyokumenUtil.ConvertPos("74")).komaInf);
        game.Wait(2);
        Assert.False(game.Shows("矢倉囲い"));
        Assert.DoesNotContain("sounds/SE_Senkei", game.Sound.Played);
        game.Game().Resignation();
        Assert.Equal((1, 1, 0), (SaveData.GetCpuSenkeiCount(201), SaveData.GetCpuSenkeiCount(204), SaveData.SenkeiCountLoad(201)));
    }

    /// <summary>
    /// Both rooks leave for a ranging file, yet only the first player's 46 is noted, although the
    /// chosen side is 1.
    /// </summary>
    [Fact]
    public void TwoAtOneTableHaveTheFirstPlayersNamedWhicheverSideWasChosenAgainstTheComputer()
    {
        using var stage = Start(KnownPlayer());
        SaveData.senteTypeOriginal = 1;
        using var game = new TestGame();
        game.Tap("28 68");
        game.Tap("82 32");
        Assert.Equal([46], game.senkeiUsedIDList);
    }

    /// <summary>
    /// By the end 201 and 204 have one game each. A favourite 46 with one game is only level and
    /// gives way to 204; with two it stays.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 204)] // a tie goes to the newer
    [InlineData(0, 2, 46)] // the favourite is looked up when there is none
    [InlineData(46, 1, 204)]
    [InlineData(46, 2, 46)]
    public void OnlineAMoveFindsOneWhichIsHeardAndMayBecomeTheFavourite(int favourite, int fourthFileGames, int expected)
    {
        using var stage = Start(KnownPlayer());
        SaveData.SenkeiIDBest = favourite;
        SaveData.SenkeiCountSaveRecord(46, fourthFileGames);
        using var game = new TestGame { Online = new FakeOnline() };
        List<int> named = [];
        game.Openings.Announced += formation => named.Add(formation.Id);
        // Online a move yields one formation, so "17 16" is added to bring out the second. The
        // twelfth own move is ply 23 and the thirteenth ply 25, hence "201_23,204_25,".
        foreach (string move in Yagura.Append("17 16"))
        {
            game.Tap(move);
            Pass();
            game.MoveOnline(game.log.Count == 1 ? new GameProgram.Te("8242HI", 1) : Waiting(game.gameProgram.kyokumen, 1));
            Pass();
        }
        Assert.Equal(("201_23,204_25,", expected), (game.senkeiSendData, SaveData.SenkeiIDBest));
        Assert.Equal([201, 204], named);
        Assert.Equal((1, 0), (SaveData.SenkeiCountLoad(201), SaveData.GetCpuSenkeiCount(201)));
        Assert.Equal(2, stage.Sound.Played.Count(static sound => sound == "sounds/SE_Senkei"));

        void Pass()
        {
            for (int i = 0; i < 8; i++)
            {
                stage.Step();
                game.Step(.1);
            }
        }
    }

    [Fact]
    public void MovesPlayedAgainAfterALostLineAreRememberedButNeitherNamedNorCounted()
    {
        using var stage = Start(KnownPlayer());
        using var game = new TestGame { Online = new FakeOnline(), comebackMoving = true };
        game.Openings.Announced += static formation => Assert.Fail($"{formation.Id} was named again");
        game.MoveOnline(new GameProgram.Te("2868HI", 0));
        for (int i = 0; i < 8; i++) game.Step(.1);
        Assert.Equal(("46_1,", 0), (game.senkeiSendData, SaveData.SenkeiCountLoad(46)));
    }

    /// <summary>
    /// The gold starts on 61, so 6162KI and 6261KI take turns and just one can be legal at a time.
    /// First throws if a line of moves ever blocks both.
    /// </summary>
    private static GameProgram.Te Waiting(Kyokumen position, int side) =>
        position.LegalMoves(side).First(static move => move.ToString() is "6162KI" or "6261KI");
}
