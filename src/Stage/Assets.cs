namespace Shogi.Stage;

/// <summary>The files that come with the program, below its folder "assets".</summary>
public static class Assets
{
    public static string Root { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    public static string PathOf(string name) => Path.Combine(Root, name);

    public static bool Has(string name) => File.Exists(PathOf(name));

    public static Stream Open(string name) => File.OpenRead(PathOf(name));

    public static string ReadText(string name) => File.ReadAllText(PathOf(name));
}
