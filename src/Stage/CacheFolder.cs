using System.Security.Cryptography;
using System.Text;

namespace Shogi.Stage;

/// <summary>Texts that can be fetched again, a file each. A disk that refuses costs only that.</summary>
internal sealed class CacheFolder(string folder)
{
    public string Read(string key)
    {
        string text = "", path = PathOf(key);
        if (File.Exists(path)) Try(() => text = File.ReadAllText(path));
        return text;
    }

    public void Write(string key, string text) => Try(() =>
    {
        string path = PathOf(key);
        Directory.CreateDirectory(folder);
        // First, or a write that fails would leave the older text to be taken for this one.
        File.Delete(path);
        if (text == "") return;
        File.WriteAllText(path + ".new", text);
        File.Move(path + ".new", path);
    });

    private static void Try(Action work)
    {
        try { work(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cache's folder can't be used: {e.Message}");
        }
    }

    /// <summary>A key may hold what no file name can.</summary>
    private string PathOf(string key) => Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key)))[..16] + ".txt");
}
