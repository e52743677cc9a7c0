using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Lies where something is played, and keeps maintenance from calling the player away before its result has been left.</summary>
/// <param name="isNow">Whether it is being played now; always, unless given.</param>
public sealed class AtPlay(Func<bool>? isNow = null) : Component
{
    private static readonly List<AtPlay> Places = [];

    public static bool IsAnybody => Places.Exists(static place => place.IsNow);

    private bool IsNow => isNow?.Invoke() ?? true;

    protected override void Awake() => Places.Add(this);

    protected override void OnDestroyed() => Places.Remove(this);
}
