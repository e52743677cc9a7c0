using System.Collections;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>The whole server is closed. Any reply may say so, and the next finished request that doesn't ends it.</summary>
public static class FullMaintenance
{
    private static Routine? change;

    public static bool IsServerMaintenance { get; private set; }

    /// <summary>When it ends, in the operator's words.</summary>
    public static string MaintenanceEndTime { get; private set; } = "";

    /// <summary>The player asks whether the server is back.</summary>
    public static event Action? Reloading;

    /// <summary>The screens follow as soon as nobody plays.</summary>
    public static void SceneChangeOnMaintenance(bool isMaintenance, string endTime)
    {
        if (isMaintenance == IsServerMaintenance) return;
        (IsServerMaintenance, MaintenanceEndTime) = (isMaintenance, isMaintenance ? endTime : "");
        // What began and ended during one game was never seen.
        if (change is { IsDone: false }) change.Stop();
        else change = App.Current.Persistent.Run(ChangeScene());
    }

    /// <summary>Asks for something small, to hear whether the server is back.</summary>
    public static void Reload()
    {
        DatabaseTime.GetDatabaseTime();
        Reloading?.Invoke();
    }

    private static IEnumerator ChangeScene()
    {
        bool waited = false;
        for (; SceneChanger.IsChanging || AtPlay.IsAnybody; waited = true) yield return null;
        string scene = SaveData.GenerateId != "" ? Scene.Title : IsServerMaintenance ? Scene.Maintenance : Scene.Start;
        // Whoever has gone there meanwhile finds it as it should be.
        if (!waited || App.Current.Scenes.Active != scene) SceneChange.FadeInOut(scene);
    }
}
