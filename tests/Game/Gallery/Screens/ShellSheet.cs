using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Shell;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Title, settings, first steps and the own page as the running game shows them.</summary>
public class ShellSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("shell-title", "Title"),
        Page("shell-title-after-first-game", "Title", prepare: static player => player.SetInt("cLpE7knNgqNw", 1)),
        Page("shell-steps-1", "Title", prepare: Newcomer),
        Page("shell-steps-2", "Title", prepare: Newcomer, then: static game => Steps(game, 1)),
        Page("shell-steps-3", "Title", prepare: Newcomer, then: static game => Steps(game, 2)),
        Page("shell-steps-4", "Title", prepare: Newcomer, then: static game => Steps(game, 3)),
        Page("shell-mypage", "MyPage"),
        Page("shell-mypage-new", "MyPage", played: false),
        Page("shell-developer", "Title", then: static game =>
        {
            Developer.DebugMode = true;
            game.App.Scenes.Load("Title");
            game.Tap(52, 52);
            game.Wait(.5);
        }),
        new("shell-start", static camera =>
        {
            using var game = GameTest.Start(camera.Player());
            game.App.Scenes.Load(Scene.Start);
            camera.Take(game, atOnce: true);
        }),
        Page("shell-trial-debug", "TumeshogiSetUp", then: static _ => Developer.DebugMode = true),
        Page("shell-ad-debug", "Title", then: static game =>
        {
            Developer.DebugMode = true;
            new AdMainSample().OpenOnce();
            game.Wait(.5);
        }),
        Page("shell-loading", "Title", then: static _ => LoadingOverlay.Instance.Active = true),
        Page("shell-first-problem", "Title", then: static game =>
        {
            new TutorialInductionDialog(static () => { }).OpenOnce();
            game.Wait(.5);
        }),
        Page("shell-question", "Title", then: static game => Open<MessageDialog>(game, 0)),
        Page("shell-exit", "Title", then: static game =>
        {
            game.Press(Key.Escape);
            game.Wait(.5);
        }),
        Page("shell-name", "MyPage", then: static game =>
        {
            game.Tap(game.All<UiButton>().First(static button => button.Icon == Icon.Pen));
            game.Wait(.5);
        }),
        Page("shell-name-empty", "MyPage", then: static game =>
        {
            game.Tap("mypage.rename");
            game.Wait(.5);
            game.Press(Key.Backspace);
            game.Tap("name.ok");
        }),
        Page("shell-name-wide", "NormalGame", prepare: static player => player.SetText("RankingUserNameSave", "WWWWWWWWWW"), then: static game => game.Wait(4)),
        Page("shell-setting", "Setting"),
        Page("shell-setting-3", "Setting", then: static game => Scroll(game, 9999)),
        Page("shell-setting-2", "Setting", then: static game => Scroll(game, 900)),
    ];

    private static void Open<T>(Headless game, int which) where T : UiDialog
    {
        game.All<T>().ElementAt(which).Open();
        game.Wait(.5);
    }

    /// <summary>On to a later page, from the first one as a beginner.</summary>
    private static void Steps(Headless game, int pages)
    {
        game.Tap("wizard.new");
        for (int i = 1; i < pages; i++) game.Tap("common.next");
        game.Wait(.5);
    }

    private static void Scroll(Headless game, float to)
    {
        game.All<ScrollView>().First().Offset = to;
        game.Wait(1.2);
    }

    private static void Newcomer(Profile player) => player.SetInt("BGConfSave", -2);

    private static ScreenPage Page(string name, string scene, Action<Headless>? then = null, Action<Profile>? prepare = null, bool played = true) => new(name, camera =>
    {
        var player = camera.Player();
        if (played) Fill(player, camera.Dress.PlayerName);
        prepare?.Invoke(player);
        using var game = GameTest.Start(player);
        if (scene != "Title") game.App.Scenes.Load(scene);
        game.Wait(.6);
        then?.Invoke(game);
        camera.Take(game);
    });

    private static void Fill(Profile player, string name)
    {
        foreach (var (key, value) in ((string, int)[])
        [
            ("OnlineRateSave", 1542), ("OnlineRankSave", 25), ("OnlineCountAllSave", 248),
            ("OnlineCountWinSave", 142), ("OnlineWinConsectiveSave", 2), ("OnlineBattleLogIndexSave", 10), ("DiamondSave", 120), ("SakinSave", 3480),
        ]) player.SetInt(key, value);
        player.SetText("RankingUserNameSave", name);
        string[] games = ["24_0", "25_0", "26_1", "24_0", "27_1", "25_0", "23_2", "26_3", "25_0", "24_0"];
        for (int i = 0; i < games.Length; i++) player.SetText($"OnlineBattleLogSave{i + 1}", games[i]);
    }
}
