/*
 * Logs each error, but sends a given text to diagnostics only once per process; texts are compared
 * exactly, so a message with a changing number in it is reported anew.
 */
using Shogi.Game.AI;
using Shogi.Stage;

namespace Veskaron;

/// <summary>Errors of the assistant's engine: logged every time, reported once.</summary>
public static class VeskaronLog
{
    private static readonly Lock s_lock = new();
    private static readonly HashSet<string> s_reported = new(StringComparer.Ordinal);

    public static void Error(string message)
    {
        Log.Error(message);
        lock (s_lock)
        {
            if (!s_reported.Add(message)) return;
        }
        Diagnostics.Report(new VeskaronException(message).ToString());
    }
}
