using System.Runtime.InteropServices;

namespace Shogi.Stage;

/// <summary>For what is said to whoever has typed the program's name, before it ends again.</summary>
/// <remarks>
/// A windowed program of Windows doesn't hear of the terminal that it was started in and has to join it. One that goes on must not: who
/// closes a terminal ends all that belong to it.
/// </remarks>
public static partial class Terminal
{
    private const int Output = -11, Parent = -1;

    public static TextWriter Out => Joined(static () => Console.Out);
    public static TextWriter Error => Joined(static () => Console.Error);

    private static TextWriter Joined(Func<TextWriter> writer)
    {
        // Output that goes to a file or another program is there already.
        if (OperatingSystem.IsWindows() && GetFileType(GetStdHandle(Output)) == 0) AttachConsole(Parent);
        return writer();
    }

    [LibraryImport("kernel32.dll")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32.dll")]
    private static partial int GetFileType(nint handle);

    [LibraryImport("kernel32.dll")]
    private static partial int AttachConsole(int process);
}
