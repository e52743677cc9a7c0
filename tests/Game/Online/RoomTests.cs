/*
 * Plays online games from the lobby against scripted players and checks rules, clocks, resuming
 * and the booking of results. Begin takes a found pair to the first turn and Play makes moves for
 * whichever side is to move; Strangers joins both into a rated game of two moves. The tests for
 * leaving then close or restart the app while the hub keeps the game, and look at the saved room
 * id, the pause record, the rate and the battle log. Match and Board read static state, so one
 * process plays old and new sessions in turn.
 */
using Shogi.Game.Account;
using Shogi.Game.Board;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Tests.Account;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Server.Tests;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Tests.Online.Searching;

namespace Shogi.Game.Tests.Online;

/// <summary>From the lobby's buttons to the first moves in each kind of room, and back into a game after a new start. The hub is the real one.</summary>
public class RoomTests : GameTest
{
    /// <summary>
    /// Both properties look up the current objects at each use, so they stay right after a restart.
    /// Board is null while no online game is on the screen.
    /// </summary>
    private static Match Match => OnlineManager.Match!;
    private static OnlineGameController? Board => GameMoveController.Instance as OnlineGameController;

    /// <summary>The move takes 4 s on the hub's clock.</summary>
    [Theory]
    [InlineData("909", "15秒", 0, true, 30, 41)]
    [InlineData("910", "3分", 0, false, 180, 176)]
    [InlineData("625", "20秒", 0, true, 20, 20)]
    [InlineData("910", "5分", 2, true, 300, 296)]
    public void AFriendsRoomHasTheRuleThatItsHostHasChosen(string rule, string time, int teai, bool movesFirst, float start, float afterTheMove)
    {
        // The four rows differ in what a move of 4 s does to the clock: 30 - 4 + 15 = 41 where
        // each move adds time, 180 - 4 = 176 and 300 - 4 = 296 where time only runs down, and 20
        // again where each move has its own time.
        using var game = InLobby();
        var friend = Other();
        game.Tap("online.friend");
        Choose("friend.rule", Localization.GetText(rule));
        Choose("friend.time", time);
        Choose("friend.teai", Localization.GetText(Kyokumen.TeaiNameStringKeyList[teai]));
        if (!movesFirst) game.Tap("30");
        game.Enter("friend.host", "さくらもち");
        game.Tap("friend.create");
        game.UntilWaiting();
        Assert.True(game.Shows("合言葉：さくらもち"));
        game.Meanwhile(() => friend.Visit("さくらもち"));
        game.Until(() => game.Shows("online.wait.found"));
        Begin(game, friend);
        Assert.Equal((teai, teai, movesFirst, start), (Board!.Teai, friend.Game!.Teai, Board.isSente, Match.Clocks.RestHaveTime[0]));
        // A friends' game saves its room id but no pause record, unlike the rated games below.
        Assert.Equal((Match.RoomId, ""), (SaveData.RoomIdSave, SaveData.GamePauseOnline));
        Server.Pass(Define.FirstClockDelay + 4);
        Play(game, friend, "7g7f");
        // Index 0 is the clock of the side that moves first, not of this player: in the second row
        // the friend makes the move.
        Assert.Equal([afterTheMove, start], Match.Clocks.RestHaveTime);

        void Choose(string list, string option)
        {
            if (game.Find<UiDropDown>(list).Caption == option) return;
            game.Tap(list);
            game.Tap(option);
        }
    }

    [Fact]
    public void AGuestPlaysByTheHostsRuleWhoeverComesFirst()
    {
        using var game = InLobby();
        var host = Other();
        game.Tap("online.friend");
        game.Enter("friend.guest", "abcd");
        game.Tap("online.friend.enter");
        game.UntilWaiting();
        // The guest is already waiting when the host brings the rule, so handicap 3 and 60 seconds
        // can only come from the host.
        game.Meanwhile(() => host.Host("abcd", TimeLimitType.OneMoveTime, 60, teai: 3));
        Begin(game, host);
        Assert.Equal((3, false, 60), (Board!.Teai, Board.isSente, Match.Clocks.RestHaveTime[1]));
    }

    [Fact]
    public void InAHandicapRoomTheStrongerGives()
    {
        using var game = InLobby(Member(1100));
        // Both opponents have the same rate and only their rooms differ, so Even, who waits in the
        // other kind of room, must be passed over.
        var (even, other) = (Other("Even", 800), Other("Haru", 800));
        game.Meanwhile(() => Task.WhenAll(even.Join(), other.Join(roomType: 1)));
        game.Tap("online.room.handicap");
        game.Tap("setup.start");
        Begin(game, other);
        Play(game, other, "7g7f", "3c3d");
        Assert.Equal(("角落ち", true, 1), (Localization.GetText(Kyokumen.TeaiNameStringKeyList[Board!.Teai]), Board.isSente, Match.CurrentRoomType));
        Assert.Equal($"11_800_{Board.Teai}", SaveData.GamePauseOnline);
        Assert.False(even.HasOpponent);
    }

