/*
 * Fetches ads at start-up and closes its one banner whenever a scene has loaded.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Economy;

public sealed class EconomyFeature : Feature
{
    public override void Start(App app)
    {
        AdManager.Fetch();
        var banner = new AdBanner();
        app.Scenes.Loaded += _ => banner.Close();
    }
}
