using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Hides its node from all but debug users, before it is ever drawn.</summary>
public sealed class DebugObjSelf : Component
{
    protected override void OnEnabled() => Node.Active = Developer.DebugMode;
}
