using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// The second road to a scene, for changes that must happen from anywhere and at any time, such as maintenance. Neither the
/// history nor the back stack knows of it.
/// </summary>
public static class SceneLoader
{
    private static Routine? running;
    private static string? waiting;

    /// <summary>A change is under way.</summary>
    public static bool IsActive => running is { IsDone: false };

    /// <summary>Shows a scene that comes out of the dark. A change under way gives way to it.</summary>
    public static void FirstScene(string name, ISceneLoadEvent? with = null)
    {
        Begin(with, First());

        IEnumerator First()
        {
            with?.LoadFirst();
            App.Current.Scenes.Load(name);
            yield return null;
            while (with?.LoadEffectIn() == false) yield return null;
        }
    }

    /// <summary>Changes the scene. Asked during another change, the last one asked for runs after it.</summary>
    public static void ChangeScene(string name, ISceneLoadEvent? with = null)
    {
        if (IsActive)
        {
            Log.Info("シーンの遷移中に遷移呼び出し");
            waiting = name;
            return;
        }
        Begin(with, Change());

        IEnumerator Change()
        {
            with?.LoadStart();
            while (with?.LoadEffectOut() == false) yield return null;
            App.Current.Scenes.Load(name);
            yield return null;
            while (with?.LoadEffectIdle() == false) yield return null;
            while (with?.LoadEffectIn() == false) yield return null;
        }
    }

    /// <summary>Changes the scene in a later frame, with the idle effect before and after it. Asked during another change, it does nothing.</summary>
    public static void ChangeSceneAsync(string name, ISceneLoadEvent? with = null)
    {
        if (!IsActive) Begin(with, Change());

        IEnumerator Change()
        {
            with?.LoadStart();
            do yield return null;
            while (with?.LoadEffectOut() == false);
            with?.LoadEffectIdle();
            yield return null;
            App.Current.Scenes.Load(name);
            with?.LoadEffectIdle();
            do yield return null;
            while (with?.LoadEffectIn() == false);
        }
    }

    private static void Begin(ISceneLoadEvent? with, IEnumerator steps)
    {
        running?.Stop();
        running = App.Current.Persistent.Run(Steps());

        IEnumerator Steps()
        {
            // The cover goes also when another change takes this one's place.
            try { yield return steps; }
            finally { with?.LoadEnd(); }
            running = null;
            if (waiting is not { } next) yield break;
            waiting = null;
            ChangeScene(next, new FadeInOut());
        }
    }
}
