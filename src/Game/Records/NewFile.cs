namespace Shogi.Game.Records;

/// <summary>Writes what the player takes elsewhere: records and pictures.</summary>
internal static class NewFile
{
    /// <summary>Writes to the first free one of some numbered paths, never over another file, and tells which it was.</summary>
    /// <exception cref="IOException">Or <see cref="UnauthorizedAccessException"/>; no part of the file is left.</exception>
    public static string Write(Func<int, string> numbered, byte[] content)
    {
        string path = Enumerable.Range(0, int.MaxValue).Select(numbered).First(static name => !Path.Exists(name));
        var file = new FileStream(path, FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 0);
        try
        {
            using (file) file.Write(content);
        }
        catch (IOException)
        {
            File.Delete(path);
            throw;
        }
        return path;
    }
}
