using System.Text.RegularExpressions;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>
/// Which pages are wanted and where their pictures go. With a folder in SHOGI_GALLERY they are saved there; a pattern in SHOGI_PAGES chooses
/// among them by folder and name, such as <c>^en/tsume</c>. <c>tools/gallery</c> sets both.
/// </summary>
internal static class Album
{
    public static bool Saves => Place.Length > 0;

    private static string Place => Environment.GetEnvironmentVariable("SHOGI_GALLERY") ?? "";

    public static bool Wants(string folder, string name) => Regex.IsMatch($"{folder}/{name}", Environment.GetEnvironmentVariable("SHOGI_PAGES") ?? "");

    /// <summary>One of every class that implements the interface.</summary>
    public static IEnumerable<T> Sheets<T>() => typeof(Album).Assembly.GetTypes()
        .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
        .OrderBy(static type => type.FullName, StringComparer.Ordinal)
        .Select(static type => (T)Activator.CreateInstance(type)!);

    public static void Keep(string folder, string name, SKImage picture)
    {
        if (!Saves) return;
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1))!;
        File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(Path.Combine(Place, folder)).FullName, name + ".png"), data.ToArray());
    }

    public static bool IsBlank(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        var colours = new HashSet<SKColor>();
        for (int y = 5; y < picture.Height; y += 10)
            for (int x = 5; x < picture.Width; x += 10) colours.Add(pixels.GetPixelColor(x, y));
        return colours.Count <= 8;
    }
}
