/*
 * Describes pictures of the piece-stacking game, from its title through a growing tower to the
 * result, the waiting time and the rules. Page opens the game in the camera's language and dress,
 * runs the page's own action, lets 1 pass and takes the picture. Build is the shared way to a
 * tower of a given height. Actions that depend on saved values write them before the tap or build
 * that reads them.
 */
using Shogi.Game.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Tests.Stacking;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The tower of pieces.</summary>
public class StackingSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("stacking-title", static _ => { }),
        Page("stacking-first", static game => StackingScreenTests.Begin(game)),
        Page("stacking", static game => Build(game, 16)),
        Page("stacking-far", static game =>
        {
            Build(game, 16);
            game.Tap("Icon.ZoomOut");
        }),
        Page("stacking-result", static game =>
        {
            SaveData.PlayCountStackShogi = 5;
            Build(game, 6);
            StackingScreenTests.Lose(game);
        }),
        Page("stacking-wait", static game =>
        {
            SaveData.PlayCountStackShogi = 5;
            StackShogiEventManager.SetCoolTime();
            game.Tap("stack.start");
        }),
        .. Enumerable.Range(0, 3).Select(static page => Page($"stacking-rule-{page + 1}", game =>
        {
            game.Tap("stack.rules");
            // The first rule page needs no tap, and the third, where page is 2, steps on twice.
            for (int turn = 0; turn < page; turn++) game.Tap("Icon.Step");
            game.Wait(1.4);
        })),
        Page("stacking-debug", static game =>
        {
            Developer.DebugMode = true;
            // The scene is loaded again after DebugMode is switched on, so that the screen is
            // built with it.
            game.App.Scenes.Load(Scene.StackShogi);
            StackingScreenTests.Begin(game);
            game.Tap("Icon.Pen");
        }),
    ];

    /// <summary>
    /// Swaps the screen for one with a seeded controller, so that the tower comes out alike on
    /// repeated runs. Stacker.Careful gets the same 3 as the Random; change both together, as the
    /// drop positions are worked out for that seed.
    /// </summary>
    private static void Build(Headless game, int pieces)
    {
        game.App.Scenes.Root!.DestroyChildren();
        game.App.Scenes.Root.Add(new StackShogiScreen(new StackShogiGameController(new Random(3))));
        var tower = StackingScreenTests.Begin(game);
        // Drop returns the time it used and Pass spends the rest of 5, so a drop that took 2 is
        // followed by a pass of 3.
        foreach (float x in Stacker.Careful(3, pieces)) tower.Pass(5 - tower.Drop(x));
    }

    private static ScreenPage Page(string name, Action<Headless> act) => new(name, camera =>
    {
        using var game = StackingScreenTests.Open(camera.Dress.LanguageKey, () =>
        {
            camera.Dress.PutOn(SaveData.Store);
            BackGroundManager.Apply();
        });
        act(game);
        game.Wait(1);
        camera.Take(game);
    });
}
