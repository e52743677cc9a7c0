using Shogi.Game.Backend;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Server.Hosting;
using Shogi.Server.Tests;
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
        Away("server-away-title", static _ => { }),
        Changed("server-changed-title", static _ => { }),
        Changed("server-changed-presents", static game => game.Tap("present.title")),
        Away("server-away-online", static _ => new MaintenanceManager().OpenOnce()),
        Away("server-away-presents", static game => game.Tap("present.title")),
        Away("server-away-ranking", static game => game.App.Scenes.Load(Scene.OnlineRanking)),
        Away("server-away-records", static game =>
        {
            OnOffLineKifuManager.currentTabType = KifuPlaySetUpManager.TabType.TagAll;
            game.App.Scenes.Load(Scene.KifuplaySetUp);
        }),
        Away("server-away-error", static _ => ErrorCodeManager.OpenDialog(ErrorCode.E2, SaveData.GenerateId)),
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

    /// <summary>A friend's server that is off.</summary>
    private static ScreenPage Away(string name, Action<Headless> then) => new(name, camera =>
    {
        Connection.HasNetwork = static () => false;
        Take(camera, "https://shogi.example.org:50051", then);
    });

    /// <summary>A friend's server with another certificate than the line names.</summary>
    private static ScreenPage Changed(string name, Action<Headless> then) => new(name, camera =>
    {
        var friend = new TestServer();
        friend.Options = friend.Options with { Certificate = Certificates.Own(friend.Options.DataFolder, TimeProvider.System) };
        Task.Run(friend.Start).GetAwaiter().GetResult();
        try { Take(camera, $"{friend.Address}#{new string('0', 64)}", then); }
        finally { Task.Run(async () => await friend.DisposeAsync()).GetAwaiter().GetResult(); }
    });

    private static void Take(Camera camera, string line, Action<Headless> then)
    {
        var player = camera.Player();
        player.SetText("ServerSave", line);
        using var game = GameTest.Start(player);
        game.Wait(1);
        then(game);
        game.Settle();
        game.Wait(1.5);
        camera.Take(game);
    }

    private static ScreenPage Page(string name, Action<Headless> then, string? closedUntil = null) => new(name, camera =>
    {
        if (closedUntil is not null) GameTest.Server.Command("maintenance", "on", closedUntil);
        using var game = GameTest.Start(camera.Player());
        then(game);
        game.Wait(1.5);
        camera.Take(game);
    });
}
