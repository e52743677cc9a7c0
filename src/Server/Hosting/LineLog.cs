using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hosting;

/// <summary>Turns what is logged into plain lines. Of the framework only warnings and errors are heard: the rest would quote calls.</summary>
internal sealed class LineLog(Action<LogLevel, string> write, LogLevel least = LogLevel.Information) : ILoggerProvider, ILogger
{
    public ILogger CreateLogger(string category) => category.StartsWith("Shogi.", StringComparison.Ordinal) ? this : new LineLog(write, LogLevel.Warning);

    public bool IsEnabled(LogLevel level) => level >= least;

    public void Log<TState>(LogLevel level, EventId id, TState state, Exception? exception, Func<TState, Exception?, string> format)
    {
        // A start that fails throws, and whoever started says it in one line.
        if (id.Name == "HostedServiceStartupFaulted") return;
        if (IsEnabled(level)) write(level, exception is null ? format(state, null) : $"{format(state, null)}: {exception}");
    }

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Dispose()
    {
    }
}
