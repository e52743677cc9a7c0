using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>The line to the server.</summary>
public sealed class BackendFeature : Feature
{
    public override void Start(App app) => app.Persistent.Attach<Connection>();
}
