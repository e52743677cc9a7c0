using System.Diagnostics;
using System.Globalization;

namespace Shogi.Tools;

/// <summary>Long computing waits while somebody measures speed on this machine.</summary>
internal static class Pause
{
    private static readonly string Sign = Path.Combine(Path.GetTempPath(), "shogi-measuring");
    private static long _next;

    public static void WhileMeasuring()
    {
        if (Environment.TickCount64 < Interlocked.Read(ref _next)) return;
        while (IsHeld()) Thread.Sleep(500);
        Interlocked.Exchange(ref _next, Environment.TickCount64 + 500);
    }

    /// <summary>The file names the process that measures, because one that is killed leaves it behind.</summary>
    private static bool IsHeld()
    {
        if (!File.Exists(Sign)) return false;
        try
        {
            using var holder = Process.GetProcessById(int.Parse(File.ReadAllText(Sign), CultureInfo.InvariantCulture));
            return true;
        }
        catch (Exception exception) when (exception is IOException or FormatException or ArgumentException) { return false; }
    }
}
