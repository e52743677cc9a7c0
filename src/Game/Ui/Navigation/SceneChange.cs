namespace Shogi.Game.Ui;

/// <summary>The changes of <see cref="SceneLoader"/>, each with a new fade through black. A scene is given by its name or its number.</summary>
public static class SceneChange
{
    public static void FadeIn(string name) => SceneLoader.FirstScene(name, CreateSceneChangeFadeInOut());

    public static void FadeIn(int number) => FadeIn(Scene.Numbered(number));

    /// <summary>The first scene has nothing to wait behind, so it comes as in <see cref="FadeIn(string)"/>.</summary>
    public static void FadeInAsync(string name) => FadeIn(name);

    public static void FadeInAsync(int number) => FadeIn(number);

    public static void FadeInOut(string name) => SceneLoader.ChangeScene(name, CreateSceneChangeFadeInOut());

    public static void FadeInOut(int number) => FadeInOut(Scene.Numbered(number));

    public static void FadeInOutAsync(string name) => SceneLoader.ChangeSceneAsync(name, CreateSceneChangeFadeInOut());

    public static void FadeInOutAsync(int number) => FadeInOutAsync(Scene.Numbered(number));

    public static FadeInOut CreateSceneChangeFadeInOut() => new();
}
