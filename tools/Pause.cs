namespace Shogi.Tools;

/// <summary>Long computing waits while somebody measures speed on this machine.</summary>
internal static class Pause
{
    private static readonly string Sign = Path.Combine(Path.GetTempPath(), "shogi-measuring");
    private static long _next;

    public static void WhileMeasuring()
    {
        if (Environment.TickCount64 < Interlocked.Read(ref _next)) return;
        while (File.Exists(Sign)) Thread.Sleep(500);
        Interlocked.Exchange(ref _next, Environment.TickCount64 + 500);
    }
}
