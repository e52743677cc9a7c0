namespace Shogi.Bench;

/// <summary>The programs that ./play and ./serve have built. Only they are compiled ahead, and so start as people see them start.</summary>
internal static class Published
{
    public static string? Game => Find("game", "Shogi.Game");
    public static string? Server => Find("server", "Shogi.Server");

    private static string? Find(string name, string program)
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "out", name, program) is var path && File.Exists(path)) return path;
        return null;
    }
}
