using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Economy;

public sealed class EconomyFeature : Feature
{
    public override void Start(App app) => AdManager.Fetch();
}
