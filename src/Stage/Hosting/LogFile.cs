using System.Globalization;
using System.Text;

namespace Shogi.Stage;

/// <summary>Keeps the log in the profile folder: the current file and the one before.</summary>
public sealed class LogFile : IDisposable
{
    private const long Largest = 256 * 1024;

    private readonly string _path;
    private StreamWriter? _writer;
    private string _last = "";
    private int _repeated;

    public LogFile(string folder)
    {
        _path = Path.Combine(folder, "log.txt");
        Open();
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        Close();
    }

    /// <summary>The log calls this from one thread at a time.</summary>
    private void Write(LogLevel level, string text)
    {
        if (_writer is null) return;
        string line = $"{level} {text}";
        // A fault that comes back every frame must not push out the lines that explain it.
        if (line == _last)
        {
            _repeated++;
            return;
        }
        try
        {
            TellRepeated();
            _last = line;
            _writer.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {line}"));
            if (_writer.BaseStream.Length > Largest) Open();
        }
        catch (IOException)
        {
            // A full disk: the game goes on without its log.
        }
    }

    private void TellRepeated()
    {
        if (_repeated > 0) _writer?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"    and {_repeated} times more"));
        _repeated = 0;
    }

    private void Close()
    {
        try
        {
            using (_writer) TellRepeated();
        }
        catch (IOException)
        {
            // What a full disk hasn't taken is offered once more at the end.
        }
        _writer = null;
    }

    private void Open()
    {
        Close();
        try
        {
            if (new FileInfo(_path) is { Exists: true, Length: > Largest / 2 }) File.Move(_path, Path.ChangeExtension(_path, ".old.txt"), overwrite: true);
            _writer = new StreamWriter(_path, append: true, new UTF8Encoding(false)) { AutoFlush = true };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"There is no log file: {exception.Message}");
        }
    }
}
