/*
 * Checks the tables of master data and the settings that the game fetches from its server and
 * keeps between starts. Table writes a table with its version into the server's content, and Told
 * starts a game on a profile and returns the card announced to the features. The profile carries
 * the kept copy from one start to the next, so switching the server off shows whether an answer
 * came from that copy.
 */
using System.Text.Json;
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Backend;

public sealed class MasterDataTests : GameTest
{
    private static void Table<T>(string name, int version, IEnumerable<T> rows) =>
        Server.EditContent($"master/{name}.json", _ => JsonSerializer.Serialize(new { version, rows }));

    private static void Cards(int version, string rank) =>
        Table("cards", version, [new MasterBattleCardMpo { id = 1, index = 1, sprite_name = "playhistorycard_1", rank_en = rank }]);

    /// <summary>The card that features are told of when the profile's game starts again.</summary>
    private static string Told(IPreferences profile)
    {
        Forget();
        // Stays empty if no cards arrive during the start. The handler must be added before Start,
        // which is when they are announced.
        string told = "";
        MasterDataController.BattleCardsArrived += rows => told = rows[0].rank_en;
        using var game = Start(profile);
        return told;
    }

    [Fact]
    public void OnlyANewerTableTakesTheKeptOnesPlace()
    {
        var profile = KnownPlayer();
        Cards(1001, "first");
        Assert.Equal("first", Told(profile));
        Server.Away = true;
        // The server is away, so this answer can only come from the copy in the profile.
        Assert.Equal("first", Told(profile));
        Server.Away = false;
        Cards(1000, "older");
        // A table with a lower version is ignored, and the kept version stays 1001 as well.
        Assert.Equal(("first", 1001), (Told(profile), SaveData.MasterVersionLoad(MasterTable.BattleCard)));
        Cards(1002, "newer");
        Assert.Equal("newer", Told(profile));
    }

    [Fact]
    public void ACopyAmongTheValuesOfAnEarlierVersionStillServesAndLeavesThem()
    {
        var (profile, key) = (KnownPlayer(), DataConverter.MasterDataMpoKey);
        Cards(1001, "first");
        Told(profile);
        // Moves the copy from the cache to the ordinary values, where an earlier version kept it.
        profile.SetText(key, profile.GetCache(key));
        profile.SetCache(key, "");
        Server.Away = true;
        // The tuple is evaluated from left to right: the first start reads the old place, the
        // second shows that the copy was carried over, and only then is the old key looked up and
        // found gone.
        Assert.Equal(("first", "first", false), (Told(profile), Told(profile), profile.Has(key)));
    }

    /// <summary>
    /// An empty copy counts as lost and is replaced silently; an unreadable one is also logged and
    /// reported once. Either way the table is fetched again although the server's version, 1001, is
    /// no newer than the last one.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("1,2,x")]
    [InlineData("150,160,193")]
    public void ALostOrDamagedCopyIsFetchedAgainWithoutWaiting(string copy)
    {
        var profile = KnownPlayer();
        Cards(1001, "first");
        Told(profile);
        profile.SetCache(DataConverter.MasterDataMpoKey, copy);
        if (copy != "") ExpectErrors("MasterDataController.Load");
        Assert.Equal("first", Told(profile));
        Assert.Equal(copy == "" ? 0 : 1, Server.History("InsertEventErrorLog", "result").Count);
    }

    [Fact]
    public void TheTitleLooksForNewTablesAtMostEveryTwentySeconds()
    {
        List<EventRewards> told = [];
        MasterDataController.EventRewardsArrived += told.Add;
        using var game = Start(KnownPlayer());
        Assert.Equal((25, told[0].Complete.avatar_set), (told[0].Steps.Count, string.Join('_', told[0].CompleteAvatar!)));
        // The waits add up to 19, 21 and 22 seconds: the second return to the title fetches again,
        // and the third comes too soon after it.
        foreach (var (wait, loads) in ((double, int)[])[(19, 1), (2, 2), (1, 2)])
        {
            game.Wait(wait);
            game.App.Scenes.Load(Scene.Title);
            game.Settle();
            Assert.Equal(loads, told.Count);
        }
    }

    /// <summary>A column forgotten in the server's file would arrive as 0 and quietly switch something off.</summary>
    [Fact]
    public void TheServersSettingsAreTheGamesOwnDefaultsButForThese()
    {
        // Reads each setting that can be both read and written as text under its name, from
        // SaveData only the whole numbers.
        static Dictionary<string, string?> Settings() => typeof(ServerSave).GetProperties()
            .Concat(typeof(SaveData).GetProperties().Where(static value => value.PropertyType == typeof(int)))
            .Where(static value => value is { CanRead: true, CanWrite: true }).ToDictionary(static value => value.Name, static value => value.GetValue(null)?.ToString());
        // Starting without the server leaves the game's own defaults in place, to be recorded
        // before the server's values are applied.
        Server.Away = true;
        using var game = Start(KnownPlayer());
        Server.Away = false;
        var defaults = Settings();
        General.GetGeneralList(static reply => GeneralRows.Apply(reply.generalList!.Select(GeneralController.Row)), static () => { });
        game.Settle();
        // Except compares name and value together, so only settings that the server changed
        // remain. A forgotten column would add a line ending in "=0" to the list wherever the
        // default is another number.
        Assert.Equal(
            [
                "AutoResignation=1", "BattleCardAutoChange=1", "DisplayGachaTutorialDayFromFirstLogin=2", "DisplayRecommendModeProb=50", "EnemyPredict=1", "ForcedDisplayFavoritesHelp=1", "GreetingEndPercent=0",
                "GreetingStartPercent=0", "HintVideoCoolTimeSeconds=60", "IsShowJoseki=1", "MoveBalloon=2", "NewAppRateActive=0", "RankUpBalloonPoint=30", "RankingSendSetting=1",
                "RankingUseSetting=1", "SearchAgainDialog=1", "TitleRateDialogActive=0", "ZevovuVeskaronUse=1",
            ],
            Settings().Except(defaults).Select(static value => $"{value.Key}={value.Value}").Order(StringComparer.Ordinal));
    }
}
