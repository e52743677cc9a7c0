using Shogi.Stage;

namespace VK;

/// <summary>Text files that a developer may look into, beside the app's data.</summary>
public static class FileExtensions
{
    private static string? _basePath;

    public static string BasePath
    {
        get => _basePath ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "shogi");
        set => _basePath = value;
    }

    /// <summary>Opens a file and makes it and its folder where they are missing; null when that fails.</summary>
    /// <param name="force">Starts with an empty file.</param>
    public static FileStream? CreateFile(string path, bool force = true)
    {
        if (path == "") return null;
        string step = "フォルダ作成失敗";
        try
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            if (File.Exists(path))
            {
                step = force ? "ファイル削除失敗" : "ファイルオープン";
                if (!force) return File.Open(path, FileMode.Open);
                File.Delete(path);
            }
            step = "ファイル作成失敗";
            return File.Create(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{step}\nPath : {path}\nException : {exception.Message}");
            return null;
        }
    }

    public static void WriteTextFile(string path, string text)
    {
        path = TextPath(path);
        Log.Info($"FileExtensions.WriteTextFile(string path, string text) Path : {path}");
        using var stream = CreateFile(path);
        if (stream == null) return;
        using var writer = new StreamWriter(stream);
        writer.Write(text);
    }

    /// <summary>Empty when there is no such file.</summary>
    public static string ReadTextFile(string path)
    {
        path = TextPath(path);
        Log.Info($"FileExtensions.ReadTextFile(string path) Path : {path}");
        if (!File.Exists(path)) return "";
        var text = File.ReadAllText(path);
        Log.Info(text);
        return text;
    }

    private static string TextPath(string path)
    {
        path = $"{BasePath}/{path}";
        return path.Contains(".txt", StringComparison.Ordinal) ? path : path + ".txt";
    }
}
