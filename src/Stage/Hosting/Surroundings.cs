using System.Runtime.InteropServices;

namespace Shogi.Stage;

/// <summary>Puts the process's surroundings in order before anything else runs.</summary>
internal static unsafe partial class Surroundings
{
    private const int CharacterType = 0;

    /// <summary>So many bytes more than the last collection beside the frames has left are worth another.</summary>
    private const long Garbage = 8 << 20;

    public static void Prepare()
    {
        if (OperatingSystem.IsLinux()) UseUtf8();
    }

    /// <summary>Under a locale that is missing or not UTF-8 typed kanji are lost and input methods end the process.</summary>
    private static void UseUtf8()
    {
        string? now = Marshal.PtrToStringUTF8(SetLocale(CharacterType, ""));
        if (now is not null && now.Contains("UTF-8", StringComparison.OrdinalIgnoreCase)) return;
        if (now is not null && now.Contains("utf8", StringComparison.OrdinalIgnoreCase)) return;
        SetVariable("LC_ALL", "C.UTF-8", 1);
    }

    /// <summary>Without a handler Xlib ends the process at the first error, and there is one at times while a window closes.</summary>
    public static void ForgiveXErrors(Action displayLost)
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libX11.so.6", out _)) return;
        (_displayLost, _owner) = (displayLost, Environment.CurrentManagedThreadId);
        SetErrorHandler(&Forgive);
        SetLossHandler(&Lost);
    }

    /// <summary>
    /// The C library keeps what freed pictures have used, in holes that the next ones seldom fit; the process would grow with every screen.
    /// So would the runtime's heap, which leaves screens and music that have lived for a while lying for hours.
    /// </summary>
    public static void ReturnFreedMemory()
    {
        if (GC.GetTotalMemory(forceFullCollection: false) > GC.GetGCMemoryInfo(GCKind.Background).PromotedBytes + Garbage)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    private static Action? _displayLost;
    private static int _owner;

    [UnmanagedCallersOnly]
    private static int Forgive(nint display, nint error) => 0;

    /// <summary>Xlib ends the process as soon as this returns.</summary>
    [UnmanagedCallersOnly]
    private static int Lost(nint display)
    {
        // Another thread with a connection of its own hears of it too; it must not end the process while this one saves.
        if (Environment.CurrentManagedThreadId != _owner) Thread.Sleep(Timeout.Infinite);
        _displayLost?.Invoke();
        // Not through the exit handlers, which would use the display again.
        ExitNow(1);
        return 0;
    }

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void ExitNow(int code);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetLossHandler(delegate* unmanaged<nint, int> handler);
}
