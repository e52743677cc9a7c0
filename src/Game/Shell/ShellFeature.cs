/*
 * Declares the scenes of the shell and, in Start, prepares what they rely on: the save is opened
 * first, then the settings are applied, and then the components that outlive a scene are attached.
 * The start scene applies the settings once more and asks MainManager to start over.
 */
using Shogi.Game.Account;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Start, title, settings and my page, and what outlives every screen.</summary>
public sealed class ShellFeature : Feature
{
    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.Title, static root =>
        {
            root.Add(new TitleScreen(root.Attach<TitleManager>()));
            root.Attach<ChackUidReturn>();
        }),
        new(Scene.Setting, static root => root.Add(new SettingScreen())),
        new(Scene.MyPage, static root => root.Add(new MyPageScreen())),
        new(Scene.Maintenance, static root => root.Add(new MaintenanceScreen())),
        new(Scene.Start, static root =>
        {
            ApplySettings();
            root.Add(new StartScreen());
            // While a start is under way StartOver returns at once, so the scene that MainManager
            // itself loads doesn't begin a second one. Loaded later, it does begin the game anew.
            MainManager.Instance?.StartOver();
        }),
    ];

    public override void Start(App app)
    {
        DateTimeConverter.UseEverywhere();
        SaveData.Open(app.Preferences);
        // Only the first two characters count, so "ja-JP" becomes "ja"; null or a shorter text
        // gives "". It has to be set before ApplySettings, which calls SetLanguage.
        Language.System = app.Host.SystemLanguage is { Length: >= 2 } language ? language[..2] : "";
        ApplySettings();
        app.Persistent.Attach<LoginTimer>();
        app.Persistent.Attach<SceneChanger>();
        app.Persistent.Attach<SoundManager>();
        app.Persistent.Attach<ProfileNotice>();
        app.Persistent.Attach<LocalNotificationController>();
        app.Scenes.Loaded += DivineRewardDialog.SceneLoaded;
        PromptRows.Connect();
        app.Persistent.Attach(new iOSBackground(Scene.Title, new AdjustBackground(static canvas => GroundArt.DrawDimmed(canvas, Ground.Style))));
    }

    /// <summary>At every start, since another save may have taken the place of the one that the process began with.</summary>
    private static void ApplySettings()
    {
        var setting = ShogiSingleton.instance.gameSetting;
        Language.SetLanguage();
        BackGroundManager.Apply();
        BasicSettingManager.SetMoveDisplay();
        SoundManager.SettingChengeBGM(setting.soundBGM);
        SoundManager.SettingChengeSE(setting.soundKoma);
        ShogiSingleton.instance.SleepSetting(setting.notSleep);
    }
}