    [Fact]
    public void AfterANewStartTheGameGoesOnWithTheHubsMovesAndClocks()
    {
        var (first, other) = Strangers();
        Server.Pass(12);
        using var game = Restart(first);
        game.Until(() => Board?.Phase == MatchPhase.Playing);
        // The moves are compared with the other player's record, and the 28 seconds show that the
        // clock didn't start afresh.
        Assert.Equal((other.Kifu, 28), (KifuUtility.KifuToString(Board!.log), Match.Clocks.RestHaveTime[0]));
        Play(game, other, "2g2f", "8c8d");
        Assert.Equal(0, SaveData.OnlineCountAll);
    }

    /// <summary>Whatever became of the game meanwhile, a second new start adds nothing.</summary>
    [Theory]
    [InlineData("resigned", "5_0")]
    [InlineData("timed out", "5_3")]
    public void AGameThatEndedWhileThePlayerWasAwayIsBookedOnceAsWhatItWas(string end, string entry)
    {
        var (first, other) = Strangers();
        // The time that runs out must be this player's, so if the other side is to move, it moves
        // first.
        if (!Board!.IsMyTurn && end == "timed out") Play(first, other, "2g2f");
        first.Quit();
        OnlineManager.Match!.Close();
        if (end == "resigned") Server.Do(_ => other.Resign());
        else
        {
            Server.Pass(60);
            Server.Do(_ => other.Hear(CommandType.Resign));
        }
        var second = Restart(first);
        second.Until(() => SaveData.OnlineCountAll > 0);
        Assert.Equal(end == "timed out", ResumeSequence.SequenceActive);
        using var third = Restart(second);
        third.Wait(3);
        // The log has ten places, and nine empty ones before the entry prove that one game was
        // booked. The entry is the opponent's rank and the way the game ended.
        Assert.Equal((Scene.Title, 1, $",,,,,,,,,{entry},"), (third.App.Scenes.Active, SaveData.OnlineCountAll, SaveData.OnlineBattleLog));
        Assert.Equal(("", ""), (SaveData.RoomIdSave, SaveData.GamePauseOnline));
    }

    [Theory]
    [InlineData("running", "")]
    [InlineData("resigned", "5_0")]
    [InlineData("timed out", "5_3")]
    public void AGameThatIsOpenWhenItsSaveMovesGoesOnOrIsBookedOnceOnTheNewDevice(string end, string entry)
    {
        var (old, other) = Strangers();
        if (!Board!.IsMyTurn && end == "timed out") Play(old, other, "2g2f");
        _ = TakeoverCustom.InsertData(Transferring.Name, Transferring.Password, UserSaveData.Save().ToJSON());
        old.Settle();
        old.Quit();
        // The upload isn't awaited where it is started, so it has to finish here before the old
        // device is disposed of and its save is fetched.
        GameServer.AwaitRequests();
        old.Dispose();
        Forget();
        if (end == "resigned") Server.Do(_ => other.Resign());
        else if (end == "timed out")
        {
            Server.Pass(60);
            Server.Do(_ => other.Hear(CommandType.Resign));
        }

        // The new device has had a game of its own to which there was no way back.
        var member = Member(1500);
        member.SetText("Room.RoomIdSaveKey.", "a lost room");
        var game = Start(member);
        // The first start has already dropped the lost room, so the game followed below can only
        // come from the received save.
        Assert.Equal("", SaveData.RoomIdSave);
        game.Receive();
        if (end == "running") game.Tap("common.title");
        else game = Restart(game);
        game.Until(() => end == "running" ? Board?.Phase == MatchPhase.Playing : SaveData.OnlineCountAll > 0);
        if (end == "running")
        {
            Play(game, other, other.MoveCount % 2 == 0 ? "2g2f" : "8c8d");
            game.Quit();
            return;
        }
        game = Restart(game);
        game.Wait(3);
        Assert.Equal((1, $",,,,,,,,,{entry},", "", ""), (SaveData.OnlineCountAll, SaveData.OnlineBattleLog, SaveData.RoomIdSave, SaveData.GamePauseOnline));
        game.Dispose();
        Forget();
        // The old device starts once more with its own preferences and must not book the game as
        // well.
        using var again = Start(old.App.Preferences);
        again.Wait(3);
        Assert.Equal((0, ""), (SaveData.OnlineCountAll, SaveData.RoomIdSave));
    }

    [Fact]
    public void AGameThatNeverBeganCostsNothing()
    {
        var first = InLobby();
        var other = Other();
        first.Meanwhile(() => other.Join());
        first.Tap("setup.start");
        // The other player never gets ready, so the match stops at Ready and no game is played
        // that could be lost.
        first.Until(MatchState.Ready);
        using var game = Restart(first);
        game.Until(() => game.Shows("online.nogame"));
        Assert.Equal(("", 0, 250), (SaveData.RoomIdSave, SaveData.OnlineCountAll, SaveData.OnlineRate));
    }

