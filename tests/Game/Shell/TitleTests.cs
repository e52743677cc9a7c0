using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Tests.Shell;

public class TitleTests : GameTest
{
    /// <summary>The gates of a search that starts on the title, in their order: what stands in the way, and the dialog that says so.</summary>
    [Theory]
    [InlineData("locked maintenance old nameless", "title.penalty")]
    [InlineData("maintenance old nameless", "title.maintenance")]
    [InlineData("unknown nameless", "title.maintenance")]
    [InlineData("old nameless", "title.update")]
    [InlineData("nameless", "name.title")]
    [InlineData("", "")]
    public void AnOnlineGameAskedForElsewhereStartsOnceUnlessSomethingIsInTheWay(string hurdles, string dialog)
    {
        int searches = 0;
        TitleHooks.FindInternetMatch = () => searches++;
        TitleHooks.IsLockedOut = () => hurdles.Contains("locked", StringComparison.Ordinal);
        var profile = KnownPlayer();
        profile.SetInt("TitleGameButtonTypeSave", 0);
        if (hurdles.Contains("maintenance", StringComparison.Ordinal)) profile.SetInt("OnlineMaintenanceSave", 1);
        if (!hurdles.Contains("unknown", StringComparison.Ordinal)) profile.SetText("VK.User.GenerateId.Key", "me");
        if (hurdles.Contains("old", StringComparison.Ordinal)) profile.SetInt("OnlineServerVersionSave", SaveData.OnlineLocalVersion + 1);
        if (!hurdles.Contains("nameless", StringComparison.Ordinal)) profile.SetText("RankingUserNameSave", "あおい");
        TitleState.OnlineForceStart = true;
        Server.Away = true;
        using var game = Start(profile);
        game.Wait(.5);
        var open = game.App.Scenes.Root!.Tree().OfType<UiDialog>().SingleOrDefault(static dialog => dialog.IsOpen);
        Assert.Equal(dialog.Length > 0 ? Localization.GetText(dialog) : null, (open?.TitleText ?? (open as MaintenanceSheet)?.Heading)?.Text.ToString());
        Assert.Equal(dialog.Length > 0 ? 0 : 1, searches);
        game.App.Scenes.Load("Title");
        game.Wait(.5);
        Assert.Equal(dialog.Length > 0 ? 0 : 1, searches);
    }

    [Fact]
    public void WhatBecomesKnownLaterTakesItsPlaceAndLeavesNoHole()
    {
        using var game = Start(KnownPlayer());
        game.Wait(.1);
        float Lowest() => game.App.Scenes.Root!.Tree().OfType<UiTile>().Max(static tile => tile.Y);
        float before = Lowest();
        UiCard? banner = new(0, 0, 0, 0);
        TitleHooks.Banner = () => banner;
        TitleManager.ShowMenu();
        // The cards give up what the banner needs beyond the free room.
        Assert.Equal(656, banner.Width);
        Assert.InRange(Lowest(), Math.Max(before, banner.Y + banner.Height), 1124);
        banner = null;
        TitleManager.ShowMenu();
        Assert.Equal(before, Lowest());
        game.Press(Stage.Key.Escape);
        game.Wait(.3);
        Assert.True(game.App.Scenes.Root!.Tree().OfType<ExitDialog>().Single().IsOpen);
    }

    [Fact]
    public void AFeatureThatFailsKeepsNobodyFromTheOthers()
    {
        var told = new List<string>();
        TitleHooks.Entering += static () => throw new InvalidOperationException("broken on purpose");
        TitleHooks.Entering += () => told.Add("entering");
        TitleHooks.SettleRoom = static () => Task.FromException(new IOException("no room"));
        TitleHooks.AfterEvents += () => told.Add("messages");
        using var game = Start(KnownPlayer());
        game.Wait(.2);
        Assert.Equal(["entering", "messages"], told);
        ExpectErrors("broken on purpose", "no room");
    }
}
