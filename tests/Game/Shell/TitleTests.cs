using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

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
        var menu = game.Find<TitleMenu>();
        var errands = menu.Errands ??= new UiCard(0, 0, 0, 0);
        errands.Active = true;
        menu.Banners.Take(new UiCard(0, 0, 0, 0));
        game.Wait(.1);
        Assert.Equal((144, 832, 978), (menu.Online.Height, errands.Y, menu.Replay.Y));
        Assert.Equal(SKRect.Create(32, 688, 440, 128), menu.Banners.Shown!.CanvasBox);
        errands.Active = false;
        game.Step();
        Assert.Equal((216, 832, 978), (menu.Online.Height, menu.Banners.Shown.CanvasBox.Top, menu.Replay.Y));
        game.Press(Key.Escape);
        game.Wait(.3);
        Assert.True(game.Find<ExitDialog>().IsOpen);
    }
}
