/*
 * Shows the dialogs, rankings, gauges and diagrams of the openings in a headless game. Page waits
 * for the title and lets an action add nodes to the scene's root or visit the ranking. Banner sits
 * down at a table instead and plays real moves, as the banner answers to them. Values in SaveData
 * and Developer are set before the node or screen that shows them is made.
 */
using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Game.Tests.Openings;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The screens of the openings, and the diagrams of all of them.</summary>
public class OpeningSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("opening-board", 0, static game => game.App.Scenes.Root!.Add(new SenkeiBoardDialog()).Open(32)),
        Page("opening-board-en", 1, static game => game.App.Scenes.Root!.Add(new SenkeiBoardDialog()).Open(257)),
        Page("opening-board-debug", 2, static game =>
        {
            (Developer.DebugMode, SaveData.LooksOfBoard, SaveData.LooksOfKoma) = (true, 1, 2);
            game.App.Scenes.Root!.Add(new SenkeiBoardDialog()).Open(72);
        }, dark: true),
        Page("openings", 0, Ranking),
        Page("openings-rate-en", 1, static game =>
        {
            // The ranking must be open before its order can be switched to the rate.
            Ranking(game);
            game.Tap("opening.ranking.rate");
        }, dark: true),
        Page("openings-empty", 2, SenkeiRankingTests.Visit),
        Page("openings-debug", 0, static game =>
        {
            (Developer.DebugMode, SaveData.SenkeiIDBest) = (true, 46);
            Ranking(game);
            game.Tap(game.Find<UiHeader>().ActionButton);
            game.Settle();
        }),
        Page("opening-gauge-en", 1, static game =>
        {
            // Against the machine this makes 150 to 98, about 60 percent for the first side.
            // Online there is a single record, so that gauge leans wholly to one side.
            SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Ibisha, 150);
            SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Sikenbisha, 98);
            SaveData.OnlineHishaSuziRecord(SaveData.HishaSuziType.Sikenbisha, 1);
            game.App.Scenes.Root!.Add(new UiGround());
            var card = game.App.Scenes.Root!.Add(new UiCard(32, 572, 656, 200));
            card.Add(new IbifuriGauge(24, 8, online: false));
            card.Add(new IbifuriGauge(24, 100, online: true));
        }),
        Banner("opening-banner", 0, 1, "77 76", "67 66", "28 68", "59 48", "48 38", "38 28", "69 58", "39 38"),
        Banner("opening-banner-en", 1, 0, "28 68"),
        .. SenkeiData.All.Chunk(12).Select(static (rows, page) => Page($"opening-diagrams-{page + 1:00}", 0, game => AddDiagrams(game.App.Scenes.Root!, rows))),
    ];

    private static void Ranking(Headless game)
    {
        // A row is an id and two counts, the third number never above the second. The rows fall by
        // the second number, but not by the share: 257 has 20 of 31, about 65 percent, and 46 has
        // 90 of 184, about 49. So the page sorted by rate looks different.
        SenkeiRankingTests.Store(
            (0, 1000, 500), (46, 184, 90), (264, 152, 80), (204, 117, 60), (32, 93, 50), (6, 78, 30), (202, 61, 30), (20, 46, 20), (10, 39, 22), (257, 31, 20),
            (44, 30, 14), (48, 25, 12), (203, 20, 12), (47, 14, 6), (40, 9, 3), (43, 2, 0));
        // Visited only after storing; the page openings-empty makes the visit alone.
        SenkeiRankingTests.Visit(game);
    }

    private static void AddDiagrams(Node root, Formation[] rows)
    {
        root.Add(new UiGround());
        foreach (var (i, row) in rows.Index())
        {
            float x = 4 + i % 3 * 240, y = i / 3 * 320;
            root.Add(new UiText(x + 115, y + 32, $"{row.Id} {row.Name(0)}", 20, Tone.Text, TextAlign.Centre, Font.SansBold, 230));
            // With the pivot at 0 the diagram shrinks towards its upper left corner and stays at
            // the x and y given.
            root.Add(new FormationDiagram(x, y + 56) { Formation = row, ScaleX = .4f, ScaleY = .4f, PivotX = 0, PivotY = 0 });
        }
    }

    /// <summary>
    /// A move is written as the square it leaves and the square it goes to, as in 77 76.
    /// </summary>
    private static GalleryPage Banner(string name, int language, int background, params string[] moves) => new(name, canvas =>
    {
        using var game = OpeningWatchTests.Sit(profile =>
        {
            profile.SetInt("LanguageKeySave", language);
            profile.SetInt("BGConfSave", background);
        });
        // Switched on before the moves, because the banner is set off while they are played.
        SaveData.OfflineSenkeiEffect = true;
        OpeningWatchTests.Play(game, moves);
        game.Wait(.6);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });

    private static GalleryPage Page(string name, int language, Action<Headless> show, bool dark = false) => new(name, canvas =>
    {
        var profile = GameTest.KnownPlayer();
        profile.SetInt("LanguageKeySave", language);
        profile.SetInt("BGConfSave", dark ? 0 : 1);
        using var game = GameTest.Start(profile);
        // The actions use the root of the current scene, so the title has to be there first.
        game.WaitForScene(Scene.Title);
        show(game);
        game.Wait(.6);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
