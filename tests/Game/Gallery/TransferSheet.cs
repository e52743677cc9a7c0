/*
 * Builds gallery pictures of carrying a save over to another device and of deleting the account.
 * Each page hands Page an action that brings the running game to the wanted screen, directly or
 * through Change and Deletion. Page opens an empty profile, writes language, background and server
 * into it, starts the game on that same store, runs the action, waits a second and draws.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Account;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The transfer of a save and the deletion of the account.</summary>
public class TransferSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("transfer-settings", 1, static game =>
        {
            // The terms are opened and closed again with Escape, so the picture shows where the
            // player lands afterwards.
            game.OpenInSettings("terms.title");
            game.Press(Key.Escape);
        }, background: 0, home: true),
        Page("transfer-register", 0, static game =>
        {
            game.OpenInSettings("transfer.open");
            game.Fill("aoi1542", "abc");
            game.Press(Key.Enter);
        }),
        Page("transfer-register-home", 1, static game => game.OpenInSettings("transfer.open"), home: true),
        Page("transfer-registered", 1, static game => game.Register()),
        Page("transfer-change", 1, static game => Change(game, null)),
        Page("transfer-change-id", 2, static game => Change(game, "transfer.change.id"), background: 2),
        Page("transfer-change-password", 1, static game => Change(game, "transfer.change.password")),
        Page("transfer-receive", 0, static game => game.Receive()),
        Page("transfer-deletion-question", 0, static game => game.OpenInSettings("deletion.ask")),
        Page("transfer-deletion-requested", 1, static game => Deletion(game, 1), background: 0),
        Page("transfer-deletion-finished", 2, static game => Deletion(game, 2)),
    ];

    /// <summary>
    /// Registers first, because the change forms belong to a save that has an ID already. Without a
    /// form the picture stops at the choice between them; otherwise the named form is opened and
    /// filled in.
    /// </summary>
    private static void Change(Headless game, string? form)
    {
        game.Register();
        // The dialog left by the registration has to go before the settings can be used again.
        game.Tap("common.close");
        game.OpenInSettings("transfer.open");
        if (form is null) return;
        game.Tap(form);
        game.Fill("hana2026", Transferring.Password);
    }

    private static void Deletion(Headless game, int status)
    {
        // The status is set before the scene is loaded, so the scene finds it when it starts: 1
        // for a requested deletion, 2 for a finished one.
        SaveData.DeleteAccountStatus = status;
        game.App.Scenes.Load(Scene.DeleteAccount);
    }

    private static GalleryPage Page(string name, int language, Action<Headless> then, int background = 1, bool home = false) => new(name, canvas =>
    {
        // The profile must be open before the next line, whose assignments go into the open save.
        // With home set, the server address stays empty.
        SaveData.Open(new Profile());
        (SaveData.LanguageKey, SaveData.BGConf, SaveData.Server) = (language, background, home ? "" : GameTest.Server.Running.Address.ToString());
        // Starting on SaveData.Store rather than on a new profile carries the values just written
        // into the game.
        using var game = GameTest.Start(SaveData.Store);
        then(game);
        game.Wait(1);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
