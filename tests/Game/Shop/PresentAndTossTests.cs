/*
 * Plays the present box and the daily toss through the screens of a headless game, then compares
 * what SaveData holds with what the test server logged. Server.Command queues presents, whose rows
 * are tapped as "present" plus an id; the toss tests tap their way from throw to video clip and
 * back. Two cases step past the buttons, one calling ShowResult and one drawing prizes directly.
 * Server and SaveData are static, so the order of commands, Start and failures is part of each
 * test.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Shell;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tests.Account;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Tests.Shop.Shopping;

namespace Shogi.Game.Tests.Shop;

public class PresentAndTossTests : GameTest
{
    [Fact]
    public void EveryKindOfPresentIsCreditedAndItsRowLeavesAGap()
    {
        using var game = Start(KnownPlayer());
        // One present, present1, is waiting without a command; these six become present1001 to
        // present1006 in this order. Split parts "dust 15" into kind and amount, and the unsplit
        // text goes last, which is how "frame 4" can be looked for in the history.
        string[] presents = ["dust 15", "part 748", "zevovu 2", "avatar-ticket 30", "frame 4", "gacha-ticket 3"];
        foreach (string present in presents) Server.Command(["present", SaveData.GenerateId, .. present.Split(' '), present]);
        var cell = game.Find<Errand>("present.title");
        Assert.True(cell.Dot);
        game.Taps("present.title");
        // Measured before present1006 is taken: if the list closed up, present1005 could not be
        // found in the same box afterwards.
        var place = game.Find<UiButton>("present1005").CanvasBox;
        game.Taps("present1006");
        Assert.Equal((place, false, false), (game.Find<UiButton>("present1005").CanvasBox, game.Shows("present1006"), cell.Dot));
        Assert.True(game.Shows(Localization.GetText("present.got", Localization.GetText("prize.GachaTicket") + " x3")));

        game.Taps("present1005", "present1004", "present1003", "present1002", "present1001", "present1");
        game.Wait(.3);
        // The 20 koban come from present1, the 30 tickets from "avatar-ticket 30".
        Assert.Equal(((20, 30), 15, 3, 3, true), (Purse, SaveData.Sakin, SaveData.Zevovu, SaveData.GachaTicket, Part(748).IsOwned));
        // The cards are one text joined by underscores. Splitting it keeps a card 14 from passing
        // for card 4.
        Assert.Contains("4", SaveData.HaveBattleCards.Split('_'));
        Assert.Equal(["10 20 20"], Server.History("InsertDiamondGet", "type_id", "get_num", "rest_num"));
        Assert.True(game.Shows("present.none"));
        game.Taps("present.history");
        Assert.True(game.Shows("frame 4") && !game.Shows("present.get"));
    }

    [Fact]
    public void APresentThatFailsStaysAndArrivesOnceThoughTheWindowIsGone()
    {
        using var game = Start(KnownPlayer());
        game.Taps("present.title");
        Server.Away = true;
        game.Taps("present1");
        Assert.Equal(0, SaveData.Diamond);
        Server.Away = false;
        // Click skips the .3 seconds that Taps would wait, so the scene changes right behind the
        // request. Exactly 20 koban at the end mean the present was neither lost with its window
        // nor credited twice.
        game.Find<UiButton>("present1").Click();
        game.Enter(Scene.Setting);
        game.Enter(Scene.Title);
        Assert.Equal(20, SaveData.Diamond);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APresentWhoseAnswerWasLostIsOfferedAgainOnlyIfItNeverArrived(bool arrives)
    {
        using var line = new BadLine();
        using var game = Start(KnownPlayer());
        Server.Command("present", SaveData.GenerateId, "dust", "15", "dust");
        game.Taps("present.title");
        line.BreakAt(1, arrives);
        game.Taps("present1");
        Assert.Equal((0, 0), (SaveData.Diamond, SaveData.Sakin));
        line.Mend();
        game.Taps("present1001");
        // If present1 had reached the server, the answer to present1001 brings its 20 koban along
        // with the 15 dust. If not, koban stay at 0 and present1 keeps its button. Either way the
        // total must end at 20, not 40.
        Assert.Equal((arrives ? 20 : 0, 15, !arrives), (SaveData.Diamond, SaveData.Sakin, game.Shows("present.get")));
        if (!arrives) game.Taps("present1");
        Assert.Equal((20, 15), (SaveData.Diamond, SaveData.Sakin));
        game.Wait(.5);
        Assert.True(game.Shows("present.none"));
    }

    [Fact]
    public void NothingIsHandedOverWhileTheProfileCannotBeWritten()
    {
        var disk = new FullDisk { IsFull = true };
        disk.SetInt("BGConfSave", -1);
        using var game = Start(disk);
        // The title has its events all the same.
        Assert.NotNull(GachaEventManager.Held);
        // With the flush failing, the present has to stay in the list uncredited, so that the same
        // button works once the disk has room.
        game.Taps("present.title", "present1");
        Assert.Equal((0, false), (SaveData.Diamond, game.Shows("present.none")));
        disk.IsFull = false;
        game.Taps("present1");
        Assert.Equal(20, SaveData.Diamond);
    }

    [Fact]
    public void APartThatWasAddedWhileTheTitleStoodOpenArrives()
    {
        // Start comes before Serve, so part 9001 joins the server's list when the game is already
        // running.
        using var game = Start(KnownPlayer());
        Serve(Row(9001, AvatarCategory.Food, 10));
        Server.Command("present", SaveData.GenerateId, "part", "9001", "new");
        game.Taps("present.title", "present1001");
        Assert.True(Part(9001).IsOwned);
    }

    [Fact]
    public void FiveTossesADayShowWhatTheyGiveAndAllButTheFirstNeedAClip()
    {
        using var game = Start(KnownPlayer());
        game.Taps("toss.title");
        for (int toss = 1; toss <= 5; toss++)
        {
            int before = SaveData.AvatarTicket;
            game.Taps("toss.play");
            // The tickets are booked before the pawns are counted. This number must match the
            // pawns that lie face up, and Escape in between must not change it.
            int won = SaveData.AvatarTicket - before;
            game.Press(Key.Escape);
            game.Wait(1.8);
            Assert.Equal(won, game.Find<TossTable>().Tree().OfType<Cutout>().Count(static pawn => pawn.Motif.Key.Equals(TossArt.Pawn(up: true).Key)));
            game.Wait(1.5);
            Assert.Equal((toss, false, true), (SaveData.TodayGachaCount, FurikomaManager.IsAtHand, game.Shows($"+{won}")));
            if (toss == 5) break;
            // Closing the clip early must not earn a toss, so after the first toss the clip is
            // opened twice. The closed one leaves no InsertVideo row either, hence 4 rows for 5
            // tosses below.
            if (toss == 1)
            {
                game.Taps("toss.video", "clip.close");
                game.Wait(1);
                Assert.False(FurikomaManager.IsAtHand);
            }
            game.Taps("toss.video");
            game.Wait(RewardClip.Length + 1);
        }
        Assert.False(game.Find<UiButton>("toss.done").Enabled);
        Assert.Equal((5, 4), (Server.History("InsertAvatarTicketGetHistory", "type_id").Count, Server.History("InsertVideo", "get_type").Count));
    }

    /// <summary>
    /// The count held already includes the win: 101 with 3 won was 98 before, so the hundredth is
    /// among them, while 103 was at 100 already. The last case crosses 100 too, but inside the
    /// shop.
    /// </summary>
    [Theory]
    [InlineData(Scene.Title, 101, 3, true)]
    [InlineData(Scene.Title, 103, 3, false)]
    [InlineData(Scene.AvatarShop, 101, 3, false)]
    public void TheHundredthTicketInvitesToTheShop(string scene, int held, int won, bool invited)
    {
        using var game = Start(KnownPlayer());
        game.Enter(scene);
        SaveData.AvatarTicket = held;
        game.App.Scenes.Root!.Attach<FurikomaManager>().ShowResult(won);
        game.Wait(1.5);
        Assert.Equal(invited, game.Shows("toss.shop"));
    }

    /// <summary>
    /// Deals the lots 0 to 10001 once each; the counts add up to 10002. CountBy yields its keys in
    /// the order they first turn up, so the order is checked as well: with rising lots prize 0
    /// comes first, then 5, and 3 last.
    /// </summary>
    [Fact]
    public void EveryLotHasItsPrize() => Assert.Equal([(0, 313), (5, 313), (1, 1563), (4, 1563), (2, 3125), (3, 3125)],
        Enumerable.Range(0, 10002).CountBy(static lot => FurikomaManager.PlayWeightedGacha(new Loaded(lot))).Select(static prize => (prize.Key, prize.Value)));

    /// <summary>
    /// Five dust make one koban: 14 give 2, use up 10 and leave 4, hence the row "1 10 4". With 4
    /// the purse shows dust.short instead and nothing is logged.
    /// </summary>
    [Theory]
    [InlineData(14, 2, 4)]
    [InlineData(4, 0, 4)]
    public void GoldDustMakesWholeKoban(int dust, int koban, int left)
    {
        using var game = Start(KnownPlayer());
        SaveData.Sakin = dust;
        game.Taps("purse", koban > 0 ? "dust.exchange" : "dust.short");
        Assert.Equal((koban, left), (SaveData.Diamond, SaveData.Sakin));
        Assert.Equal(koban > 0 ? ["1 10 4"] : [], Server.History("InsertSakinUse", "type_id", "use_num", "rest_num"));
    }

    private sealed class FullDisk : MemoryPreferences
    {
        public bool IsFull { get; set; }

        public override bool Flush() => !IsFull;
    }

    /// <summary>
    /// A draw that is settled beforehand. It throws unless the lot is below the bound asked for, so
    /// lot 10001 also proves that the bound is at least 10002.
    /// </summary>
    private sealed class Loaded(int lot) : Random
    {
        public override int Next(int maxValue) => lot < maxValue ? lot : throw new ArgumentOutOfRangeException(nameof(maxValue));
    }
}
