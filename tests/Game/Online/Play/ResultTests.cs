/*
 * Plays games to each kind of end and checks what is shown, saved and stored on the hub. Most
 * tests seat an Opposite, play or resign, let SeeResult wait for the result sheet, and then
 * compare SaveData with rows queried from the server. The profile starts at 1500 points, 30 games
 * and 17 wins against an opponent of 1600 unless a test says otherwise, and the expected figures
 * follow from that. After a restart or a lost line the game on screen is a new object, so
 * table.Game has to be read again.
 */
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Online;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Online.Presentation;

namespace Shogi.Game.Tests.OnlinePlay;

/// <summary>How a game against a person ends, and what follows.</summary>
public class ResultTests : GameTest
{
    /// <summary>
    /// The loser pays what the winner gains: beating 1600 from 1500 brings 20, while losing to it
    /// costs 16 - 4 = 12, hence 1488. The figure after the underscore is 0 in the winner's log and
    /// 1 in the loser's, so the two entries mirror each other.
    /// </summary>
    [Theory]
    [InlineData(Outcome.Won, 1520, 18, 3, "26_0,", "25_1,")]
    [InlineData(Outcome.Lost, 1488, 17, 0, "26_1,", "25_0,")]
    public void AMateIsBookedOnceAsTheHubHasIt(Outcome outcome, int rate, int wins, int streak, string entry, string enemyEntry)
    {
        // A streak of 2 tells the outcomes apart: a win makes it 3, a loss 0.
        using var table = new Opposite(profile: static () => SaveData.OnlineWinConsective = 2).AsStrangers();
        var game = table.Game;
        Shogi.Game.Missions.DailyMissionManager.dailyMissionDtos = [new(1, 0, Wire.DailyMissionDto.MissionType.PlayOnline, 9, 0, 1)];
        table.PlayToMate(outcome);
        table.App.WaitFor(() => game.Presentation.Shown != Step.Board);
        Assert.Equal(1, SaveData.GetDailyMissionProgress(1));
        Assert.Equal((Step.Rank, EndReason.Mate), (game.Presentation.Shown, game.Verdict?.Reason));
        Assert.EndsWith(entry, SaveData.OnlineBattleLog, StringComparison.Ordinal);
        Assert.EndsWith(enemyEntry, game.Enemy.log_battle, StringComparison.Ordinal);
        // The hub's row for the player's own seat has to carry the same outcome as the app.
        Assert.Equal([(int)outcome], Server.Query<int>("select result from online_records where play_id = @PlayId and play_order = @PersonSide", new { game.Books!.PlayId, game.PersonSide }));

        // The figures are read after a new start to show that booking neither got lost nor ran a
        // second time. The variable game still holds the finished game, whose log gives the
        // expected number of moves.
        table.Restart();
        table.App.Wait(1);
        Assert.Equal((Scene.Title, rate, 31, wins, streak, game.log.Count),
            (table.App.App.Scenes.Active, SaveData.OnlineRate, SaveData.OnlineCountAll, SaveData.OnlineCountWin, SaveData.OnlineWinConsective, SaveData.OnlineTotleTe));
    }

    /// <summary>
    /// The first report of a lost line decides the game, and whatever is reported later must not
    /// turn or repeat it.
    /// </summary>
    [Fact]
    public void TheGameOfAnOpponentWhoseLineIsGoneIsWonOnce()
    {
        // The disconnect writes this text to the error log, which has to be announced beforehand.
        ExpectErrors("切断: True");
        using var table = new Opposite().AsStrangers();
        table.PlayUpTo(2);
        var game = table.Game;
        game.NetworkDisconnect(win: true);
        // This contradicts the call before it while the end is still under way; the one after
        // gameEnd does so once the game is over.
        game.NetworkDisconnect(win: false);
        table.Until(() => game.gameEnd);
        game.NetworkDisconnect(win: false);
        // A match that is closed stays closed, even when asked to connect again.
        game.Match.ForceReconnect("no network");
        Assert.Equal(MatchState.Closed, game.Match.State);
        table.App.WaitFor(() => table.App.Texts().Any(static text => text.EndsWith("あおいの勝ち（接続切れ）", StringComparison.Ordinal)));
        table.SeeResult();
        Assert.Equal((1520, 31, Rematch.Stand.Gone), (SaveData.OnlineRate, SaveData.OnlineCountAll, game.Rematch.State));
        Assert.EndsWith("26_0,", SaveData.OnlineBattleLog, StringComparison.Ordinal);
        // One more report after the booking finds nothing to book and leaves no match behind.
        OnlineManager.DisconnectResult(win: true);
        Assert.Null(OnlineManager.Match);
    }

