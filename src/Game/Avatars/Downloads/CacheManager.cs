using System.Security.Cryptography;
using System.Text;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Avatars;

/// <summary>
/// The packs that one server has sent, kept in the profile. Each file is named after its label and its hash, so that one that has
/// suffered is noticed even while the server is away. A disk that refuses only costs another download. Safe on any thread.
/// </summary>
public sealed class CacheManager(string folder)
{
    private const string Ending = ".sprites";

    /// <summary>That of the profile's server. Main thread only.</summary>
    public static CacheManager Current =>
        new(Path.Combine(App.Current.Host.DataFolder, "packs", HashOf(Encoding.UTF8.GetBytes(SaveKeys.BesideServer("packs")))[..16]));

    public string Folder => folder;

    public static string HashOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    public static void Delete()
    {
        Log.Info("Try ClearCache");
        string all = Path.GetDirectoryName(Current.Folder)!;
        if (!Directory.Exists(all) || Try(() => Directory.Delete(all, recursive: true))) Log.Info("Clear cache success!");
        else Log.Error("Clear cache failed.");
    }

    /// <summary>What is kept of a label, if it is whole and, when a hash is given, that very pack.</summary>
    public byte[]? Read(string label, string? sha256 = null)
    {
        byte[]? found = null;
        Try(() => found = (
            from file in FilesOf(label)
            where file.Length <= PackDto.MostBytes
            let bytes = File.ReadAllBytes(file.FullName)
            let hash = HashOf(bytes)
            where file.Name == NameOf(label, hash) && hash == (sha256 ?? hash)
            select bytes).FirstOrDefault());
        return found;
    }

    public void Write(string label, byte[] bytes) => Try(() =>
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, NameOf(label, HashOf(bytes)));
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
        foreach (var older in FilesOf(label).Where(file => file.FullName != path)) older.Delete();
    });

    /// <summary>
    /// Deletes what is kept of other packs, also by other servers. An earlier state of one of these stays for as long as the new one can't be had,
    /// unless it takes more room.
    /// </summary>
    public void KeepOnly(IEnumerable<PackDto> packs) => Try(() =>
    {
        var sizes = packs.ToLookup(static pack => pack.name, static pack => pack.size);
        var all = new DirectoryInfo(Path.GetDirectoryName(folder)!);
        foreach (var file in all.Exists ? all.GetFiles($"*.*{Ending}*", SearchOption.AllDirectories) : [])
            if (!sizes[file.Name.Split('.')[1]].Any(size => file.Length <= size)) file.Delete();
    });

    private static string NameOf(string label, string hash) => $"{hash}.{label}{Ending}";

    private static bool Try(Action work)
    {
        try { work(); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The packs' folder can't be used: {exception.Message}");
            return false;
        }
        return true;
    }

    /// <summary>Also what a write that was cut short has left.</summary>
    private FileInfo[] FilesOf(string label) => Directory.Exists(folder) ? new DirectoryInfo(folder).GetFiles($"*.{label}{Ending}*") : [];
}
