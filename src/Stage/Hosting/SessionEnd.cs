using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Signing out of Windows ends a program as soon as its window has answered a message that SDL doesn't pass on.</summary>
internal static unsafe partial class SessionEnd
{
    private const uint Ending = 0x16;

    private static Action? _save;

    public static void Watch(SDL_Window* window, Action save)
    {
        if (!OperatingSystem.IsWindows()) return;
        _save = save;
        SetWindowSubclass(SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0), &Hear, 0, 0);
    }

    [UnmanagedCallersOnly]
    private static nint Hear(nint window, uint message, nint word, nint value, nint id, nint data)
    {
        // Without the word another program has refused, and the session goes on.
        if (message == Ending && word != 0) Log.Guard("Saving at the end of the session failed", _save!);
        return DefSubclassProc(window, message, word, value);
    }

    // By their numbers: not every version of the library tells their names.
    [LibraryImport("comctl32.dll", EntryPoint = "#410")]
    private static partial int SetWindowSubclass(nint window, delegate* unmanaged<nint, uint, nint, nint, nint, nint, nint> procedure, nint id, nint data);

    [LibraryImport("comctl32.dll", EntryPoint = "#413")]
    private static partial nint DefSubclassProc(nint window, uint message, nint word, nint value);
}
