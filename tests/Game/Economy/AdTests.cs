using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Tests.Economy;

public class AdTests : GameTest
{
    [Theory]
    [InlineData(null, "ja", 60, 30)]
    [InlineData("Japanese,English", "en", 60, 30)]
    [InlineData("english", "ja", 0, 30)]
    [InlineData("!japanese", "ja", 0, 30)]
    public void RowsAreDrawnByTheirPercent(string? language, string machine, int first, int second)
    {
        AdDto?[] rows =
        [
            new() { spot = 1, percent = 100 }, new() { spot = 2, active = true, percent = 100 }, null,
            new() { spot = 1, active = true, percent = 60, language = language }, new() { spot = 1, active = true, percent = 30 },
        ];
        var dice = new Random(1);
        var drawn = Enumerable.Range(0, 10_000).Select(_ => AdManager.Judge(1, new AdJson { adList = [.. rows] }, machine, dice)).ToList();
        Assert.Equal(first, drawn.Count(row => row == rows[3]) / 100.0, 2.0);
        Assert.Equal(second, drawn.Count(row => row == rows[4]) / 100.0, 2.0);
        Assert.Equal(100 - first - second, drawn.Count(static row => row is null) / 100.0, 2.0);
    }

    [Fact]
    public void WithoutTheServerItsLastListHoldsAndThenTheBuiltInOne()
    {
        Server.EditContent("ads.json", static text => text.Replace("100", "70", StringComparison.Ordinal));
        using var first = Start(KnownPlayer());
        Server.Away = true;
        using var second = Restart(first);
        Assert.Equal(70, AdManager.AdView.adList!.Single()!.percent);
        SaveData.AdLastData = "damaged";
        using var third = Restart(second);
        Assert.Equal(100, AdManager.AdView.adList!.Single()!.percent);
    }

    [Fact]
    public void OnlyTheLastStartIsRewardedAndOnlyOnceAndOneThatWaitsDiesWithItsScene()
    {
        using var game = Start(KnownPlayer());
        List<int> rewards = [];
        AdReward.Instance.RewardStart(() => rewards.Add(0));
        game.App.Scenes.Load(Scene.Setting);
        game.Wait(1);
        Assert.False(AdReward.Instance.IsShowing);
        AdReward.Instance.RewardStart(() => rewards.Add(1));
        AdReward.Instance.RewardStart(() => rewards.Add(2));
        game.Wait(2 * RewardClip.Length + 2);
        Assert.Equal([2], rewards);
    }

    [Fact]
    public void WithoutARowTheWaitEndsAndIsExplained()
    {
        Server.EditContent("ads.json", static text => text.Replace("true", "false", StringComparison.Ordinal));
        using var game = Start(KnownPlayer());
        AdReward.Instance.RewardStart(static () => Assert.Fail("There was no clip"));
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
        Assert.True(game.Shows(string.Join('\n', ((string[])["Loaded", "Opening", "Rewarded", "Closed"]).Select(static told => $"RewardClipView: OnAd{told}"))));
    }
}
