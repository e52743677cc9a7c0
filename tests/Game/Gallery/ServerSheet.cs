/*
 * Describes pictures of what players see when the server is closed, asks for an update or reports
 * an error, and of the terms in three languages. Page writes language and background into a fresh
 * profile, starts a game on it, runs the page's action and draws the canvas. Maintenance can begin
 * at two moments: before the start, through closedUntil, or while the game runs, from within an
 * action.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Maintenance, errors and the terms.</summary>
public class ServerSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("server-maintenance", 0, static _ => { }, closedUntil: "12月26日 15:00"),
        Page("server-maintenance-title", 1, static game =>
        {
            GameTest.Server.Command("maintenance", "on", "Saturday 26 December, about 15:00 Tokyo time");
            // The game was started with the server open, so it has to read the new state before
            // the button is tapped.
            FullMaintenance.Reload();
            game.Tap("maintenance.reload");
        }, background: 0),
        Page("server-online-closed", 2, static _ => new MaintenanceManager().OpenOnce()),
        Page("server-online-message", 0, static _ =>
        {
            // Set before the dialog is made, so that it opens with this message.
            MaintenanceManager.MessageString = "対局サーバーを入れ替えています。\n15時ごろに再開します。";
            new MaintenanceManager().OpenOnce();
        }),
        Page("server-update", 1, static game =>
        {
            (SaveData.KifuUpdateAppVer, ServerSave.StorePageText) = ("9.0", "https://example.org");
            // The version and store page above must be set first, because this tap is what runs
            // into them.
            game.Tap("title.replay");
        }),
        Page("server-error", 0, static _ => ErrorCodeManager.OpenDialog(ErrorCode.E14, SaveData.GenerateId)),
        Page("server-signin", 1, static _ => ErrorCodeManager.OpenDialog(ErrorCode.E15, SaveData.GenerateId)),
        .. Enumerable.Range(0, 3).Select(static language => Page($"server-terms-{language}", language, static game =>
        {
            game.App.Scenes.Load(Scene.Setting);
            game.Tap("terms.title");
        }, background: language)),
    ];

    private static GalleryPage Page(string name, int language, Action<Headless> then, int background = 1, string? closedUntil = null) => new(name, canvas =>
    {
        var player = new Profile();
        player.SetInt("LanguageKeySave", language);
        player.SetInt("BGConfSave", background);
        // Comes before the start, so the game meets the closed server from its first request. Null
        // leaves the server as it is.
        if (closedUntil is not null) GameTest.Server.Command("maintenance", "on", closedUntil);
        using var game = GameTest.Start(player);
        then(game);
        game.Wait(1.5);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
