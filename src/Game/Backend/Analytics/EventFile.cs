using System.Text.Json;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>
/// What a player has seen and reached, and when the game has crashed, noted on this machine and sent to nobody: one line of JSON an event. A full
/// file becomes the one older file and a new one begins, so both together stay under twice the limit.
/// </summary>
public static class EventFile
{
    public const int Limit = 256 * 1024;

    public static string Location => Path.Combine(App.Current.Host.DataFolder, "events.jsonl");

    public static void Note(string name, params ReadOnlySpan<(string Key, object Value)> values)
    {
        var fields = new Dictionary<string, object>
        {
            ["time"] = DateTimeConverter.DateTimeNow().ToPattern(),
            ["event"] = name,
        };
        foreach (var (key, value) in values) fields[key] = value;
        Append(Location, JsonSerializer.Serialize(fields) + "\n");
    }

    /// <summary>Before the first event of a run: a report that is younger than the last event has not been noted yet.</summary>
    public static void NoteCrashes()
    {
        var reports = CrashReport.All(App.Current.Host.DataFolder);
        // Where the folder can't be read, asking for the file's time would fail.
        if (reports.Length == 0) return;
        var noted = File.GetLastWriteTimeUtc(Location);
        foreach (var report in reports.Where(report => report.LastWriteTimeUtc > noted)) Note("crash", ("report", report.Name));
    }

    private static void Append(string path, string line)
    {
        try
        {
            // The serializer writes nothing but ASCII, so letters are bytes.
            if (new FileInfo(path) is { Exists: true } file && file.Length + line.Length > Limit) File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, line);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"An event could not be noted: {exception.Message}");
        }
    }
}
