using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Shogi.Stage;

/// <summary>The preferences of one profile folder.</summary>
/// <remarks>
/// The file is always replaced as a whole, so whatever ends the process leaves the old or the new one. All members belong to the
/// main thread; only the writing itself runs beside it.
/// </remarks>
public sealed class FilePreferences : MemoryPreferences, IPreferences, IDisposable
{
    private const string Header = "preferences 1";
    private const double WriteDelay = 1;

    /// <summary>For so many seconds another program, such as a virus scanner, may hold the file and keep it from being written.</summary>
    private const double Patience = 5;

    private readonly string _path;
    private readonly CacheFolder _caches;
    private readonly FileStream? _profileLock;
    private readonly List<ProfileTrouble> _troubles = [];
    private Task<string?>? _writing;
    private string? _lastFailure;
    private double _failing;
    private bool _changed;
    private bool _beforeShown;
    private double _waited;
    private bool _closed;

    /// <exception cref="IOException">Another process uses this profile, or the folder cannot be used.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder may not be written.</exception>
    /// <exception cref="UnreadableProfileException">There is a save, but it can't be read.</exception>
    public FilePreferences(string folder) : this(folder, readOnly: false)
    {
    }

    private FilePreferences(string folder, bool readOnly)
    {
        _path = Path.Combine(folder, "preferences.txt");
        _caches = new CacheFolder(Path.Combine(folder, "cache"));
        if (readOnly)
        {
            _closed = true;
            if (!Read()) _troubles.Add(ProfileTrouble.Damaged);
            _troubles.Add(ProfileTrouble.ReadOnly);
            return;
        }
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        _profileLock = new FileStream(Path.Combine(folder, "preferences.lock"), OwnerOnly(FileMode.OpenOrCreate));
        try
        {
            Load();
        }
        catch
        {
            _profileLock.Dispose();
            throw;
        }
    }

    public IReadOnlyList<ProfileTrouble> Troubles => _troubles;

    /// <summary>How often the file was written since this profile was opened.</summary>
    public int WriteCount { get; private set; }

    /// <summary>For a folder that cannot be written: what is in it is read, and changes last as long as the process.</summary>
    /// <exception cref="UnreadableProfileException">There is a save, but it can't be read.</exception>
    public static FilePreferences ReadOnly(string folder) => new(folder, readOnly: true);

    public void Step(double seconds)
    {
        _failing = _lastFailure == null ? 0 : _failing + seconds;
        if (_beforeShown) Flush();
        if (_closed || _writing is { IsCompleted: false }) return;
        TakeResult();
        if (!_changed) return;
        _waited += seconds;
        if (_waited < WriteDelay) return;
        var values = TakeChanges();
        _writing = Task.Run(() => Write(values, _path));
    }

    public void FlushSoon() => _waited = WriteDelay;

    public void FlushBeforeShown() => _beforeShown = true;

    public override bool Flush()
    {
        _beforeShown = false;
        if (_closed) return false;
        TakeResult();
        if (!_changed) return true;
        _writing = Task.FromResult(Write(TakeChanges(), _path));
        TakeResult();
        return !_changed;
    }

    public override string GetCache(string key) => _caches.Read(key);

    public override void SetCache(string key, string text)
    {
        if (!_closed) _caches.Write(key, text);
    }

    public override bool Replace(IReadOnlyDictionary<string, object> values)
    {
        if (_closed) return false;
        // A write that is still running would land on top of this one.
        TakeResult();
        if (!Written(Write([.. values], _path))) return false;
        _changed = false;
        return base.Replace(values);
    }

    public override bool KeepCopy(string label)
    {
        if (_closed) return false;
        string copy = Path.ChangeExtension(_path, $"{label}.txt");
        for (int number = 2; File.Exists(copy); number++) copy = Path.ChangeExtension(_path, $"{label}-{number}.txt");
        return Written(Write([.. Values], copy));
    }

    public void Dispose()
    {
        if (_closed) return;
        Flush();
        for (var waited = Stopwatch.StartNew(); _changed && _failing + waited.Elapsed.TotalSeconds < Patience; Flush()) Thread.Sleep(100);
        _closed = true;
        _profileLock?.Dispose();
    }

    protected override void Changed()
    {
        if (_changed) return;
        _changed = true;
        _waited = 0;
    }

