/*
 * Checks the player's own page and the dialogs and name plate around it. The first three tests
 * need no game: they work on the static save data and the rank table alone. The others start one
 * with a known player, add a single dialog or plate to the scene's root, and look at the nodes,
 * the drawn text or the opened links.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Tests.Shell;

public class MyPageTests : GameTest
{
    [Theory]
    [InlineData(100, "25級", "25Kyu")]
    [InlineData(299, "25級", "25Kyu")]
    [InlineData(1449, "2級", "2Kyu")]
    [InlineData(1450, "1級", "1Kyu")]
    [InlineData(1500, "初段", "1Dan")]
    [InlineData(1749, "二段", "2Dan")]
    [InlineData(2800, "九段", "9Dan")]
    public void ARatingHasItsRank(int rate, string japanese, string english)
    {
        // The lower bound of a rank belongs to it: 1449 is still 2Kyu and 1450 is already 1Kyu.
        var rank = MyPageData.RankMaster[MyPageData.RateToRankIndex(rate)];
        Assert.Equal((japanese, english), (rank.rankString, rank.rankStringEN));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(7, 3, 42)]
    [InlineData(100, 53, 53)]
    [InlineData(100, 59, 59)]
    public void TheShareOfWinsIsExact(int games, int wins, int percent)
    {
        (SaveData.OnlineCountAll, SaveData.OnlineCountWin) = (games, wins);
        // The share is cut, not rounded: 3 of 7 is 42.86 and gives 42. No games at all give 0
        // instead of a division by zero.
        Assert.Equal(percent, MyPageManager.WinPercent);
    }

    [Fact]
    public void ResultsComeInOrderAndDamagedOnesAreLeftOut()
    {
        // Each assignment adds an entry to the log. A rank that is too high is pulled down, so 99
        // comes back as 33, while x_1 and 2 lack a readable pair of numbers and are dropped.
        foreach (string entry in (string[])["24_0", "99_3", "x_1", "2"]) SaveData.OnlineBattleLog = entry;
        Assert.Equal([(24, PlayHistory.End.Win), (33, PlayHistory.End.Disconnected)], MyPageManager.PlayHistory.Select(static game => (game.Rank.index, game.Result)));
    }

    [Fact]
    public void AnEmptyNameIsRefusedWithAWordAndThePlayerTypesOn()
    {
        using var game = Start(KnownPlayer());
        var dialog = game.App.Scenes.Root!.Add(new NameDialog());
        dialog.Open();
        game.Wait(.4);
        var field = dialog.Tree().OfType<UiTextField>().Single();
        game.Tap(dialog.Tree().OfType<UiButton>().Last());
        Assert.Equal(Localization.GetText("name.empty"), field.Problem.ToString());
        // Nothing is tapped before typing, so the refusal must have left the field ready for
        // input, and the first letters must clear the complaint.
        game.Type("あおい");
        Assert.Equal("", field.Problem.ToString());
        game.Press(Stage.Key.Enter);
        Assert.Equal("あおい", SaveData.UserName);
    }

    [Theory]
    [InlineData("WWWWWWWWWW")]
    [InlineData("龍龍龍龍龍龍龍龍龍龍")]
    public void TheWidestNameGetsTheWholeLineOfItsPlateAndLeavesTheLevelReadable(string name)
    {
        using var game = Start(KnownPlayer());
        game.App.Scenes.Root!.Add(new UiPlate(8, 1010, second: false) { Player = name, Side = "Receiver", Level = "25Kyu · 250" });
        // The whole text has to match, so a name drawn in a shortened form isn't found and the
        // test fails here.
        SkiaSharp.SKRect Box(string text) => Stage.Sight.Find(game.App, seen => seen == text)!.Value.Box;
        Assert.InRange(Box(name).Width, 140, 150);
        Assert.InRange(Box("25Kyu · 250").Width, 90, 150);
        Assert.False(Box(name).IntersectsWith(Box("Receiver")));
        Assert.False(Box("25Kyu · 250").IntersectsWith(Box("Receiver")));
    }

    /// <summary>Each row: titles in Japanese and English, addresses, and the link that is offered.</summary>
    [Theory]
    [InlineData("一", "One", "https://example.org/a\\r\\n", "https://example.org/a")]
    [InlineData("一●二", "One●Two", "https://example.org/a", "")]
    [InlineData("一", "One", "file:///etc/passwd", "")]
    [InlineData("", "", "", "")]
    public void TheExitDialogOffersOnlyAWholeLinkToTheWeb(string japanese, string english, string addresses, string offered)
    {
        using var game = Start(KnownPlayer());
        (ServerSave.ServerUrlButtonUse2, ServerSave.ServerButtonTitleString2, ServerSave.ServerButtonTitleStringEN2, ServerSave.ServerButtonUrlString2) =
            (1, japanese, english, addresses);
        var dialog = game.App.Scenes.Root!.Add(new ExitDialog());
        dialog.Open();
        game.Wait(.4);
        dialog.UrlButtonOpen();
        // The first address ends in a written-out \r\n, which the link must lose. A title in two
        // parts with one address, a link to a file and empty texts offer nothing, even though
        // UrlButtonOpen is called directly.
        Assert.Equal(offered.Length > 0 ? [new Uri(offered)] : [], game.Opened);
        // The third button is the link's, and it shows only when there is a link.
        Assert.Equal(offered.Length > 0 ? 3 : 2, dialog.Tree().OfType<Stage.Button>().Count(static button => button.ActiveInTree));
    }
}
