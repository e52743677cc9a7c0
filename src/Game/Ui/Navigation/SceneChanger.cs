using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// The ordinary way from screen to screen: fade to black, load, fade in. It lives as long as the app and remembers every
/// screen it was asked for, so that a screen's back button can go the same way back.
/// </summary>
public sealed class SceneChanger : Component
{
    public const float FadeTime = .2f;

    private static SceneChanger? instance;

    private readonly List<string> _history = [];

    /// <summary>The next scene is shown without a fade.</summary>
    public static bool FadeOffFlg { get; set; }

    /// <summary>The screen named by the latest request.</summary>
    public static string NowSceneName { get; private set; } = Scene.Start;

    /// <summary>The one before it.</summary>
    public static string LastSceneName { get; private set; } = Scene.Start;

    /// <summary>The screen of now is fading out.</summary>
    public static bool IsChanging => instance is { SceneChangePush: true };

    /// <summary>A change is under way; further ones are not started.</summary>
    public bool SceneChangePush { get; private set; }

    /// <summary>Changes the screen and remembers it for the way back.</summary>
    public static void SceneChangeStart(string name) => Change(name, FadeTime, remember: true);

    /// <summary>Changes the screen with a longer fade. The way back skips it.</summary>
    public static void SceneChangeStart(string name, float fadeTime) => Change(name, fadeTime, remember: false);

    /// <summary>Changes to a scene by its <see cref="ShogiSingleton.SceneName"/>, unseen by either memory.</summary>
    public static void SceneChangeStart(int number)
    {
        string name = Scene.Numbered(number);
        if (instance is null) App.Current.Scenes.Load(name);
        else instance.Begin(name, FadeTime);
    }

    /// <summary>One screen back, or to the title when there is none.</summary>
    public static void SceneBack()
    {
        var history = instance?._history;
        if (history is not { Count: > 1 })
        {
            history?.Clear();
            SceneChangeStart(BackButton.BaseScene);
            return;
        }
        history.RemoveAt(history.Count - 1);
        string name = history[^1];
        history.RemoveAt(history.Count - 1);
        BackButton.CutTo(name);
        SceneChangeStart(name);
    }

    public static void SetLastSceneName(string name)
    {
        LastSceneName = NowSceneName;
        NowSceneName = name;
    }

    /// <summary>Forgets the way after a screen that was reached by another back button.</summary>
    internal static void CutHistoryTo(string name)
    {
        if (instance?._history is not { } history) return;
        int at = history.LastIndexOf(name);
        if (at >= 0) history.RemoveRange(at, history.Count - at);
        else history.Clear();
    }

    internal static void ForgetHistory() => instance?._history.Clear();

    protected override void Awake()
    {
        instance = this;
        NowSceneName = LastSceneName = Scene.Start;
        // The very first scene is shown as it is.
        FadeOffFlg = true;
        App.Current.Scenes.Loaded += Arrive;
    }

    protected override void OnDestroyed()
    {
        App.Current.Scenes.Loaded -= Arrive;
        if (instance == this) instance = null;
    }

    private static void Change(string name, float fadeTime, bool remember)
    {
        BackButton.ChangeScene(Scene.Known(name));
        SetLastSceneName(name);
        if (instance is null)
        {
            App.Current.Scenes.Load(name);
            return;
        }
        if (remember) instance._history.Add(name);
        instance.Begin(name, fadeTime);
    }

    private void Begin(string name, float fadeTime)
    {
        if (SceneChangePush) return;
        FadeOffFlg = false;
        SceneChangePush = true;
        ScreenFadeManager.Instance.FadeOut(fadeTime, () => App.Current.Scenes.Load(name));
    }

    private void Arrive(string name)
    {
        SceneChangePush = false;
        // A scene that came by another road in the middle of a fade also ends that one's change.
        if (!FadeOffFlg) ScreenFadeManager.Instance.FadeIn(FadeTime);
        // A scene that arrives by another road is shown at once.
        FadeOffFlg = true;
    }
}
