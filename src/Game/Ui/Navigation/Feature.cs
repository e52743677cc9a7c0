using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>What a folder brings to the game. Each has one line in <c>Features</c>.</summary>
public abstract class Feature
{
    public virtual IEnumerable<Screen> Screens => [];

    /// <summary>Runs once at the start, when profile, language and sound are there and before the first scene.</summary>
    public virtual void Start(App app)
    {
    }
}