    [Fact]
    public void AMateThatTheAppDidNotLiveToBookIsBookedAtTheNextStart()
    {
        using var table = new Opposite().AsStrangers();
        table.PlayToMate(Outcome.Won);
        // This is the precondition of the test: the mating move has been made, but the app has not
        // booked the game when it is restarted.
        Assert.Null(table.Game.Books);
        table.Restart();
        // The new start leads back into the finished game, and its result is booked from there.
        table.Until(() => OnlineManager.IsMatching);
        table.App.WaitForScene(Scene.OnlineGame);
        table.SeeResult();
        table.Until(() => table.App.Shows("Haruさんは退室しました"));
        Assert.Equal((1520, 31), (SaveData.OnlineRate, SaveData.OnlineCountAll));
    }

    /// <summary>
    /// The player's line closes, the opponent resigns unseen, and the player gives up the way back.
    /// The booking is then left to the next search.
    /// </summary>
    [Fact]
    public void WhoGivesUpWaitingForTheWayBackStillHasTheGameBookedByTheNextSearch()
    {
        using var table = new Opposite().AsStrangers();
        table.Game.Match.Close();
        table.Let(table.Enemy.Resign);
        // With no time to wait out, the cancel button can be clicked straight after the search
        // starts, before a frame has passed.
        ServerSave.OnlineMatchingForceEscapeTime = 0;
        OnlineManager.FindInternetMatch();
        // The button is sought in the persistent tree, which is not part of a scene. Single makes
        // the test fail if there is no such button or more than one.
        table.App.App.Persistent.Tree().OfType<UiButton>().Single(static button => button.Text.ToString() == Localization.GetText("common.cancel")).Click();
        table.App.WaitForScene(Scene.Title);
        table.App.Settle();
        // Still 30 games: giving up the way back has booked nothing.
        Assert.Equal((null, 30), (OnlineManager.Match, SaveData.OnlineCountAll));

        // This search does not find a new opponent but returns to the old game, which ended by
        // resignation after 0 moves.
        OnlineManager.FindInternetMatch();
        table.Until(() => OnlineManager.IsMatching);
        table.App.WaitForScene(Scene.OnlineGame);
        table.Until(() => table.Game.gameEnd);
        table.SeeResult();
        Assert.True(table.App.Shows("0手まで、あおいの勝ち（投了）"));
        Assert.Equal((1520, 31), (SaveData.OnlineRate, SaveData.OnlineCountAll));
    }

    /// <summary>
    /// The way back after a restart must not widen the range of ranks that the player chose for the
    /// search.
    /// </summary>
    [Fact]
    public void WhoChoseTheRanksOfOpponentsKeepsToThemAfterAGameThatWasCutOff()
    {
        using var table = new Opposite(profile: static () => (SaveData.MatchingRankMin, SaveData.MatchingRankMax) = (20, 28)).AsStrangers();
        table.Restart();
        table.Until(() => OnlineManager.IsMatching);
        table.App.WaitForScene(Scene.OnlineGame);
        table.EnemyResigns();
        table.SeeResult();
        // Of rank 9.
        var other = Searching.Other(rate: 700);
        // A stranger outside the range from 20 to 28 is already waiting when the player searches
        // again, so a forgotten range would seat the two together.
        table.Let(() => other.Join());
        table.App.Tap("match.another");
        // Waiting for either state lets a wrong match fail at the comparison below and not as a
        // timeout.
        table.Until(() => OnlineManager.IsWaiting || OnlineManager.IsMatching);
        Assert.Equal((MatchState.Waiting, (20, 28)), (OnlineManager.Match!.State, Matching.MatchingRankRange));
    }

    [Fact]
    public void TheWeekGainsWhatTheRatingGains()
    {
        using var table = new Opposite(rate: 1600, enemyRate: 1513).AsStrangers();
        table.EnemyResigns();
        table.Until(() => table.Game.Books is not null);
        // 1600 over 1513 gains 16 - 4 = 12. Single also demands that the week holds just one
        // online entry.
        Assert.Equal((1612, 12), (SaveData.OnlineRate, WeeklyData.Read(SaveData.GetWeeklyReportData(1))!.Online.Single().Gain));
    }

