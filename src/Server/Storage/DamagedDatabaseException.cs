namespace Shogi.Server.Storage;

/// <summary>The SQLite file cannot be trusted any more.</summary>
public sealed class DamagedDatabaseException(string path, Exception? cause = null) : IOException($"The database {path} is damaged", cause)
{
    /// <summary>Keeps the file under another name, so that the next start begins a new one.</summary>
    /// <exception cref="IOException">The disk fails to read it, so it may be sound: nothing has changed.</exception>
    public void PutAside()
    {
        // The journal first: a new file must never meet the old one's.
        string[] suffixes = [.. ((string[])["-wal", "-shm", ""]).Where(suffix => File.Exists(path + suffix))];
        // SQLite takes a page that it doesn't get for a broken one.
        foreach (string suffix in suffixes)
        {
            using var file = File.OpenRead(path + suffix);
            file.CopyTo(Stream.Null);
        }
        int number = 1;
        while (File.Exists($"{path}.damaged{number}")) number++;
        foreach (string suffix in suffixes) File.Move(path + suffix, $"{path}.damaged{number}{suffix}", overwrite: true);
    }
}
