using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>For developers: logs the distance to another object in every frame.</summary>
public sealed class DebugTwoDistance : Component
{
    public Node? targetObject { get; set; }

    protected override void Step()
    {
        if (targetObject is { Alive: true }) Log.Info($"{(targetObject.ToCanvas(default) - Node.ToCanvas(default)).Length}");
    }
}
