using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>The line to the server, and what is measured for it.</summary>
public sealed class BackendFeature : Feature
{
    public override void Start(App app)
    {
        EventFile.NoteCrashes();
        app.Persistent.Attach<Connection>();
        app.Persistent.Attach<PlayerDataSend>();
        new ContinuousMeasurement(8, 24, "Login_8_24").Measure();
        GeneralRows.Others[8] = static row => row.TextOf((int)Language.NowLanguage, 1, static text => MaintenanceManager.MessageString = text);
    }
}
