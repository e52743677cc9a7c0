namespace Shogi.Game.Ui;

/// <summary>The way into help from any screen.</summary>
public static class HelpEntry
{
    private const float Fade = .4f;

    public static HelpOrigin Origin { get; private set; } = HelpOrigin.Title;

    public static void Open(HelpOrigin origin)
    {
        Origin = origin;
        SceneChanger.SceneChangeStart(Scene.Help, Fade);
    }
}
