using System.Globalization;

namespace Shogi.Stage;

/// <summary>The app's log. Lines may come from any thread; whoever keeps them listens to <see cref="Written"/>.</summary>
public static class Log
{
    private const int LongestQuote = 300;

    private static readonly Lock Gate = new();

    public static event Action<LogLevel, string>? Written;

    /// <summary>Lines also go to the console. A person at a terminal is spared all that isn't wrong; a file or another program gets every line.</summary>
    public static bool Echo { get; set; } = true;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(string what, Exception exception) => Write(LogLevel.Error, $"{what}: {exception}");

    /// <summary>Does one of several things that must not keep each other from being done. If it throws, that is logged with these words.</summary>
    public static void Guard(string failure, Action step)
    {
        try { step(); }
        catch (Exception exception) { Error(failure, exception); }
    }

    /// <summary>Words from another machine as part of one line: they can neither steer a terminal nor pass for a line of ours.</summary>
    public static string Quote(string words) => string.Concat(words.Take(LongestQuote).Select(static letter => char.GetUnicodeCategory(letter)
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator ? ' ' : letter));

    private static void Write(LogLevel level, string text)
    {
        lock (Gate)
        {
            try
            {
                if (Echo && (level != LogLevel.Info || Console.IsErrorRedirected)) Console.Error.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
            }
            catch (IOException)
            {
                // A desktop sends the console to a file, and the disk may be full.
            }
            Written?.Invoke(level, text);
        }
    }
}
