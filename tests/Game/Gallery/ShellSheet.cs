using Shogi.Game.Art.Figures;
using Shogi.Game.Shell;
using Shogi.Game.Store;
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
    ];

    private static GalleryPage Page(string name, string scene, int language = 0, int background = 1, Action<Headless>? then = null) => new(name, canvas =>
    {
        using var game = ShellGame.Start(new MemoryPreferences(), preferences =>
        {
            preferences.SetInt("LanguageKeySave", language);
            preferences.SetInt("BGConfSave", background);
            preferences.SetText("RankingUserNameSave", "あおい");
            preferences.SetInt("OnlineRateSave", 1542);
            preferences.SetInt("DiamondSave", 120);
            preferences.SetInt("SakinSave", 3480);
        }, "NormalTikyokuSetup", "StageSelect", "KifuplaySetUp", "Record", "Setting", "Help", "MyPage", "AvatarChange", "AvatarShop", "StackShogi");
        if (scene != "Title") game.App.Scenes.Load(scene);
        game.Wait(.6);
        then?.Invoke(game);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        Assert.Empty(game.Errors);
    });
}
