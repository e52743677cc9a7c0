namespace Shogi.Server.Storage;

/// <summary>The SQLite file cannot be trusted any more.</summary>
public sealed class DamagedDatabaseException(string path, Exception? cause = null) : IOException($"The database {path} is damaged", cause)
{
    /// <summary>Keeps the file under another name, so that the next start begins a new one.</summary>
    public void PutAside()
    {
        int number = 1;
        while (File.Exists($"{path}.damaged{number}")) number++;
        // The journal first: a new file must never meet the old one's.
        foreach (string suffix in (string[])["-wal", "-shm", ""])
            if (File.Exists(path + suffix)) File.Move(path + suffix, $"{path}.damaged{number}{suffix}", overwrite: true);
    }
}
