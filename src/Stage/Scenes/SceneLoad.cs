namespace Shogi.Stage;

/// <summary>A scene that is on its way: it stops at 0.9 until it is allowed to take the stage.</summary>
public sealed class SceneLoad(string name)
{
    public const float Held = .9f;

    public string Name { get; } = name;
    public float Progress { get; internal set; }
    public bool Allowed { get; set; }
    public bool Done { get; internal set; }
}
