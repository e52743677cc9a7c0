using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Maintenance, errors and the terms.</summary>
public class ServerSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("server-maintenance", static _ => { }, closedUntil: "15:00"),
        Page("server-maintenance-title", static game =>
        {
            GameTest.Server.Command("maintenance", "on", "Saturday 26 December, about 15:00 Tokyo time");
            FullMaintenance.Reload();
            game.Tap("maintenance.reload");
        }),
        Page("server-online-closed", static _ => new MaintenanceManager().OpenOnce()),
        Page("server-online-message", static _ =>
        {
            MaintenanceManager.MessageString = Language.Pick(
                "対局サーバーを入れ替えています。\n15時ごろに再開します。", "We are replacing the server.\nBack at about 15:00.", "正在更换对局服务器。\n预计15点左右恢复。");
            new MaintenanceManager().OpenOnce();
        }),
        Page("server-update", static game =>
        {
            (SaveData.KifuUpdateAppVer, ServerSave.StorePageText) = ("9.0", "https://example.org");
            game.Tap("title.replay");
        }),
        Page("server-error", static _ => ErrorCodeManager.OpenDialog(ErrorCode.E14, SaveData.GenerateId)),
        Page("server-signin", static _ => ErrorCodeManager.OpenDialog(ErrorCode.E15, SaveData.GenerateId)),
        Page("server-terms", static game =>
        {
            game.App.Scenes.Load(Scene.Setting);
            game.Tap("terms.title");
        }),
    ];

    private static ScreenPage Page(string name, Action<Headless> then, string? closedUntil = null) => new(name, camera =>
    {
        if (closedUntil is not null) GameTest.Server.Command("maintenance", "on", closedUntil);
        using var game = GameTest.Start(camera.Player());
        then(game);
        game.Wait(1.5);
        camera.Take(game);
    });
}
