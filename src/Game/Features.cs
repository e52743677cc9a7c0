using Shogi.Game.Account;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Board;
using Shogi.Game.Events;
using Shogi.Game.Help;
using Shogi.Game.LocalGame;
using Shogi.Game.Online;
using Shogi.Game.Openings;
using Shogi.Game.Records;
using Shogi.Game.Shell;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game;

/// <summary>The one place where the game is put together. The program, the checks and the benchmarks all start it from here.</summary>
public static class Features
{
    /// <summary>They start in this order. The shell comes first: it opens the profile.</summary>
    private static Feature[] All =>
    [
        new ShellFeature(),
        new BackendFeature(),
        new AccountFeature(),
        new AvatarsFeature(),
        new EconomyFeature(),
        new ShopFeature(),
        new LocalGameFeature(lobby: static () => new LobbyPage()),
        new HelpFeature(),
        new Stacking.StackingFeature(),
        new TsumeFeature(),
        new RecordsFeature(),
        new OpeningsFeature(),
        new EventsFeature(),
        new OnlineFeature(),
    ];

    public static SceneRegistry Scenes()
    {
        var scenes = new SceneRegistry();
        foreach (var screen in All.SelectMany(static feature => feature.Screens)) scenes.Add(screen.Name, screen.Build);
        return scenes;
    }

    /// <summary>Starts every feature and leads to the title.</summary>
    public static void Begin(App app)
    {
        foreach (var feature in All) feature.Start(app);
        NameDialog.Stored += OnlineServer.UpdateAll;
        LoginTimer.Leaving += OnlineServer.UpdateAll;
        LoginTimer.Leaving += ChackUidReturn.SendData;
        SaveData.RateChanged += SocialManager.PushRate;
        GameMoveController.WeeklyGameEnded += WeeklyReport.AddWeeklyData;
        FullMaintenance.Reloading += static () => OnlineManager.Initialize();
        MainManager.Preloads.Add(AddressableManager.LoadLabels);
        app.Scenes.Loaded += scene => app.Scenes.Root!.Attach(new GoogleAnalyticsScreen(scene == Scene.OnlineGame && !OnlineManager.IsMatching ? "OnlineWating" : scene));
        app.Persistent.Attach<MainManager>();
    }
}