    private KeyValuePair<string, object>[] TakeChanges()
    {
        _changed = false;
        _waited = 0;
        WriteCount++;
        return [.. Values];
    }

    private void TakeResult()
    {
        if (_writing == null) return;
        var failure = _writing.Result;
        _writing = null;
        // A full disk fails every second: one line is enough.
        if (failure != null && failure != _lastFailure) Log.Warning($"The preferences could not be written and will be tried again: {failure}");
        if (failure != null && _failing >= Patience && !_troubles.Contains(ProfileTrouble.NotSaving)) _troubles.Add(ProfileTrouble.NotSaving);
        _lastFailure = failure;
        if (failure != null) Changed();
    }

    private static bool Written(string? failure)
    {
        if (failure != null) Log.Warning($"The preferences could not be written: {failure}");
        return failure == null;
    }

    private static string? Write(KeyValuePair<string, object>[] values, string path)
    {
        var temporary = path + ".new";
        try
        {
            using (var stream = new FileStream(temporary, OwnerOnly(FileMode.Create)))
            {
                // The writer's own encoding throws on half a character, and one such text would keep all others from the disk.
                using (var writer = new StreamWriter(stream, new UTF8Encoding(false), leaveOpen: true) { NewLine = "\n" })
                {
                    writer.WriteLine(Header);
                    foreach (var (key, value) in values) writer.WriteLine(Line(key, value));
                    writer.WriteLine(End(values.Length));
                }
                // Without this a power cut could leave the new name on an empty file.
                stream.Flush(flushToDisk: true);
            }
            File.Move(temporary, path, overwrite: true);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    private void Load()
    {
        if (Read()) return;
        int number = 1;
        while (File.Exists($"{_path}.damaged{number}")) number++;
        var kept = $"{_path}.damaged{number}";
        try
        {
            // The original stays until the next write replaces it, so that the values read are never without a file.
            File.Copy(_path, kept);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            File.Move(_path, kept, overwrite: true);
        }
        Log.Warning($"The preferences were damaged: {Values.Count} values could be read, the file is kept as {Path.GetFileName(kept)}");
        _troubles.Add(ProfileTrouble.Damaged);
        Changed();
    }

    /// <summary>Takes every value that the file holds, if there is one; false when that is not the whole of a file written by this class.</summary>
    private bool Read()
    {
        string text;
        try
        {
            text = File.ReadAllText(_path);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // All that the player has may be in it. It is no damage, and nothing may take its place.
            throw new UnreadableProfileException(_path, e);
        }
        var lines = text.Split('\n');
        bool sound = lines.Length > 2 && lines[0] == Header && lines[^2] == End(lines.Length - 3) && lines[^1] == "";
        // A last line without its end may hold half a number.
        foreach (var line in lines.AsSpan(0, lines.Length - 1))
            if (line != Header && !line.StartsWith("end\t", StringComparison.Ordinal)) sound &= ReadLine(line.Split('\t'));
        return sound;
    }

    private bool ReadLine(string[] parts)
    {
        if (parts.Length != 3) return false;
        object? value = parts[0] switch
        {
            "int" when int.TryParse(parts[2], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) => number,
            "float" when float.TryParse(parts[2], NumberStyles.Float, CultureInfo.InvariantCulture, out var number) => number,
            "text" => Unescape(parts[2]),
            _ => null,
        };
        if (value == null) return false;
        Values[Unescape(parts[1])] = value;
        return true;
    }

    private static string End(int count) => string.Create(CultureInfo.InvariantCulture, $"end\t{count}");

    private static string Line(string key, object value) => value switch
    {
        int number => string.Create(CultureInfo.InvariantCulture, $"int\t{Escape(key)}\t{number}"),
        float number => string.Create(CultureInfo.InvariantCulture, $"float\t{Escape(key)}\t{number:R}"),
        _ => $"text\t{Escape(key)}\t{Escape((string)value)}",
    };

    private static string Escape(string text) => text.AsSpan().IndexOfAny("\\\t\n\r") < 0
        ? text
        : text.Replace("\\", "\\\\").Replace("\t", "\\t").Replace("\n", "\\n").Replace("\r", "\\r");

    private static string Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var result = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            if (letter == '\\' && ++i < text.Length) letter = text[i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var other => other };
            result.Append(letter);
        }
        return result.ToString();
    }

    private static FileStreamOptions OwnerOnly(FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
