/*
 * Tests how a clip's row is drawn from the server's list and how starting, loading and rewarding
 * follow each other. Most tests start the whole game against the test server, call AdReward or tap
 * the screen, and let the stage's time run past the clip's length. The ad classes keep static
 * state, so the list and status that a start has loaded are what the later calls work with.
 */
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Tests.Economy;

public class AdTests : GameTest
{
    /// <summary>
    /// The language column limits a row: null lets it through, a list names those allowed, a
    /// leading exclamation mark shuts one out, and case doesn't matter.
    /// </summary>
    [Theory]
    [InlineData(null, "Japanese", 60, 30)]
    [InlineData("Japanese,korean", "Korean", 60, 30)]
    [InlineData("english", "Japanese", 0, 30)]
    [InlineData("!japanese", "Japanese", 0, 30)]
    public void RowsAreDrawnByTheirPercent(string? language, string machine, int first, int second)
    {
        // The inactive row, the one for spot 2 and the null must be passed over. The last two can
        // be drawn, and a row shut out by language leaves its share empty: the other keeps 30 and
        // 70 give nothing.
        AdDto?[] rows =
        [
            new() { spot = 1, percent = 100 }, new() { spot = 2, active = true, percent = 100 }, null,
            new() { spot = 1, active = true, percent = 60, language = language }, new() { spot = 1, active = true, percent = 30 },
        ];
        var dice = new Random(1);
        var drawn = Enumerable.Range(0, 10_000).Select(_ => AdManager.Judge(1, new AdJson { adList = [.. rows] }, machine, dice)).ToList();
        // Out of 10,000 draws, a count divided by 100 is a percentage: 6,000 make 60. Two points
        // of deviation are allowed.
        Assert.Equal(first, drawn.Count(row => row == rows[3]) / 100.0, 2.0);
        Assert.Equal(second, drawn.Count(row => row == rows[4]) / 100.0, 2.0);
        Assert.Equal(100 - first - second, drawn.Count(static row => row is null) / 100.0, 2.0);
    }

    [Fact]
    public void WithoutTheServerItsLastListHoldsAndThenTheBuiltInOne()
    {
        // 70 marks the list that came from the server, as the built-in one has 100. The first
        // start must store it before the server goes away.
        Server.EditContent("ads.json", static text => text.Replace("100", "70", StringComparison.Ordinal));
        using var first = Start(KnownPlayer());
        Server.Away = true;
        using var second = Restart(first);
        Assert.Equal(70, AdManager.AdView!.adList!.Single()!.percent);
        SaveData.AdLastData = "damaged";
        using var third = Restart(second);
        Assert.Equal(100, AdManager.AdView!.adList!.Single()!.percent);
    }

    [Fact]
    public void AStartBeforeTheListHasComeWaitsForIt()
    {
        // Launch returns while the list is still loading, which this test needs. The start then
        // already counts as showing, and it plays and rewards once the list is there.
        using var game = Launch(KnownPlayer());
        int rewards = 0, told = 0;
        game.App.Persistent.Attach(new AdManagerListener(loadedDestroy: true)).Loaded += () => told++;
        AdReward.Instance.RewardStart(() => rewards++);
        Assert.Equal((AdStatus.Loading, true), (AdManager.AdStatus, AdReward.Instance.IsShowing));
        game.WaitFor(static () => AdManager.AdStatus == AdStatus.Loaded);
        game.Wait(RewardClip.Length + 1);
        Assert.Equal((1, 1), (rewards, told));
    }

    [Fact]
    public void OnlyTheLastStartIsRewardedAndOnlyOnceAndOneThatWaitsDiesWithItsScene()
    {
        using var game = Start(KnownPlayer());
        List<int> rewards = [];
        AdReward.Instance.RewardStart(() => rewards.Add(0));
        // Changing the scene ends the first start while it waits, so its reward must not come
        // later.
        game.App.Scenes.Load(Scene.Setting);
        game.Wait(1);
        Assert.False(AdReward.Instance.IsShowing);
        AdReward.Instance.RewardStart(() => rewards.Add(1));
        AdReward.Instance.RewardStart(() => rewards.Add(2));
        // Long enough for two clips in a row, so a reward from the replaced start would show up in
        // the list.
        game.Wait(2 * RewardClip.Length + 2);
        Assert.Equal([2], rewards);
    }

