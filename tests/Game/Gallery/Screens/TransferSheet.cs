/*
 * Describes pictures of moving a save to another device and of deleting the account. Page opens
 * the camera's player as the current save, chooses the server address, starts a game on that
 * store, runs the page's action and takes the picture. Change and Deletion are the longer ways to
 * a screen that several pages share. Pages marked home run with an empty server address.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Account;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The transfer of a save and the deletion of the account.</summary>
public class TransferSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("transfer-settings", static game =>
        {
            game.OpenInSettings("terms.title");
            game.Press(Key.Escape);
        }, home: true),
        Page("transfer-register", static game =>
        {
            game.OpenInSettings("transfer.open");
            game.Fill("aoi1542", "abc");
            game.Press(Key.Enter);
        }),
        Page("transfer-register-home", static game => game.OpenInSettings("transfer.open"), home: true),
        Page("transfer-registered", static game => game.Register()),
        Page("transfer-registered-home", static game => game.Register(), home: true),
        Page("transfer-change", static game => Change(game, null)),
        Page("transfer-change-id", static game => Change(game, "transfer.change.id")),
        Page("transfer-change-password", static game => Change(game, "transfer.change.password")),
        Page("transfer-receive", static game => game.Receive()),
        Page("transfer-date", static game =>
        {
            game.Register();
            // The notice of the registration lies on top and has to go before the settings can be
            // opened.
            game.Dismiss("transfer.registered");
            game.OpenInSettings("transfer.receive");
            game.Fill(Transferring.Name, Transferring.Password);
            game.Send();
        }),
        Page("transfer-moved", static _ => MessageDialog.NoticeOf("transfer.moved", "/home/hanako/.local/share/shogi").OpenOnce()),
        Page("transfer-deletion-question", static game => game.OpenInSettings("deletion.ask")),
        Page("transfer-deletion-requested", static game => Deletion(game, 1)),
        Page("transfer-deletion-finished", static game => Deletion(game, 2)),
    ];

    /// <summary>
    /// Registers first, as the change forms belong to a save that already has a transfer name. With
    /// no form given it stops at the choice between them; otherwise it opens that form and fills it
    /// without sending.
    /// </summary>
    private static void Change(Headless game, string? form)
    {
        game.Register();
        game.Tap("common.close");
        game.OpenInSettings("transfer.open");
        if (form is null) return;
        game.Tap(form);
        game.Fill("hana2026", Transferring.Password);
    }

    private static void Deletion(Headless game, int status)
    {
        // Written before the scene loads, since the status decides what the scene shows: 1 for the
        // requested page, 2 for the finished one.
        SaveData.DeleteAccountStatus = status;
        game.App.Scenes.Load(Scene.DeleteAccount);
    }

    private static ScreenPage Page(string name, Action<Headless> then, bool home = false) => new(name, camera =>
    {
        SaveData.Open(camera.Player());
        // Must follow Open, so that the address goes into this player's save, and precede Start,
        // so that the game begins with it.
        SaveData.Server = home ? "" : GameTest.Server.Running.Address.ToString();
        using var game = GameTest.Start(SaveData.Store);
        then(game);
        game.Wait(1);
        camera.Take(game);
    });
}
