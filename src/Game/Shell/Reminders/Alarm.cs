using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Shogi.Game.Shell;

/// <summary>Has the game's program started for reminders after it has quit: by timers of the user's service manager, or else by one shell that sleeps.</summary>
internal static class Alarm
{
    private const string TimersNote = "timers", SleeperNote = "sleeper";
    private const int Terminate = 15;

    /// <summary>Gets the folder as its name, then the command. It looks at the clock every minute, since a sleep stands still while the machine is suspended.</summary>
    private const string Sleeper = """
        exec </dev/null >/dev/null 2>&1
        cd /
        for file in "$0"/*.reminder; do
            due=${file##*/}
            while [ -e "$file" ] && left=$((${due%-*} - $(date +%s))) && [ $left -gt 0 ]; do sleep $((left < 60 ? left : 60)); done
            [ ! -e "$file" ] || "$@" "$file"
        done
        """;

    /// <summary>The program may have been started through the runtime's own.</summary>
    private static string[] Command => Path.GetFileName(Environment.ProcessPath) == "dotnet"
        ? [Environment.ProcessPath!, typeof(Alarm).Assembly.Location, DesktopNotifications.Option]
        : [Executable, DesktopNotifications.Option];

    /// <summary>By the name that it was started by: after an update that leads to the new one, when the file of now may be gone.</summary>
    private static string Executable => Read("/proc/self/cmdline").Split('\0')[0] is var name && name.Contains('/') ? Path.GetFullPath(name) : Environment.ProcessPath!;

    public static void Set(string folder, IReadOnlyList<(long Due, string File)> reminders)
    {
        if (SetTimers(folder, reminders)) return;
        // A session of its own: the end of the game's terminal doesn't end it, and one signal ends it with its sleep.
        using var sleeper = Start("setsid", ["sh", "-c", Sleeper, folder, .. Command]);
        if (sleeper is not null) File.WriteAllText(Path.Combine(folder, SleeperNote), sleeper.Id.ToString(CultureInfo.InvariantCulture));
    }

    public static void Cancel(string folder)
    {
        if (Guid.TryParse(Read(Path.Combine(folder, TimersNote)), out var timers)) Run("systemctl", ["--user", "stop", $"{Unit(timers)}-*.timer"]);
        // The number may be somebody else's by now.
        if (int.TryParse(Read(Path.Combine(folder, SleeperNote)), CultureInfo.InvariantCulture, out int id) && id > 1
            && Read($"/proc/{id}/cmdline").Contains($"\0{Sleeper}\0{folder}\0", StringComparison.Ordinal) && kill(-id, Terminate) != 0) _ = kill(id, Terminate);
    }

    private static bool SetTimers(string folder, IReadOnlyList<(long Due, string File)> reminders)
    {
        var timers = Guid.NewGuid();
        string[] runtime = Environment.GetEnvironmentVariable("DOTNET_ROOT") is { } root ? [$"--setenv=DOTNET_ROOT={root}"] : [];
        foreach (var (number, (due, file)) in reminders.Index())
        {
            string when = DateTimeOffset.FromUnixTimeSeconds(due).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
            if (!Run("systemd-run",
            [
                "--user", "--quiet", "--collect", $"--unit={Unit(timers)}-{number}", $"--on-calendar={when} UTC", "--timer-property=RemainAfterElapse=no", .. runtime,
                "--", .. Command, file.Replace("$", "$$", StringComparison.Ordinal),
            ])) return false;
            File.WriteAllText(Path.Combine(folder, TimersNote), timers.ToString());
        }
        return true;
    }

    private static string Unit(Guid timers) => $"shogi-reminder-{timers:N}";

    private static string Read(string file)
    {
        try { return File.ReadAllText(file); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return ""; }
    }

    private static bool Run(string program, string[] arguments)
    {
        using var process = Start(program, arguments);
        if (process is null) return false;
        if (process.WaitForExit(TimeSpan.FromSeconds(2))) return process.ExitCode == 0;
        process.Kill();
        return false;
    }

    private static Process? Start(string program, string[] arguments)
    {
        try { return Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true }); }
        catch (Win32Exception) { return null; }
    }

    [DllImport("libc")]
    private static extern int kill(int process, int signal);
}
