/*
 * Runs routines on one component of the persistent object, attached on first use or when the last
 * is no longer alive; its destruction ends the wait of callers in Prepare.
 */
using System.Collections;
using Shogi.Stage;

namespace Veskaron;

/// <summary>Runs what prepares the engine across changes of scene.</summary>
public sealed class VeskaronRunner : Component
{
    private static VeskaronRunner? s_instance;

    public static new void Run(IEnumerator routine)
    {
        if (s_instance is not { Alive: true }) s_instance = App.Current.Persistent.Attach<VeskaronRunner>();
        ((Component)s_instance).Run(routine);
    }

    protected override void OnDestroyed()
    {
        if (s_instance == this) s_instance = null;
        VeskaronEngineData.OnRunnerDestroyed();
    }
}
