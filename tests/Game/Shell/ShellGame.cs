using Shogi.Game.Shell;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

/// <summary>The whole game without a window, from its start.</summary>
public static class ShellGame
{
    /// <param name="prepare">Fills the profile of a player who has been here before.</param>
    public static Headless Start(Action<IPreferences>? prepare = null) => Start(new MemoryPreferences(), prepare);

    public static Headless Start(IPreferences preferences, Action<IPreferences>? prepare = null, params ReadOnlySpan<string> moreScenes)
    {
        prepare?.Invoke(preferences);
        var scenes = Screens.All();
        foreach (string name in moreScenes)
            if (!scenes.Has(name)) scenes.Add(name, static root => root.Attach<EscapeManager>());
        var game = new Headless(scenes, preferences);
        MainManager.Begin(game.App);
        game.Step();
        return game;
    }
}
