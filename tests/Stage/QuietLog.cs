using System.Runtime.CompilerServices;

namespace Shogi.Stage.Tests;

/// <summary>The checks make many things fail on purpose; what they expect of the log they read from it.</summary>
internal static class QuietLog
{
    [ModuleInitializer]
    internal static void Begin() => Log.Echo = false;
}
