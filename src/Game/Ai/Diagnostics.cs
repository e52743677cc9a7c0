using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>
/// What the engines did last, kept in memory. When one of them fails it is written to a file in the profile folder, for
/// whoever looks for the cause. Nothing here fails its caller.
/// </summary>
public static class Diagnostics
{
    private const string FileName = "engine-diagnostics.txt";
    private const int KeptLines = 100;
    private const int LargestFile = 256 * 1024;

    private static readonly Lock Gate = new();
    private static readonly Queue<string> Lines = new();
    private static readonly OrderedDictionary<string, string> Keys = new(StringComparer.Ordinal);

    public static void Breadcrumb(string text)
    {
        lock (Gate)
        {
            Lines.Enqueue(text);
            if (Lines.Count > KeptLines) Lines.Dequeue();
        }
    }

    public static void SetKey(string key, string value)
    {
        lock (Gate) Keys[key] = value;
    }

    /// <summary>The last lines and the keys, as a report has them.</summary>
    public static (string[] Lines, KeyValuePair<string, string>[] Keys) Trail
    {
        get
        {
            lock (Gate) return ([.. Lines], [.. Keys]);
        }
    }

    /// <summary>Writes down a failure that the game survives.</summary>
    public static void Report(string what)
    {
        if (!App.Exists) return;
        var (lines, keys) = Trail;
        string[] report =
        [
            DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture) + " " + what,
            .. keys.Select(key => $"  {key.Key} = {key.Value}"),
            .. lines.Select(line => "  " + line),
        ];
        try
        {
            var path = Path.Combine(App.Current.Host.DataFolder, FileName);
            lock (Gate)
            {
                if (File.Exists(path) && new FileInfo(path).Length > LargestFile) File.Delete(path);
                File.AppendAllLines(path, report);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} cannot be written: {exception.Message}");
        }
    }
}
