using Shogi.Game.Store;
using Shogi.Stage;
using Veskaron;

namespace Shogi.Game.AI;

/// <summary>The assistant's settings, and which engine the play history names for it.</summary>
public static class ZevovuVeskaronSettings
{
    public const int HistoryDozuziZivo = 0;
    public const int HistoryVeskaron = 1;
    public const int HistoryVeskaronUnavailable = 2;

    public const int Level = 20;
    public const int ThinkTimeMs = 2000;

    private const int Threads = 4;
    private const int VariableMinMs = 1500;
    private const int VariableEasyCp = 100000;

    private static bool available = VeskaronEngine.IsSupported;
    private static bool unavailableLogged;
    private static bool engineConfigured;

    /// <summary>The server lets the assistant think with its own engine.</summary>
    public static bool Enabled => ServerSave.ZevovuVeskaronUse == 1;

    public static int HistoryAIType => !Enabled ? HistoryDozuziZivo : available ? HistoryVeskaron : HistoryVeskaronUnavailable;

    /// <summary>The assistant's player for a side, or none: then the ordinary hint player serves.</summary>
    public static VeskaronAI? CreateAI(int turn)
    {
        if (!Enabled) return null;
        var ai = AIFactory.Instance.CreateVeskaronAI(Level, turn);
        available = ai is not null;
        if (ai is null)
        {
            if (!unavailableLogged) VeskaronLog.Error("ゼヴォヴの自社AI を生成できない (DozuziZivo で思考する)");
            unavailableLogged = true;
            return null;
        }
        ai.ThinkTimeMs = ThinkTimeMs;
        ConfigureEngine();
        Log.Info($"[Veskaron] ゼヴォヴの自社AI を生成した (Lv{Level}、思考時間 {ThinkTimeMs}ms、手番 {turn})");
        return ai;
    }

    private static void ConfigureEngine()
    {
        if (engineConfigured) return;
        engineConfigured = true;
        VeskaronEngine.SetThreads(Threads);
        VeskaronEngine.SetVariableTime(true, VariableMinMs, VariableEasyCp, 0, 0);
    }
}
