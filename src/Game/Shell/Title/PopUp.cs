namespace Shogi.Game.Shell;

/// <summary>Something that may want the player's attention on the title.</summary>
/// <param name="Open">Runs the action it is given exactly once: when the dialog has gone, or at once when there is nothing to show after all.</param>
public sealed record PopUp(Func<bool> IsDue, Action<Action> Open);