    /// <summary>The server has lost the room that was left, and gives the one before.</summary>
    [Fact]
    public void AnEarlierGameIsNotBookedInThePlaceOfOneThatIsGone()
    {
        var (first, other) = Strangers();
        first.Quit();
        OnlineManager.Match!.Close();
        Server.Do(_ => other.Resign());
        SaveData.SavedRoomId = "a later room";
        using var game = Restart(first);
        game.Until(() => game.Shows("online.nogame"));
        Assert.Equal(("", "", 0, 250), (SaveData.RoomIdSave, SaveData.GamePauseOnline, SaveData.OnlineCountAll, SaveData.OnlineRate));
    }

    /// <summary>
    /// The record holds the opponent's rank, rate and handicap. At equal rates the loss costs 16;
    /// 2000 against 1000 costs 31, and 1000 against 1700 costs 1. The rate stops at 0, and a record
    /// with parts missing still counts as a lost game.
    /// </summary>
    [Theory]
    [InlineData(1500, "25_1500_0", 1484)]
    [InlineData(2000, "15_1000_0", 1969)]
    [InlineData(1000, "26_1700_0", 999)]
    [InlineData(1500, "25_1510_0", 1485)]
    [InlineData(1525, "25_1500_0", 1508)]
    [InlineData(1800, "5_1200_3", 1784)]
    [InlineData(10, "0_10", 0)]
    [InlineData(300, "99", 272)]
    public void ARoomThatTheServerDoesNotKnowIsLostByDisconnection(int rate, string record, int after)
    {
        var profile = Member(rate);
        profile.SetText("Room.RoomIdSaveKey.", "gone");
        profile.SetText("GamePauseOnlineSave", record);
        profile.SetInt("OnlineWinConsectiveSave", 3);
        using var game = Restart(Start(profile));
        game.Wait(1);
        Assert.Equal((after, MyPageData.RateToRankIndex(after), 1, 0), (SaveData.OnlineRate, SaveData.OnlineRank, SaveData.OnlineCountAll, SaveData.OnlineWinConsective));
        Assert.Equal((1, "", ""), (SaveData.OnlineDisconnectCountNow, SaveData.GamePauseOnline, SaveData.RoomIdSave));
    }

    [Theory]
    [InlineData(7, 0)]
    [InlineData(8, 50)]
    [InlineData(9, 100)]
    [InlineData(10, 300)]
    public void TooManyLeftGamesLockForSomeDays(int left, int hours)
    {
        var now = new DateTime(2026, 5, 1, 9, 0, 0);
        DateTimeConverter.Machine = () => now;
        // Assigning adds an entry to the log instead of replacing it, so the loop leaves as many
        // disconnections as the row says.
        for (int i = 0; i < left; i++) SaveData.OnlineBattleLog = "5_3";
        DisconnectWarning.PenaltySet();
        // The lambda reads this variable, so changing it moves the machine's clock. It is set to 1
        // day, 2:03:04 before the lock ends, and two more days then take it past the end.
        now = now.AddHours(hours) - new TimeSpan(1, 2, 3, 4);
        Assert.Equal(hours > 0 ? (true, "01:02:03:04") : (false, "-"), (DisconnectWarning.DisconnectLockJudge(), DisconnectWarning.RestTime));
        now = now.AddDays(2);
        Assert.Equal((false, 0), (DisconnectWarning.DisconnectLockJudge(), SaveData.OnlineDisconnectLock));
    }

    /// <summary>A rated game after two moves.</summary>
    private static (Headless Game, ScriptedPlayer Other) Strangers()
    {
        var game = InLobby();
        var other = Other(rate: 500);
        game.Meanwhile(() => other.Join());
        game.Tap("setup.start");
        Begin(game, other);
        Play(game, other, "7g7f", "3c3d");
        Assert.Equal(("5_500_0", Match.RoomId), (SaveData.GamePauseOnline, SaveData.Store.GetText("Room.RoomIdSaveKey.")));
        return (game, other);
    }

    private static void Begin(Headless game, ScriptedPlayer other)
    {
        game.Meanwhile(other.GetReady);
        game.Until(() => Board?.Phase == MatchPhase.Playing);
        game.Wait(.6);
    }

    /// <summary>
    /// Plays four-character moves such as 7g7f, split into the two squares to tap. It waits until
    /// the hub's game, the other player and the board have all taken the move, as the next one
    /// would otherwise meet an unfinished turn.
    /// </summary>
    private static void Play(Headless game, ScriptedPlayer other, params string[] moves)
    {
        foreach (string move in moves)
        {
            int turn = Match.Game.Moves.Count + 1;
            if (Match.Game.SideToMove != Match.Game.Side) game.Meanwhile(() => other.Move(move));
            else
            {
                game.Tap(move[..2]);
                game.Tap(move[2..]);
            }
            game.Until(() => Match.Game.Moves.Count == turn && other.MoveCount == turn && !Board!.komaMoving);
        }
    }
}
