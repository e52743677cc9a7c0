using Shogi.Engines;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>The one engine of the process and its library.</summary>
public static class ShogiEngine
{
    /// <summary>The engine's handle, 0 when there is none.</summary>
    public static nint m_nEngine { get; internal set; }

    /// <summary>The entry points; tests put their own in place.</summary>
    public static IShogiEngineLibrary Library { get; set; } = ShogiEngineLibrary.Instance;

    private static bool s_ssIsThinkingUnavailable;

    /// <summary>The engine's own progress. It is asked every frame, and a turn must not end because a meter has nothing to show.</summary>
    public static int ProgressNative()
    {
        try { return Library.GetEngineThinkProgress(m_nEngine); }
        catch (Exception) { return 0; }
    }

    public static bool IsEngineThinkingNative()
    {
        if (m_nEngine == 0 || s_ssIsThinkingUnavailable) return false;
        try
        {
            return Library.SS_IsThinking(m_nEngine) != 0;
        }
        catch (Exception exception)
        {
            s_ssIsThinkingUnavailable = true;
            Log.Warning("[ShogiEngine] SS_IsThinking unavailable: " + exception.Message);
            return false;
        }
    }
}
