using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Backend;

/// <summary>The whole server is closed. Any reply may say so, and the next finished request that doesn't ends it.</summary>
public static class FullMaintenance
{
    public static bool IsServerMaintenance { get; private set; }

    /// <summary>When it ends, in the operator's words.</summary>
    public static string MaintenanceEndTime { get; private set; } = "";

    public static void SceneChangeOnMaintenance(bool isMaintenance, string endTime)
    {
        if (isMaintenance == IsServerMaintenance) return;
        (IsServerMaintenance, MaintenanceEndTime) = (isMaintenance, isMaintenance ? endTime : "");
        SceneChange.FadeInOut(SaveData.GenerateId != "" ? Scene.Title : isMaintenance ? Scene.Maintenance : Scene.Start);
    }

    /// <summary>Asks for something small, to hear whether the server is back.</summary>
    public static void Reload() => DatabaseTime.GetDatabaseTime();
}