    [Fact]
    public void WithoutARowTheWaitEndsAndIsExplained()
    {
        Server.EditContent("ads.json", static text => text.Replace("true", "false", StringComparison.Ordinal));
        using var game = Start(KnownPlayer());
        AdReward.Instance.RewardStart(static () => Assert.Fail("There was no clip"));
        // The wait for a clip ends between 9 and 10.5 seconds: the overlay is still there at the
        // first check, and at the second it has given way to the explanation.
        game.Wait(9);
        Assert.True(LoadingOverlay.Instance.Active);
        game.Wait(1.5);
        Assert.Equal((false, false, true), (LoadingOverlay.Instance.Active, AdReward.Instance.IsShowing, game.Shows("clip.none")));
    }

    [Fact]
    public void TheDevelopersSamplePrintsWhatItsViewTells()
    {
        using var game = Start(KnownPlayer());
        new AdMainSample().OpenOnce();
        game.Tap("Load");
        game.Tap("Show");
        game.Wait(RewardClip.Length + 1);
        Assert.True(game.Shows(Told("Loaded", "Opening", "Rewarded", "Closed")));
        // A spot that opens by itself shows the clip before it passes on that there is one.
        game.Tap("On/off");
        game.Wait(RewardClip.Length + 1);
        Assert.True(game.Shows(Told("Loaded", "Opening", "Rewarded", "Closed", "Opening", "Loaded", "Rewarded", "Closed")));

        // Builds the expected print, one line for each event in order: "Loaded" becomes
        // "RewardClipView: OnAdLoaded".
        static string Told(params string[] happenings) => string.Join('\n', happenings.Select(static told => $"RewardClipView: OnAd{told}"));
    }

    [Fact]
    public void AListenerThatFailsKeepsNothingFromTheOthersAndWithoutAListEveryLoadFails()
    {
        using var game = Start(KnownPlayer());
        ExpectErrors("A spot's listener failed");
        // Sets the status by hand, so that LoadAd finds no list and reports a failure. It must
        // return normally although the second listener throws; that error is logged, which is why
        // it is announced first.
        AdManager.AdStatus = AdStatus.FailedToLoad;
        var launcher = new AdLauncher(AdManager.RewardSpot);
        int heard = 0;
        launcher.Listeners.AddRange([new Listener(() => heard++), new Listener(static () => throw new InvalidOperationException())]);
        launcher.LoadAd();
        Assert.Equal(1, heard);
    }

    [Fact]
    public void AnOfferOfAnotherAppLeadsOnWhenItIsClosed()
    {
        using var game = Start(KnownPlayer());
        int closed = 0;
        // Without an incentive there is nothing to ask, so the closing action runs before the call
        // returns.
        IncentiveManager2.ShowDilog(new(), () => closed++);
        Assert.Equal(1, closed);
        IncentiveManager2.ShowDilog(new() { Incentive = new("Another app", "Try it?", "Yes", "No") }, () => closed++);
        game.Tap("Yes");
        game.Wait(.5);
        Assert.Equal(2, closed);
    }

    /// <summary>
    /// Hands a failed load to the given action; any other event is a failed assertion, because
    /// without a list nothing can load or open.
    /// </summary>
    private sealed class Listener(Action failed) : IAdEvent
    {
        public void OnAdFailedToLoad() => failed();

        public void OnAdLoaded() => Assert.Fail("There is no list");

        public void OnAdOpening() => Assert.Fail("There is no list");

        public void OnAdClosed() => Assert.Fail("There is no list");

        public void OnAdRewarded() => Assert.Fail("There is no list");
    }
}
