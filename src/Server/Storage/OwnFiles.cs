namespace Shogi.Server.Storage;

/// <summary>The server's folder, which only its owner may enter.</summary>
internal static class OwnFiles
{
    public static void MakeFolder(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>Waits up to a minute until no other process holds the file.</summary>
    public static async Task<IDisposable> Lock(string path)
    {
        for (int tries = 0; ; tries++)
        {
            try { return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (tries < 600 && File.Exists(path)) { await Task.Delay(100); }
        }
    }

    /// <summary>Writes a file whole or not at all. If another process was quicker, its file stays.</summary>
    public static void WriteOnce(string path, byte[] bytes)
    {
        string temporary = $"{path}.{Path.GetRandomFileName()}";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(temporary, options))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        try { File.Move(temporary, path); }
        catch (IOException) when (File.Exists(path)) { File.Delete(temporary); }
    }
}
