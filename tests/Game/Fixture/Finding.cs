using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests;

/// <summary>Finds what a person sees. <c>what</c> is a text key, a text as it is drawn, or a node's name.</summary>
public static class Finding
{
    /// <summary>It is there and nothing lies over it.</summary>
    public static bool Shows(this Headless game, string what) => game.Look(what) is { Covered: false };

    /// <summary>Every text that can be read now.</summary>
    public static List<string> Texts(this Headless game) =>
        [.. Sight.All(game.App).Where(static seen => !seen.Covered && seen.Text != seen.Node.Name).Select(static seen => seen.Text)];

    /// <summary>The widget that shows it, or that it lies in.</summary>
    public static T Find<T>(this Headless game, string what) where T : Node
    {
        for (var node = game.Look(what)?.Node; node is not null; node = node.Parent)
            if (node is T found) return found;
        throw game.Missing($"{typeof(T).Name} {what}");
    }

    /// <summary>The foremost node of a kind that is switched on.</summary>
    public static T Find<T>(this Headless game) where T : Node =>
        game.App.Persistent.Parent!.Tree().OfType<T>().LastOrDefault(static node => node.ActiveInTree) ?? throw game.Missing(typeof(T).Name);

    /// <summary>Every node of a kind in the scene, switched on or not.</summary>
    public static IEnumerable<T> All<T>(this Headless game) where T : Node => game.App.Scenes.Root!.Tree().OfType<T>();

    /// <summary>The scene's one component of a kind.</summary>
    public static T Component<T>(this Headless game) where T : Component => game.All<Node>().Select(static node => node.Find<T>()).OfType<T>().Single();

    /// <summary>The foremost open dialog of the scene.</summary>
    public static DialogOpenClose? Top(this Headless game) => game.All<DialogOpenClose>().LastOrDefault(static dialog => dialog.IsOpen);

    /// <summary>Clicks one after the other, with the time after each that a dialog needs to come or to be gone.</summary>
    public static void TapEach(this Headless game, params ReadOnlySpan<string> things)
    {
        foreach (string what in things)
        {
            game.Tap(what);
            game.Wait(.6);
        }
    }

    /// <summary>Waits up to three seconds until it can be reached, scrolls to it and clicks it.</summary>
    public static void Tap(this Headless game, string what)
    {
        for (int tenths = 0; tenths < 30; tenths++)
        {
            var seen = game.Look(what);
            if (seen is { Covered: false, Target: not null, Box: var box })
            {
                game.Tap(box);
                return;
            }
            for (var above = seen?.Node.Parent; above is not null; above = above.Parent) (above as ScrollView)?.BringIntoView(seen!.Value.Node, slide: false);
            game.Wait(.1);
        }
        throw game.Missing(what);
    }

    /// <summary>Lets frames pass until every request has been answered, also those that an answer has led to.</summary>
    public static void Settle(this Headless game)
    {
        for (int frames = 0; WebRequest.Unanswered > 0; frames++)
        {
            if (frames == 100) throw new TimeoutException("The requests don't end");
            game.Step();
        }
    }

    /// <summary>Waits for a scene and for the end of its fade.</summary>
    public static void WaitForScene(this Headless game, string scene) =>
        game.WaitFor(() => game.App.Scenes.Active == scene && ScreenFadeManager.Instance.Alpha == 0, what: $"for the scene {scene}");

    internal static Sighting? Look(this Headless game, string what)
    {
        string text = Localization.Table.Find(what, Language.NowLanguage);
        return Sight.Find(game.App, seen => seen == what || seen == text);
    }

    private static InvalidOperationException Missing(this Headless game, string what) =>
        new($"{what} is not to be found in {game.App.Scenes.Active}, only: {string.Join(" | ", game.Texts())}");
}