    [Fact]
    public void AGameWithAFriendAddsToNoFiguresButItsOpeningsAreNamedAndHeard()
    {
        using var table = new Opposite().AsFriends(movesFirst: true);
        List<int> named = [];
        table.Game.Openings.Announced += opening => named.Add(opening.Id);
        // The player moves first, so these twenty seconds are the player's own thinking time. They
        // would show in OnlineTotleThinkTime if the game counted.
        table.App.Wait(20);
        // The player's 2h6h moves the rook, which is why the counts for KOMAINF.HI and for the
        // rook's files are checked below.
        table.Play("7g7f", "6a7b", "2h6h", "1c1d", "8h3c+", "2b3c");
        table.EnemyResigns();
        // The opening is announced once, though more moves follow it.
        Assert.Equal([46], named);
        Assert.Contains("sounds/SE_Senkei", table.App.Sound.Played);
        Assert.Equal((0f, 0, 0, 0), (SaveData.OnlineTotleThinkTime, SaveData.OnlineTotleKomaUseCount, SaveData.SenkeiCountLoad(46), SaveData.SenkeiIDBest));
        Assert.Equal((0, 0), (SaveData.OnlineKomaUseCountLoad((int)KOMAINF.HI), Enum.GetValues<SaveData.HishaSuziType>().Sum(SaveData.OnlineHishaSuziLoad)));
    }

    /// <summary>
    /// The first mover is the one who checks in both rows. The flag only decides whether that is
    /// the player or the opponent.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoChecksForEverLosesHereAsOnTheHub(bool checks)
    {
        using var table = new Opposite().AsFriends(movesFirst: checks);
        // These moves bring a promoted bishop to 2b and the king back to 5a. 4c4d clears 4c,
        // through which the bishop on 3d will check the king on 5b.
        table.Play("7g7f", "3c3d", "8h2b+", "5a4b", "2b2a", "4b5a", "2a2b", "4c4d");
        // The first string is played once and the other four in turn: moves 0 to 5 take the
        // indexes 0, 1, 2, 3, 4, 1. Each move of the bishop to 3c or 3d is a check.
        for (int move = 0; !table.Game.gameEnd; move++) table.Play(((string[])["2b3c", "5a5b", "3c3d", "5b5a", "3d3c"])[move == 0 ? 0 : 1 + (move - 1) % 4]);
        // The verdict names the losing side, 0, whoever sits there. The rows below say the same by
        // seat: 1 for the loser, 0 for the winner.
        Assert.Equal((new Verdict(EndReason.PerpetualCheck, 0), checks ? Outcome.Lost : Outcome.Won), (table.Game.Verdict, table.Game.Books!.Outcome));
        Assert.Equal([1, 0], Server.Query<int>("select result from online_records order by play_order"));
    }

