using System.Text.Json;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>
/// What a player has reached, noted on this machine and sent to nobody: one line of JSON an event. A full file becomes the one older file and a
/// new one begins, so both together stay under twice the limit.
/// </summary>
public static class EventFile
{
    public const int Limit = 256 * 1024;

    private static readonly Lock Writing = new();

    public static string Location => Path.Combine(App.Current.Host.DataFolder, "events.jsonl");

    public static void Note(string name, params ReadOnlySpan<(string Key, object Value)> values)
    {
        var fields = new Dictionary<string, object>
        {
            ["time"] = DateTimeConverter.DateTimeToString(DateTimeConverter.DateTimeNow(), "yyyy/MM/dd HH:mm:ss"),
            ["event"] = name,
        };
        foreach (var (key, value) in values) fields[key] = value;
        string path = Location;
        _ = App.Current.Background.Run(() => Append(path, JsonSerializer.Serialize(fields) + "\n"));
    }

    private static void Append(string path, string line)
    {
        try
        {
            lock (Writing)
            {
                // The serializer writes nothing but ASCII, so letters are bytes.
                if (new FileInfo(path) is { Exists: true } file && file.Length + line.Length > Limit) File.Move(path, path + ".old", overwrite: true);
                File.AppendAllText(path, line);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"An event could not be noted: {exception.Message}");
        }
    }
}
