/*
 * Checks the review of online games and of the tags on them, through the screens and against the
 * check's server. A test starts a stage, makes a TaggedGame, puts tags on the server and opens the
 * review or a list before it taps buttons by name. The outcome is read from the review's turn and
 * record, from what the stage shows and from the server's rows. A shown tag puts its line in the
 * place of the game's later moves, so Record.Last tells the two apart: 30 for the usual game, 5
 * for three moves at turn 2.
 */
using Shogi.Game.Board;
using Shogi.Game.Records;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Records;

public class OnlineReviewTests : GameTest
{
    /// <summary>
    /// The side is the one at the bottom when play starts: the order, changed to the other by a
    /// flip. In the last row the player sat second, flips the board and so takes side 0.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(0, true, 1)]
    [InlineData(1, false, 1)]
    [InlineData(1, true, 0)]
    public void AgainstTheComputerThePlayerTakesTheSideAtTheBottom(int order, bool flip, int side)
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage, order);
        game.Open(7);
        Assert.Equal((order == 1, true, true), (game.Review.IsTurned, stage.Shows("Haru"), stage.Shows("1級")));
        if (flip) game.Tap("flip");
        game.Tap("replay.restart", "setup.start");
        Assert.Equal((PlayerType.Player, PlayerType.Cpu15, true), (game.Review.playerTypes[side], game.Review.playerTypes[1 - side], game.Review.IsNear(side)));
        stage.WaitFor(() => game.Review.CanResign);
        // Seven moves are played, so side 1 is to move. A player on side 1 can act at once at turn
        // 7; on side 0 the computer moves first and the player's turn comes at 8.
        Assert.Equal((8 - side, true, false), (game.Review.gameTurn, stage.Shows("board.hint"), stage.Shows("Haru")));

        game.Tap("board.resign", "play.resign.yes");
        stage.WaitFor(() => stage.Shows("play.save"));
        Assert.Equal(KifuSaveResult.Saved, game.Review.UserKifuConfirmButton("on"));
        // The slot holds the side and the level of the game that went on, not those of the online
        // game.
        Assert.Equal((side, 15), (KifuLocalUserDataManager.KifuLoad(1)!.order, KifuLocalUserDataManager.KifuLoad(1)!.level));
        game.Tap("review.return");
        // The way back restores the turn and all 30 moves but keeps the board as it was turned. No
        // use of the review is noted for an online game.
        Assert.Equal((7, 30, true, ""), (game.Review.gameTurn, game.Review.Record!.Last, game.Review.IsNear(side), SaveData.UseKansouData));
    }

    [Fact]
    public void TheGameIsSavedAsOneBetweenPersonsWithItsSideItsHandicapAndItsOwnMoves()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage, side: 1, "5948OU3334FU", teai: 3);
        game.Tag(game.Haru, 1, "8384FU4838OU");
        game.Open();
        // The tag's line takes the place of the moves after turn 1 until it is closed, and the
        // flip changes only the view. Neither may reach the slot, so both come before the save.
        game.Tap("tag.show", "common.close", "flip", "review.save");
        stage.Type("kept");
        game.Tap("record.save.ok");
        var saved = KifuLocalUserDataManager.KifuLoad(1)!;
        // Level -1 marks a game between persons. The moves are the game's two and not the tag's
        // 8384FU4838OU.
        Assert.Equal((-1, 1, 3, "5948OU3334FU"), (saved.level, saved.order, saved.teai, TaikyokuLogManager.KifuToString(saved.kifu)));
        game.Tap("tag.show", "common.close");
        // Showing and closing a tag loads moves anew, which must not make a saved game count as
        // unsaved.
        Assert.False(stage.Find<UiButton>("review.save").Enabled);
    }

    [Fact]
    public void AnOwnGameThatIsSeenFromTheOpponentsSideIsSavedFromTheOwn()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage, side: 0, Shogi.Server.Tests.TestRecords.FourthFile);
        stage.OpenOwnGames();
        game.Tap("browser.opponent", "browser.replay", "review.save");
        stage.Type("won");
        game.Tap("record.save.ok");
        var saved = KifuLocalUserData.FromJson(SaveData.UserKifuLoad(1))!;
        // The view is side 1, yet the order is 0 and the result 0, a win for the user: both are
        // told from the user's own side whatever the list had chosen.
        Assert.Equal((1, 0, 0, 46), (game.Review.PersonSide, saved.order, saved.result, saved.senkeiUsedIDList!.FirstOrDefault()));
    }

    [Fact]
    public void AGameBetweenOthersKeepsTheirNames()
    {
        using var stage = Start(KnownPlayer());
        (SaveData.UserName, GameMoveController.UsualPlayers) = ("あおい", new FakePlayers());
        // Both players get new ids, so neither of them is the user, whose name is あおい.
        string played = OnlineGames.Keep(OnlineGames.Other("Taro"), OnlineGames.Other("Haru"));
        GameFetch.OfSide(stage.App.Persistent, played, 0, 1, static row => OnlineKansouGameController.Open(row));
        stage.Arrive(Scene.OnlineKansouGame);
        stage.Find<OnlineKansouGameScreen>().Game.UserKifuConfirmButton("seen");
        KifuExport.OfLocal(KifuLocalUserDataManager.KifuLoad(1)!).ClipBoardCsaExport();
        // CSA names the first player after N+ and the second after N-, so this also proves that
        // the names are not exchanged.
        Assert.StartsWith("V2.2\r\nN+Taro\r\nN-Haru\r\n", stage.Clipboard);
        KifuPlaySetUpManager.KifuPlayGo(1);
        stage.WaitForScene(Scene.KifuPlay);
        // The slot is replayed without the server, so the names must come from the slot itself.
        Assert.Equal((true, true, false), (stage.Shows("Taro"), stage.Shows("Haru"), stage.Shows("あおい")));
    }

    [Fact]
    public void AGameWithoutMovesTakesATagButNoSlot()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage, kifu: "");
        game.Open();
        Assert.False(stage.Find<UiButton>("review.save").Enabled);
        // Squares are named by file and rank letter: 7g to 7f is 7776FU, played from turn 0 of the
        // empty game.
        game.Tap("tag.write", "7g", "7f", "tag.save");
        Assert.Equal(["7776FU"], Server.Query<string>("select line from tags"));
    }

    [Fact]
    public void NoLineGoesOnBeyondTheMoveLimit()
    {
        using var stage = Start(KnownPlayer());
        // Four king moves lead back to the same position, so the repeats fill the limit and 7776FU
        // goes one move beyond it.
        var game = new TaggedGame(stage, kifu: string.Concat(Enumerable.Repeat("5958OU5152OU5859OU5251OU", Rules.GameProgram.MoveLimit / 4)) + "7776FU");
        game.Tag(game.Haru, 1001, "3334FU");
        game.Open(1001);
        game.Tap("tag.show");
        Assert.True(stage.Shows("tag.damaged"));
        game.Tap("tag.write", "3c", "3d");
        // 3c to 3d would be the right side's legal move here; only the limit keeps it out of the
        // draft.
        Assert.Empty(game.Review.Draft!.TagProcessTe);
    }

    [Fact]
    public void AChosenTagIsShownLikedOnceAndClosedToWhereTheGameWas()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        int[] ids = [game.Tag(game.Me, 0), game.Tag(game.Haru, 1), game.Tag(game.Haru, 2, TaggedGame.Exchange, "<b>{0}%s</b>")];
        // Entries end with an underscore and count as whole numbers. With the ids 1, 2 and 3 this
        // is 13_2_, which hides tag 2 but not tag 3, though its digit occurs in 13.
        SaveData.OnlineTagNGLog = $"1{ids[2]}_{ids[1]}_";
        game.Open(20);
        // A tag is listed by the move that follows its turn: turn 0 as the first move, turn 2 as
        // the third. The hidden tag at turn 1 is missing, and only the other player's tag is new.
        Assert.Equal(["1手目", "3手目 New"], stage.Find<DropDown>().Options.Select(static option => option.ToString()));
        game.Tap("tag.list", "Option.1", "tag.show");
        // Two moves of the game and three of the line make 5. The comment appears letter for
        // letter, so neither markup nor placeholders in it are carried out.
        Assert.Equal((2, 5, true), (game.Review.gameTurn, game.Review.Record!.Last, stage.Shows("<b>{0}%s</b>")));
        Assert.Equal([true, true, false, false], Offered());
        game.Tap("tag.like");
        Assert.Equal([false, true, false, false], Offered());
        stage.Press(Key.End);
        stage.Press(Key.Escape);
        stage.Wait(.1);
        // End moves within the line only. Escape closes the tag and finds turn 20 again, and the
        // caption has lost its New.
        Assert.Equal((20, 30, "3手目"), (game.Review.gameTurn, game.Review.Record!.Last, stage.Find<DropDown>().Caption));
        Assert.Equal([0, 0, 1], Server.Query<int>("select like_count from tags order by id"));
        Assert.Equal([$"{ids[2]}"], Server.History("InsertTagHistory", "tag_id"));
        game.Tap("tag.list", "Option.0", "tag.show");
        // On an own tag the offer is the reverse: it can be changed and deleted, but neither liked
        // nor reported.
        Assert.Equal([false, false, true, true], Offered());

        // Reads the four buttons anew at each call, in the order like, report, change, delete.
        bool[] Offered() => [.. ((string[])["tag.like", "tag.report", "tag.change", "tag.delete"]).Select(name => stage.Find<UiButton>(name).Enabled)];
    }

    [Fact]
    public void ALineHasNineMovesAtMostCostsNothingToTakeBackAndOutlivesAFailedSave()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        game.Open(1);
        game.Tap("tag.write");
        // A draft without moves cannot be saved.
        Assert.False(stage.Find<UiButton>("tag.save").Enabled);
        game.Tap("3c", "3d");
        // One move from the taps, three from Exchange and five more fill the line to nine.
        game.Play(TaggedGame.Exchange + "6152KI4534KA0065KA2726FU6547UM");
        Assert.Equal(["△3四歩", "▲2二角成", "△同銀", "▲4五角打"], game.Review.Draft!.TagProcessTe.Take(4).Select(static move => move.Notation));
        // This tenth move is legal but not taken. The undo that follows therefore removes the
        // ninth and leaves 8; had the tenth gone in, 9 would be left.
        game.Tap("2f", "2e");
        game.Tap("tag.undo");
        // Taking back in a draft does not touch the day's count of take-backs.
        Assert.Equal((8, 0), (game.Review.Draft.TagProcessTe.Count, SaveData.TodayNormalMattaCount));
        game.Tap("1c", "1d");
        game.Tap("tag.comment");
        stage.Type(new string('あ', 1000));
        Assert.True(stage.Shows(Localization.GetText("tag.comment.long", 200)));

        // Declining to quit keeps the draft, and so does the save that fails while the server is
        // away; the second tap sends the same line.
        game.Tap("back", "tag.quit.no");
        Server.Away = true;
        game.Tap("tag.save");
        Server.Away = false;
        game.Tap("tag.save");
        Assert.True(stage.Shows("tag.saved"));
        stage.Wait(2);
        // One row proves that the failed save left nothing behind. 1314FU stands in the place of
        // the ninth move, and of the 1000 letters typed 200 are kept.
        Assert.Equal([$"1 3334FU{TaggedGame.Exchange}6152KI4534KA0065KA2726FU1314FU 200"], Server.Query<string>("select turn || ' ' || line || ' ' || length(comment) from tags"));
        // After the save the whole game is back at the tag's turn, with the new tag chosen in the
        // list.
        Assert.Equal((1, 30, "2手目"), (game.Review.gameTurn, game.Review.Record!.Last, stage.Find<DropDown>().Caption));
    }

    /// <summary>
    /// The first row ends with mate by a dropped gold. In the second, move 13 brings the position
    /// after moves 1, 5 and 9 back for the fourth time.
    /// </summary>
    [Theory]
    [InlineData("7776FU6172KI8833UM4142KI3342UM5161OU", "0052KI")]
    [InlineData("5958OU5152OU5859OU5251OU5958OU5152OU5859OU5251OU5958OU5152OU5859OU5251OU", "5958OU")]
    public void ALineThatEndsTheGameBringsNoResultAndCanBeTakenBack(string played, string last)
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage, kifu: played);
        // 99 is more than either record has, so the review opens at its last move.
        game.Open(99);
        game.Tap("tag.write");
        game.Play(last);
        // The end belongs to the draft alone, so the reviewed game gets no result. Undo must clear
        // it, or the same move could not be played again below.
        Assert.Equal((true, false), (game.Review.tagEditGameEnd, game.Review.gameEnd));
        game.Tap("tag.undo");
        Assert.Equal((false, 0), (game.Review.tagEditGameEnd, game.Review.Draft!.TagProcessTe.Count));
        game.Play(last);
        game.Tap("tag.save");
        Assert.Equal([last], Server.Query<string>("select line from tags"));
    }

    [Fact]
    public void ATagChangedFromWithinItsLineKeepsItsPositionAndAFailedDeleteIsTriedAgain()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        game.Tag(game.Me, 2, TaggedGame.Exchange, "old\nwords");
        game.Open(9);
        // The comment alone is another; a move that is taken back is none.
        game.Tap("tag.show", "step.next", "tag.change");
        // The draft is open at turn 3, where 3122GI is the line's own move. Playing and undoing it
        // must not cut off the rest of the line.
        game.Play("3122GI");
        game.Tap("tag.undo", "tag.comment");
        stage.Type("!");
        game.Tap("tag.save");
        stage.Wait(2);
        // All of Exchange is kept, the typed mark is added at the end, and the line break has
        // become a space.
        Assert.Equal([$"2 {TaggedGame.Exchange} old words!"], Server.Query<string>("select turn || ' ' || line || ' ' || comment from tags"));

        // The shown tag starts at turn 2, so two steps lead to turn 4 and the new move replaces
        // the third of the line. The saved tag must still begin at 2 and not at 4.
        game.Tap("step.next", "step.next", "tag.change");
        game.Play("0055KA");
        game.Tap("tag.save");
        stage.Wait(2);
        Assert.Equal(["2 8822UM3122GI0055KA old words!"], Server.Query<string>("select turn || ' ' || line || ' ' || comment from tags"));
        // The tag stays open after the change, with the game's first two moves before the new
        // line.
        Assert.Equal((2, "7776FU3334FU8822UM3122GI0055KA"), (game.Review.gameTurn, TaikyokuLogManager.KifuToString(game.Review.Record!.Moves)));

        // The tag must remain shown when the delete fails, or there would be no button for the
        // second try.
        Server.Away = true;
        game.Tap("tag.delete", "records.delete.yes");
        Server.Away = false;
        game.Tap("tag.delete", "records.delete.yes");
        stage.Wait(2);
        // With its only tag gone the review returns to turn 9 of the full game, and there is no
        // tag left to show.
        Assert.Equal((9, 30, false), (game.Review.gameTurn, game.Review.Record!.Last, stage.Shows("tag.show")));
        Assert.Empty(Server.Query<int>("select id from tags"));
    }

    [Fact]
    public void AnotherMoveInThePlaceOfAnOldOneIsNotDroppedUnasked()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        game.Tag(game.Me, 2, TaggedGame.Exchange);
        game.Open();
        // Undo and a new last move leave the line as long as the saved one, so the question at the
        // end cannot depend on the number of moves; the moves themselves must be compared.
        game.Tap("tag.show", "step.last", "tag.change", "tag.undo");
        game.Play("0055KA");
        game.Tap("back");
        Assert.True(stage.Shows("tag.quit.title"));
    }

    [Fact]
    public void ALongCommentIsReadToItsEndWithTheKeyboardAlone()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        game.Tag(game.Haru, 2, TaggedGame.Exchange, "one\ntwo\nthree\nfour\n" + new string('W', 1000));
        game.Open();
        // Focus is set by hand on the button; from here on only keys are used. Opening the note
        // must move the focus to its close button.
        stage.App.Input.SetFocus(stage.Find<UiButton>("tag.show"), visible: true);
        Press(Key.Enter);
        var note = stage.Find<UiScrollView>();
        Assert.Equal("common.close", stage.App.Input.Focus?.Name);
        Press(Key.Up, Key.Down, Key.Right);
        // Nothing lies above the top, so 33 is the one step that Down scrolls. Right goes to the
        // game instead and takes it from turn 2 to 3.
        Assert.Equal((33, 3), (note.Offset, game.Review.gameTurn));
        Press(Key.End);
        // The thousand letters have no space to break at, and still the text must be no wider than
        // the note.
        Assert.True(note.Offset == note.Range && note.Content.Children[0].Width <= note.Width);
        Press(Key.Escape);
        Assert.Equal("tag.list", stage.App.Input.Focus?.Name);

        // Waits after each key, so that the scrolling and the focus have settled before the next
        // key or check.
        void Press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                stage.Press(key);
                stage.Wait(.4);
            }
        }
    }

    [Fact]
    public void MovesThatCannotBePlayedAreNotShown()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        // In turn: a rook that would pass its own pawn, a turn after the last, one before the
        // first, a move without its piece, and ten moves of six letters each, one more than a line
        // may have.
        foreach (var (turn, line) in ((int, string)[])[(2, "2821HI"), (31, ""), (-1, ""), (2, "2726"), (0, SampleGames.SidePawn[..60])])
        {
            // Leaves the new tag as the only one, so tag.show must mean this one.
            Server.Execute("delete from tags");
            game.Tag(game.Haru, turn, line);
            game.Open(5);
            game.Tap("tag.show");
            Assert.Equal((5, 30, true), (game.Review.gameTurn, game.Review.Record!.Last, stage.Shows("tag.damaged")));
        }
        // The second move starts from 7g, which the first has left empty; such a record is refused
        // before any screen opens.
        Assert.False(OnlineKansouGameController.Open(new() { kifu = "7776FU7775FU" }));
    }

    [Fact]
    public void WhoeverLeavesAShownTagFindsTheNextGameWithItsOwnMoves()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        int id = game.Tag(game.Haru, 2, TaggedGame.Exchange);
        game.OpenList(own: false);
        Assert.True(stage.Shows("tag.new"));
        game.Tap($"tag{id}");
        stage.WaitForScene(Scene.OnlineKansouGame);
        Assert.Equal((2, 5), (game.Review.gameTurn, game.Review.Record!.Last));
        // Opened from the list, a tag is left for the list at once; opened within a game, Escape
        // only closes it.
        stage.Press(Key.Escape);
        stage.Arrive(Scene.KifuplaySetUp);
        Assert.Equal((true, false), (stage.Shows($"tag{id}"), stage.Shows("tag.new")));
        game.Open();
        // The same game is opened again, so 5 here would mean that the tag's line had stayed in
        // its record.
        Assert.Equal(30, game.Review.Record!.Last);
    }

    [Fact]
    public void AReportedTagIsHiddenAlsoWhenTheServerNeverHearsOfIt()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        int[] ids = [game.Tag(game.Haru, 1), game.Tag(game.Haru, 2)];
        game.OpenList(own: false);
        Server.Away = true;
        game.Tap("tag.report", "report.send");
        Server.Away = false;
        // One of the two items is gone although the report failed: the hiding is kept on the
        // device.
        Assert.Single(stage.Find<TagSelectManager>().Tree().OfType<TagSelectItem>());
        game.Open();
        game.Tap("tag.show", "tag.report", "report.send");
        // The report closes the tag, and with both now hidden the review has none to show.
        Assert.Equal((30, false), (game.Review.Record!.Last, stage.Shows("tag.show")));
        // Only the second report has reached the server; the first is not sent later.
        Assert.Single(Server.Query<int>("select tag_id from tag_reports"));
        game.OpenList(own: false);
        Assert.True(stage.Shows("tag.none.all"));
        Assert.Equal(ids, SaveData.OnlineTagNGLog.Split('_', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).Order());
        // On another server the same numbers are other tags.
        SaveData.Server = "https://elsewhere";
        Assert.Equal("", SaveData.OnlineTagNGLog);
    }

    [Fact]
    public void AListThatFailedIsLoadedAgainAndALateReplyFillsNoOtherTab()
    {
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        var (own, other) = (game.Tag(game.Me, 1), game.Tag(game.Haru, 2));
        Server.Away = true;
        game.OpenList(own: true);
        Server.Away = false;
        game.Tap("browser.retry");
        Assert.Equal((true, false, false), (stage.Shows($"tag{own}"), stage.Shows($"tag{other}"), stage.Shows("tag.report")));
        var tabs = stage.Find<UiTabs>();
        // Both tabs are chosen without a pause, so the reply for tab 3 is still on its way when
        // tab 2, the own tags, is chosen. It must not fill the list.
        foreach (int tab in (int[])[3, 2])
        {
            tabs.Selected = tab;
            tabs.Changed!();
        }
        stage.Settle();
        stage.Step();
        Assert.Equal((true, false), (stage.Shows($"tag{own}"), stage.Shows($"tag{other}")));
        // The tag is still in the list but its game is gone, so the tap must say so and stay on
        // the list.
        Server.Execute("delete from online_records");
        game.Tap($"tag{own}");
        Assert.Equal((Scene.KifuplaySetUp, true), (stage.App.Scenes.Active, stage.Shows("browser.expired")));
    }

    [Fact]
    public void WithTagsSwitchedOffTheReviewHasNone()
    {
        Server.Setting(25, "int1", 0);
        using var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        // The game does have a tag, so the missing button is due to the setting and not to an
        // empty list.
        game.Tag(game.Haru, 1);
        game.Open();
        Assert.Equal((false, false, true), (stage.Shows("tag.show"), stage.Shows("tag.write"), stage.Shows("review.save")));
    }

    [Theory]
    [InlineData("answers")]
    [InlineData("is away")]
    [InlineData("loses its reply")]
    public void LikesArePaidOnceOnTheTitle(string server)
    {
        // Each like pays 2: the four likes below bring 8, and the one earned later brings 2 more.
        Server.Setting(25, "int2", 2);
        // Not a using variable, as one case puts a restarted stage in its place; the last line
        // disposes of whichever is there.
        var stage = Start(KnownPlayer());
        var game = new TaggedGame(stage);
        game.Tag(game.Me, 1, likes: 3);
        game.Tag(game.Me, 2, likes: 1);
        SaveData.TagSaveCount = 2;
        int before = SaveData.Sakin;
        Revisit();
        Assert.True(Waits());
        // This like comes after the title has counted, so the payment now due is still for four
        // and the fifth must wait.
        TaggedGame.Earn(game.Me, 1);
        Server.Away = server == "is away";
        stage.Find<MenuTile>("title.replay").Click();
        Assert.True(LoadingOverlay.Instance.Active);
        if (server == "loses its reply") stage = Restart(stage);
        stage.Settle();
        stage.Wait(.5);
        Assert.Equal(server == "answers", stage.Shows("tag.paid"));
        Server.Away = false;
        Revisit();
        // In all three cases the sum is the same 8: what failed or lost its reply is paid on the
        // next visit, and what was paid is not paid again.
        Assert.Equal((before + 8, true), (SaveData.Sakin, Waits()));
        stage.Tap("title.replay");
        stage.Settle();
        Revisit();
        Assert.Equal((before + 10, false), (SaveData.Sakin, Waits()));
        // With nothing left to pay, the tile leads straight to the list.
        stage.Tap("title.replay");
        stage.WaitForScene(Scene.KifuplaySetUp);
        stage.Dispose();

        bool Waits() => stage.Find<MenuTile>("title.replay").Dot;

        void Revisit()
        {
            TitleReturner.Title();
            stage.Arrive(Scene.Title);
        }
    }
}
