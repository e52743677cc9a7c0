/*
 * Plays one rated game through a maintenance and a restart of the app, and checks that it is
 * booked a single time. The steps share the hub's state and build on each other: maintenance
 * starts after two moves, the restarted app fails to reach the hub, a second try brings it back
 * into the running game, and the figures are read both before and after the maintenance ends.
 */
using Shogi.Game.Backend;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Tests.Events;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.OnlinePlay;

/// <summary>A game that runs when the server is closed.</summary>
public sealed class ClosedServerTests : GameTest
{
    [Fact]
    public void AGameGoesOnThroughMaintenanceAndARestartAndCountsForTheEvents()
    {
        // With events on, the helper leaves the calendar's dialogs alone, so the drawer and cup
        // dialogs have to be closed below.
        using var table = new Opposite(events: true).AsStrangers();
        table.Play("7g7f", "3c3d");
        Server.Command("maintenance", "on", "15:00");
        GameHistory.InsertCheckSenkeiHistory(1);
        table.App.Wait(1.5);
        Assert.Equal((Scene.OnlineGame, true), (table.App.App.Scenes.Active, FullMaintenance.IsServerMaintenance));

        // The first way back fails. The title is closed but for one button, which tries again.
        Server.Execute("insert into hubs values (1, 'https://127.0.0.1:1', 0, 0, '') on conflict (number) do update set address = excluded.address");
        table.Restart();
        table.Until(() => table.App.Shows("online.noline"));
        table.App.Tap("common.close");
        Server.Execute("update hubs set address = ''");
        table.App.Tap("maintenance.reload");
        table.Until(() => OnlineManager.Match?.State == MatchState.Playing);
        table.App.WaitForScene(Scene.OnlineGame);
        table.Play("2g2f", "8c8d");
        Assert.True(FullMaintenance.IsServerMaintenance);
        table.EnemyResigns();
        table.SeeResult();
        var app = table.App;
        app.Tap("drawer.13");
        app.Dismiss("drawers.got");
        app.Dismiss("cup.title");
        // A win from 1500 over 1600 brings 16 + 100 / 25 = 20, and the profile's 30 games become
        // 31.
        Assert.Equal((1520, 31), (SaveData.OnlineRate, SaveData.OnlineCountAll));

        app.Tap("match.again");
        app.WaitFor(() => app.Shows(Localization.GetText("1338", "15:00")));
        app.Tap("common.close");
        app.Tap("common.title");
        app.WaitForScene(Scene.Title);
        app.Wait(1);
        Assert.True(app.Shows("maintenance.reload"));
        Server.Command("maintenance", "off");
        app.Tap("maintenance.reload");
        app.WaitFor(() => !app.Shows("maintenance.reload"));
        app.Settle();
        Assert.Equal((1520, 31), (SaveData.OnlineRate, SaveData.OnlineCountAll));
    }
}
