using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;

namespace Shogi.Server.Tests;

/// <summary>The server as ./serve runs it: a process of its own, with TLS and the real clock. It can be killed, and then starts on the same port again.</summary>
internal sealed class ServerProcess(string dataFolder, params string[] options) : IDisposable
{
    private readonly OwnPort _port = new();
    private Process? _process;

    /// <summary>Unless set, the one that was built beside the running program.</summary>
    public string Program { get; init; } = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Shogi.Server.exe" : "Shogi.Server");

    public Uri Address => new($"https://127.0.0.1:{_port.Number}");

    /// <summary>Of its certificate, once it has started.</summary>
    public string Fingerprint { get; private set; } = "";

    public ConcurrentQueue<string> Errors { get; } = [];

    public Process Process
    {
        get
        {
            (_process ?? throw new InvalidOperationException("The server doesn't run")).Refresh();
            return _process;
        }
    }

    public async Task Start()
    {
        string[] arguments = ["--port", Address.Port.ToString(CultureInfo.InvariantCulture), "--address", Address.ToString(), "--data", dataFolder, .. options];
        _process = Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        _process.ErrorDataReceived += (_, line) =>
        {
            if (line.Data?.Split(':')[0] is not (null or "Information" or "Warning")) Errors.Enqueue(line.Data);
        };
        _process.BeginErrorReadLine();
        string? told;
        do told = await _process.StandardOutput.ReadLineAsync();
        while (told?.Contains('#') == false);
        if (told is null)
        {
            await _process.WaitForExitAsync(); // its last words are heard on another thread
            throw new InvalidOperationException($"The server has not started: {string.Join('\n', Errors)}");
        }
        Fingerprint = told.Split('#')[^1];
    }

    public void Kill()
    {
        using var process = Interlocked.Exchange(ref _process, null);
        process?.Kill();
        process?.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        _port.Dispose();
    }
}
