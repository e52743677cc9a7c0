using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Game.Tests.Openings;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The screens of the openings.</summary>
public class OpeningSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("opening-board", static game => game.App.Scenes.Root!.Add(new SenkeiBoardDialog()).Open(32)),
        Page("opening-board-castle", static game => game.App.Scenes.Root!.Add(new SenkeiBoardDialog()).Open(257)),
        Page("opening-board-debug", static game =>
        {
            (Developer.DebugMode, SaveData.LooksOfBoard, SaveData.LooksOfKoma) = (true, 1, 2);
            game.App.Scenes.Root!.Add(new SenkeiBoardDialog()).Open(72);
        }),
        Page("openings", Ranking),
        Page("openings-rate", static game =>
        {
            Ranking(game);
            game.Tap("opening.ranking.rate");
        }),
        Page("openings-empty", SenkeiRankingTests.Visit),
        Page("openings-debug", static game =>
        {
            (Developer.DebugMode, SaveData.SenkeiIDBest) = (true, 46);
            Ranking(game);
            game.Tap(game.Find<UiHeader>().ActionButton);
            game.Settle();
        }),
        Page("opening-gauge", static game =>
        {
            SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Ibisha, 150);
            SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Sikenbisha, 98);
            SaveData.OnlineHishaSuziRecord(SaveData.HishaSuziType.Sikenbisha, 1);
            game.App.Scenes.Root!.DestroyChildren();
            game.App.Scenes.Root!.Add(new UiGround());
            var card = game.App.Scenes.Root!.Add(new UiCard(32, 572, 656, 200));
            card.Add(new IbifuriGauge(24, 8, online: false));
            card.Add(new IbifuriGauge(24, 100, online: true));
        }),
        Banner("opening-banner", "77 76", "67 66", "28 68", "59 48", "48 38", "38 28", "69 58", "39 38"),
        Banner("opening-banner-first", "28 68"),
    ];

    private static void Ranking(Headless game)
    {
        SenkeiRankingTests.Store(
            (0, 1000, 500), (46, 184, 90), (264, 152, 80), (204, 117, 60), (32, 93, 50), (6, 78, 30), (202, 61, 30), (20, 46, 20), (10, 39, 22), (257, 31, 20),
            (44, 30, 14), (48, 25, 12), (203, 20, 12), (47, 14, 6), (40, 9, 3), (43, 2, 0));
        SenkeiRankingTests.Visit(game);
    }

    private static ScreenPage Banner(string name, params string[] moves) => new(name, camera =>
    {
        using var game = OpeningWatchTests.Sit(profile => camera.Dress.PutOn(profile));
        SaveData.OfflineSenkeiEffect = true;
        OpeningWatchTests.Play(game, moves);
        game.Wait(.6);
        camera.Take(game);
    });

    private static ScreenPage Page(string name, Action<Headless> show) => new(name, camera =>
    {
        using var game = GameTest.Start(camera.Player());
        game.WaitForScene(Scene.Title);
        show(game);
        game.Wait(.6);
        camera.Take(game);
    });
}