    /// <summary>
    /// Plays on to the move limit with harmless moves, breaking the line shortly before the end to
    /// see that the openings survive the way back.
    /// </summary>
    [Fact]
    public void TheMoveLimitIsADrawWithTheOpeningsOfBeforeALostLineAndCanBeShared()
    {
        using var table = new Opposite().AsStrangers();
        // A fixed seed makes the moves the same in each run. The test keeps a position of its own
        // in program, from which it picks moves for both sides.
        var (dice, program) = (new Random(1), new GameProgram());
        int[] known = [];
        for (int turn = 1; turn <= GameProgram.MoveLimit + 1; turn++)
        {
            // The openings are noted before the line is cut, because the way back builds a new
            // game whose list has to start with the same ones.
            if (turn == GameProgram.MoveLimit)
            {
                var before = table.Game;
                known = [.. before.senkeiUsedIDList];
                before.Match.ForceReconnect("check");
                table.Until(() => table.Game != before && table.Game.Phase == MatchPhase.Playing);
            }
            // The game is fetched anew on each turn since it changes after the lost line. Turn 1
            // gives side 0 and turn 2 side 1.
            var (game, side) = (table.Game, (turn + 1) % 2);
            // The first mover's rook goes to 6h to produce an opening; after these two moves the
            // dice decide.
            var te = turn <= 2 ? SfenUtil.SfenTe(program.kyokumen, side == 0 ? "2h6h" : "1c1d", side) : Harmless(program.kyokumen, side, dice);
            // The switch belongs to the game object, so it is set again each turn and also holds
            // for the game after the way back.
            game.moveAnimation = false;
            if (side == game.PersonSide) game.Move(te);
            else table.Let(() => table.Enemy.Move(te));
            // All three must have the move before the next one: the opponent, the board's log and
            // the match.
            table.Until(() => table.Enemy.MoveCount == turn && game.log.Count == turn && game.Match.Game.Moves.Count == turn);
            // Without this the test's own position would fall behind and offer moves that are not
            // legal on the board.
            program.kyokumen.Move(side, ref te);
        }
        table.SeeResult();
        table.App.Settle();
        Assert.Equal((EndReason.MoveLimit, 1500, 31), (table.Game.Verdict?.Reason, SaveData.OnlineRate, SaveData.OnlineCountAll));
        Assert.Equal([2, 2], Server.Query<int>("select result from online_records"));
        // The opening counts once, although the game was built a second time after the lost line.
        Assert.Equal(1, SaveData.SenkeiCountLoad(known[0]));
        Assert.Equal(known, table.Game.senkeiUsedIDList.Take(known.Length));
        // Only the first mover reports the openings, and the check's dice always give the same sides.
        Assert.True(table.Game.isSente);
        string report = Assert.Single(Server.Query<string>("select report from opening_games where report is not null"));
        Assert.Contains("\"ibifuri\":1,\"ibifuri_enemy\":0", report, StringComparison.Ordinal);
        table.App.Tap("play.share");
        Assert.True(table.App.Shows("share.post"));

        // The second player's rook stays at home.
        static GameProgram.Te Harmless(Kyokumen position, int side, Random dice) => position.LegalMoves(side).OrderBy(_ => dice.Next()).First(te =>
        {
            if (te.koma is KOMAINF.EHI or KOMAINF.ERY) return false;
            var after = position.Clone();
            after.Move(side, ref te);
            return te.capure == default && after.CountMoves(1 - side) > 8;
        });
    }

    /// <summary>
    /// The scripted player is given nothing to say here, so the words that appear do not come from
    /// it. They must stay away for 9.5 seconds and come within the next 6.
    /// </summary>
    [Fact]
    public void TheServerMayHaveASilentStrangerSayGoodbye()
    {
        Server.Setting(34, "int2", 100);
        using var table = new Opposite().AsStrangers();
        table.Resign();
        table.App.Wait(9.5);
        Assert.False(table.App.Shows("said.enemy"));
        table.App.WaitFor(() => table.App.Shows("said.enemy"), 6);
    }

    [Fact]
    public void RepetitionIsADrawThatOnlyEndsTheStreak()
    {
        using var table = new Opposite(profile: static () => SaveData.OnlineWinConsective = 2).AsStrangers();
        // Both kings step forward and back, so the starting position returns every four moves
        // until the game ends itself.
        for (int move = 0; !table.Game.gameEnd; move++) table.Play(((string[])["5i5h", "5a5b", "5h5i", "5b5a"])[move % 4]);
        Assert.Equal((Step.Cover, EndReason.Repetition), (table.Game.Presentation.Shown, table.Game.Verdict?.Reason));
        // The rating stays and the game counts, but the streak of 2 falls to 0.
        Assert.Equal((1500, 0, 31), (SaveData.OnlineRate, SaveData.OnlineWinConsective, SaveData.OnlineCountAll));
        // The last of them ended the game.
        Assert.Equal(table.Game.log.Where((_, turn) => turn % 2 == table.Game.PersonSide).Count(), SaveData.OnlineKomaUseCountLoad((int)KOMAINF.OU));
        // Both seats have a 2, the result of a draw.
        Assert.Equal([2, 2], Server.Query<int>("select result from online_records"));
    }

    [Fact]
    public void BelowTheLowestRankNobodyIsToldThatItIsNear()
    {
        // An even win brings 16, so 214 becomes 230, still below 250.
        using var table = new Opposite(214, 214, static () => SaveData.OnlineCountWin = 20).AsStrangers();
        table.Play("7g7f");
        table.EnemyResigns();
        table.App.Wait(4.4);
        // Guards the test's own premise: the rating must lie close enough under 250 for a note to
        // be due, or the null below would prove nothing.
        Assert.InRange(SaveData.OnlineRate, 250 - ServerSave.RankUpBalloonPoint, 249);
        Assert.Null(table.Game.Presentation.NearRank);
    }

