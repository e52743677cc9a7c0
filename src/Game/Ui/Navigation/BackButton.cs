using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>The screens on the way here, each once and without the play screens, for the back buttons that lead out of a game.</summary>
public static class BackButton
{
    public const string BaseScene = Scene.Title;

    private static readonly Stack<string> SceneNames = new();

    public static IReadOnlyList<string> IgnoreScenes { get; } = [Scene.NormalGame, Scene.OnlineGame, Scene.OnlineKansouGame, Scene.KifuPlay, Scene.TumeshogiGame];

    /// <summary>From the latest screen down.</summary>
    public static IReadOnlyCollection<string> Stack => SceneNames;

    /// <summary>Told before a named change, with the name of the next screen.</summary>
    public static event Action<string>? Changing;

    public static void ChangeScene(string name)
    {
        Changing?.Invoke(name);
        if (!SceneNames.Contains(name) && !IgnoreScenes.Contains(name)) SceneNames.Push(name);
    }

    /// <summary>Takes a screen out of the way back, so that it comes on top when it is entered again.</summary>
    public static void Forget(string name)
    {
        string[] others = [.. SceneNames.Where(other => other != name).Reverse()];
        SceneNames.Clear();
        foreach (string other in others) SceneNames.Push(other);
    }

    public static void StackReset()
    {
        SceneNames.Clear();
        SceneNames.Push(BaseScene);
        SceneChanger.ForgetHistory();
    }

    public static void BackScene()
    {
        SceneNames.TryPop(out _);
        while (SceneNames.TryPeek(out string? top) && top == App.Current.Scenes.Active) SceneNames.Pop();
        string target = SceneNames.TryPeek(out string? below) ? below : BaseScene;
        // Both memories end at the same place, or the other back button would lead forward again.
        SceneChanger.CutHistoryTo(target);
        SceneChanger.SceneChangeStart(target);
    }

    internal static void CutTo(string name)
    {
        if (!SceneNames.Contains(name)) return;
        while (SceneNames.Peek() != name) SceneNames.Pop();
    }
}
