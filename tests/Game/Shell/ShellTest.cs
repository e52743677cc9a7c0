using System.Reflection;
using Shogi.Game.AI;
using Shogi.Game.Board;
using Shogi.Game.Shell;
using Shogi.Game.Shell.Ui;
using Shogi.Game.Tests.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

/// <summary>Starts the whole game without a window and leaves nothing behind for the next test.</summary>
public abstract class ShellTest : StoreTest
{
    private static readonly (PropertyInfo Hook, object? Value)[] Hooks;

    // Before the first test sets any.
    static ShellTest() =>
        Hooks = [.. typeof(TitleHooks).GetProperties().Where(static hook => hook.CanWrite).Select(static hook => (hook, hook.GetValue(null)))];

    /// <param name="preferences">A new profile unless one is given.</param>
    /// <param name="moreScenes">Empty scenes in the place of features that aren't there.</param>
    public static Headless Start(IPreferences? preferences = null, params ReadOnlySpan<string> moreScenes)
    {
        var scenes = Screens.All();
        foreach (string name in moreScenes)
            if (!scenes.Has(name)) scenes.Add(name, static root => root.Attach<EscapeManager>());
        var game = new Headless(scenes, preferences ?? new Profile());
        MainManager.Begin(game.App);
        game.Step();
        return game;
    }

    /// <summary>A profile that has answered the first questions.</summary>
    public static Profile KnownPlayer()
    {
        var profile = new Profile();
        profile.SetInt("BGConfSave", -1);
        return profile;
    }

    public static void Reset()
    {
        foreach (var (hook, value) in Hooks) hook.SetValue(null, value);
        TitleHooks.Badges.Clear();
        TitleHooks.Gates.Clear();
        MainManager.User = null;
        MainManager.AccountKnown = null;
        GameControllerBase.DebugMode = false;
        BoardHooks.Players = new AiPlayers();
        MainManager.Preloads.Clear();
        (Ground.Style, Fonts.Language) = (GroundStyle.Washi, TextLanguage.Japanese);
    }

    public override void Dispose()
    {
        Reset();
        base.Dispose();
    }
}