    /// <summary>
    /// Follows one table through a win, a rematch that the opponent asks for, and a rematch that
    /// the opponent walks away from.
    /// </summary>
    [Fact]
    public void AResignationIsPresentedInStepsAndARematchIsANewGame()
    {
        using var table = new Opposite(1560, 1560, static () => SaveData.OnlineCountWin = 0).AsStrangers();
        var (app, first) = (table.App, table.Game);
        table.Play("7g7f");
        table.EnemyResigns();
        // The cover is still up after 3.9 seconds, and half a second later the rank has taken its
        // place.
        app.Wait(3.9);
        Assert.Equal(Step.Cover, first.Presentation.Shown);
        app.Wait(.5);
        Assert.Equal(Step.Rank, first.Presentation.Shown);
        app.Press(Key.Enter);
        app.Wait(.6);
        Assert.True(app.Shows("match.firstwin") && app.Shows("二段まで あと少し！") && !app.Shows("play.share"));
        app.Press(Key.Escape);
        app.Tap("play.result");

        // The opponent asks first here, so the player's tap accepts and the new game can begin at
        // once.
        table.Let(table.Enemy.AskRematch);
        table.Until(() => app.Shows("Haruさんが再戦を希望しています"));
        app.Wait(.5);
        app.Tap("match.again");
        table.Begin();
        Assert.Empty(table.Game.log);
        table.Resign();
        table.SeeResult();
        // The win makes it 1576 against 1544. The loss then costs 16 + 32 / 25, rounded down to
        // 17, which leaves 1559.
        Assert.Equal((1559, 32), (SaveData.OnlineRate, SaveData.OnlineCountAll));
        // The rematch has a play id of its own, which sorts after the first one.
        Assert.Equal([first.Books!.PlayId, table.Game.Books!.PlayId], Server.Query<string>("select distinct play_id from online_records order by play_id"));

        app.Tap("match.again");
        table.Until(() => app.Shows("match.asked"));
        // The boxes are noted before the opponent leaves. Other buttons vanish then, and these two
        // must not slip under the pointer.
        SKRect?[] places = Places();
        table.Let(table.Enemy.Leave);
        table.Until(() => app.Shows("Haruさんは退室しました"));
        app.Wait(.3);
        Assert.Equal(places, Places());
        Assert.False(app.Shows("match.again") || app.Shows("greeting.1") || app.Shows("play.review"));
        app.Tap("match.another");
        table.Until(() => OnlineManager.IsWaiting);

        SKRect?[] Places() => [.. new[] { "match.another", "common.title" }.Select(what => app.Look(what)?.Box)];
    }

    [Fact]
    public void AmongFriendsNothingIsAtStakeAndTheGameCanBeReviewed()
    {
        using var table = new Opposite().AsFriends(movesFirst: false);
        // The player sits on side 1, so the helper adds a move to bring the player on turn: 6 + (6
        // + 1) % 2 = 7.
        table.PlayUpTo(6);
        table.Resign();
        table.App.Tap("common.next");
        table.App.Wait(.6);
        Assert.Equal((Step.Sheet, 1500, 30), (table.Game.Presentation.Shown, SaveData.OnlineRate, SaveData.OnlineCountAll));
        Assert.True(table.App.Shows("play.share") && !table.App.Shows("match.another"));
        table.App.Tap("play.review");
        table.App.WaitForScene(Scene.KansouGame);
        Assert.True(table.App.Shows("Haru"));
        // Opening the review also leaves the room, and the opponent hears of it.
        table.Until(() => table.Enemy.OpponentHasLeft);
    }

    /// <summary>
    /// The player has side 1, so both counts are odd already and are played as given. Five moves
    /// are too few for the tags, seven are enough.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    public void AGameOfSomeLengthIsOpenedForTagsFromThePlayersSide(int moves)
    {
        using var table = new Opposite().AsFriends(movesFirst: false);
        table.PlayUpTo(moves);
        table.Resign();
        table.App.Tap("common.next");
        table.App.Wait(.6);
        Assert.Equal(moves > 5, table.App.Shows("tag.result"));
        if (moves <= 5) return;
        table.App.Tap("tag.result");
        table.App.WaitForScene(Scene.OnlineKansouGame);
        var review = table.App.Find<Shogi.Game.Records.OnlineKansouGameScreen>().Game;
        // The review must end at the last move played and look from the second player's side.
        Assert.Equal((moves, 1), (review.Record!.Last, review.PersonSide));
        table.Until(() => table.Enemy.OpponentHasLeft);
        table.App.Tap("back");
        table.App.WaitForScene(Scene.Title);
    }

