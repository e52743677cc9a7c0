/*
 * Describes pictures of the piece-stacking game, from its title through a growing tower to the
 * result, the waiting time and the rules. Page opens the game in the row's language, runs the
 * action, lets 1 pass and draws the canvas. Build makes the towers, and the rule pages are
 * generated from a counter.
 */
using Shogi.Game.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Tests.Stacking;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The tower of pieces.</summary>
public class StackingSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("stacking-title", 0, static _ => { }),
        Page("stacking-first-en", 1, static game => StackingScreenTests.Begin(game)),
        Page("stacking", 0, static game => Build(game, 16)),
        Page("stacking-far-zh", 2, static game =>
        {
            Build(game, 16);
            game.Tap("Icon.ZoomOut");
        }),
        Page("stacking-result", 0, static game =>
        {
            SaveData.PlayCountStackShogi = 5;
            Build(game, 6);
            StackingScreenTests.Lose(game);
        }),
        Page("stacking-wait-en", 1, static game =>
        {
            SaveData.PlayCountStackShogi = 5;
            // The waiting time must be running before the tap, which then meets it instead of a
            // new game.
            StackShogiEventManager.SetCoolTime();
            game.Tap("stack.start");
        }),
        .. Enumerable.Range(0, 3).Select(static page => Page($"stacking-rule-{page + 1}", page, game =>
        {
            game.Tap("stack.rules");
            // The counter serves as language too: stacking-rule-3 has page 2, so it uses language
            // 2 and steps on twice.
            for (int turn = 0; turn < page; turn++) game.Tap("Icon.Step");
            game.Wait(1.4);
        })),
    ];

    private static void Build(Headless game, int pieces)
    {
        // Clears the opened screen away, so that only the one with the seeded controller is left
        // to play on.
        game.App.Scenes.Root!.DestroyChildren();
        game.App.Scenes.Root.Add(new StackShogiScreen(new StackShogiGameController(new Random(3))));
        var tower = StackingScreenTests.Begin(game);
        // A drop and its pass add up to 5, which gives a piece the same time to settle however
        // long its fall took.
        foreach (float x in Stacker.Careful(3, pieces)) tower.Pass(5 - tower.Drop(x));
    }

    private static GalleryPage Page(string name, int language, Action<Headless> act) => new(name, canvas =>
    {
        using var game = StackingScreenTests.Open(language);
        act(game);
        game.Wait(1);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
