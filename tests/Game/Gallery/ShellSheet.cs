/*
 * Describes pictures of the title and of the settings at several scroll positions, in three
 * languages and backgrounds. Page starts a game on preferences held in memory, loads the scene if
 * it is not the title, runs an optional action and draws the canvas. It ends with a check, so a
 * page also fails when the game has gathered errors on the way.
 */
using Shogi.Game.Shell;
using Shogi.Game.Tests.Shell;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Title, settings, first steps and the own page as the running game shows them.</summary>
public class ShellSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("shell-title", "Title"),
        Page("shell-title-en", "Title", 1),
        Page("shell-title-night", "Title", 2, background: 0),
        Page("shell-setting", "Setting"),
        Page("shell-setting-2", "Setting", then: static game => Scroll(game, 1150)),
        Page("shell-setting-3", "Setting", then: static game => Scroll(game, 9999)),
        Page("shell-setting-en", "Setting", 1, then: static game => Scroll(game, 650)),
        Page("shell-setting-night", "Setting", 2, background: 2, then: static game => Scroll(game, 1500)),
    ];

    /// <summary>
    /// Sets the offset directly instead of dragging, then waits for the view to come to rest. It
    /// takes the first scroll view in the tree and throws if the scene has none.
    /// </summary>
    private static void Scroll(Headless game, float to)
    {
        game.App.Scenes.Root!.Tree().OfType<ScrollView>().First().Offset = to;
        game.Wait(1.2);
    }

    private static GalleryPage Page(string name, string scene, int language = 0, int background = 1, Action<Headless>? then = null) => new(name, canvas =>
    {
        // Fresh preferences for each page keep one picture's settings out of the next.
        using var game = ShellGame.Start(new MemoryPreferences(), preferences =>
        {
            preferences.SetInt("LanguageKeySave", language);
            preferences.SetInt("BGConfSave", background);
            preferences.SetText("RankingUserNameSave", "あおい");
            preferences.SetInt("OnlineRateSave", 1542);
            preferences.SetInt("DiamondSave", 120);
            preferences.SetInt("SakinSave", 3480);
        }, "NormalTikyokuSetup", "StageSelect", "KifuplaySetUp", "Record", "Setting", "Help", "MyPage", "AvatarChange", "AvatarShop", "StackShogi");
        // The game starts on the title, so only other scenes are loaded.
        if (scene != "Title") game.App.Scenes.Load(scene);
        game.Wait(.6);
        // Runs after the scene has had .6 to appear, since Scroll looks for a view that must
        // already be there.
        then?.Invoke(game);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        // Checked after drawing, so that errors raised by the drawing count as well.
        Assert.Empty(game.Errors);
    });
}