    /// <summary>
    /// Two moves are played in both rows. With a least of 2 the loser gets 3 sakin, with a least of
    /// 3 nothing, and the dialog names the least in its text.
    /// </summary>
    [Theory]
    [InlineData(2, 3, "929")]
    [InlineData(3, 0, "1263")]
    public void AHandicapRoomRewardsTheLoserTooWhenTheGameWasLongEnough(int least, int sakin, string text)
    {
        Server.Setting(33, "int2", least);
        using var table = new Opposite(1000, 1200, static () => SaveData.HaveBattleCards = "1").AsStrangers(roomType: 1, introduced: false);
        Assert.True(table.App.Shows("653"));
        table.App.Wait(3);
        // Read only after the game has begun, so that the difference holds just what its end
        // brings.
        int before = SaveData.Sakin;
        table.Play("7g7f", "3c3d");
        table.Resign();
        table.SeeResult();
        // The handicap game costs the full 16, hence 984. Without a handicap a loss to 1200 would
        // cost 16 - 200 / 25 = 8.
        Assert.Equal((984, before + sakin), (SaveData.OnlineRate, SaveData.Sakin));
        Assert.True(table.App.Shows(Localization.GetText(text, least)));
        table.App.Tap("common.close");
        table.App.WaitFor(() => table.App.Shows("frames.got"));
    }

    [Fact]
    public void TheOpponentIsRatedAndReportedOnce()
    {
        using var table = new Opposite().AsStrangers();
        var app = table.App;
        table.Resign();
        table.SeeResult();
        app.Tap("match.bad");
        app.Settle();
        // One row is stored, and the buttons for rating are gone, so a second rating cannot be
        // given.
        Assert.Equal([1], Server.Query<int>("select count(*) from opponent_ratings"));
        Assert.False(app.Shows("match.good"));

        app.Tap("match.report");
        app.Tap("report.text");
        app.Type(new string('あ', 1001));
        var send = app.Find<UiButton>("report.send");
        app.Tap("report.reasons");
        app.Tap("report.stalling");
        // A reason is chosen by now, so only the one character too many keeps the button disabled.
        Assert.True(app.Shows("1001/1000") && !send.Enabled);
        app.Wait(.5);
        app.Tap("report.text");
        app.Press(Key.Backspace);
        // Twice, before any answer can come.
        send.Click();
        send.Click();
        app.Wait(2.2);
        // Two clicks leave a single report, and its text has the 1000 characters that remain after
        // the backspace.
        Assert.Equal([$"3 Haru {table.Game.Books!.PlayId} {new string('あ', 1000)}"], Server.History("InsertReportNGUser", "type_id", "name_enemy", "play_id", "freedom_description"));
        Assert.True(app.Shows("match.again") && !app.Shows("match.report"));
    }

    /// <summary>
    /// Needs no game: the dialog is opened by itself with a name and a room.
    /// </summary>
    [Fact]
    public void AReportThatFailedCanBeSentAgain()
    {
        using var app = Start(KnownPlayer());
        new ReportNGUserDialog("Haru", "room_1").OpenOnce();
        app.Wait(.3);
        // Sending is closed until a reason has been chosen.
        Assert.False(app.Find<UiButton>("report.send").Enabled);
        app.Tap("report.reasons");
        app.Tap("report.name");
        Server.Away = true;
        app.Tap("report.send");
        app.WaitFor(() => app.Shows("report.failed"));
        Server.Away = false;
        // The same dialog sends again without a new choice of reason, so a failure must keep what
        // was entered.
        app.Tap("report.send");
        app.WaitFor(() => app.Shows("report.sent"));
    }

    [Fact]
    public void AMachineThatSleepsOverTheResultLeavesTheRoomButNoReward()
    {
        using var table = new Opposite(profile: static () => SaveData.HaveBattleCards = "1").AsStrangers();
        table.Resign();
        // The pause comes before the result has been seen. The frames that pass meanwhile let the
        // opponent learn that the player has left.
        table.App.App.Pause();
        table.Until(() => table.Enemy.OpponentHasLeft);
        table.App.App.Resume();
        table.SeeResult();
        Assert.True(table.App.Shows("frames.got"));
        table.App.Tap("common.close");
        table.App.Wait(1);
        // The room has been left, so no rematch is offered, though the reward was still shown.
        Assert.False(table.App.Shows("match.again"));

        // A second sleep, now with the result already seen, leads to the title.
        table.App.App.Pause();
        table.App.App.Resume();
        table.App.WaitForScene(Scene.Title);
    }
}
