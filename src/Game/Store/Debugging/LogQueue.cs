using System.Collections.Concurrent;
using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>Lines from any thread that wait for the next frame to be logged. One that holds an "@" is an error, and is logged without it.</summary>
public static class LogQueue
{
    private const string ErrorMark = "@";

    private static readonly ConcurrentQueue<string> Lines = new();

    public static void Enqueue(string text) => Lines.Enqueue(text);

    /// <summary>Logs what waits; the root object does so once a frame.</summary>
    public static void Print()
    {
        while (Lines.TryDequeue(out string? text))
        {
            if (text.Contains(ErrorMark, StringComparison.Ordinal)) Log.Error(text.Replace(ErrorMark, "", StringComparison.Ordinal));
            else Log.Info(text);
        }
    }
}
