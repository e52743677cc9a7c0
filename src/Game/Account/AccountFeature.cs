using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>The save that can move, the platform account, and the deletion of the account.</summary>
public sealed class AccountFeature : Feature
{
    public override IEnumerable<Screen> Screens => [new(Scene.DeleteAccount, static root => root.Add(new DeleteAccountManager()))];

    public override void Start(App app) => app.Persistent.Attach<TakeOverTimeManager>();
}
