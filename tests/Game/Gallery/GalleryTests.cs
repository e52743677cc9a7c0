using System.Text.RegularExpressions;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>
/// Draws every page of the gallery and fails on one that stays blank. With a folder in SHOGI_GALLERY the pictures are saved there:
/// <c>SHOGI_GALLERY=/tmp/gallery ./test game</c>. A pattern in SHOGI_PAGES chooses pages by their names.
/// </summary>
public class GalleryTests : GameTest
{
    public static IEnumerable<TheoryDataRow<string>> Names => Pages()
        .Where(static page => Regex.IsMatch(page.Name, Environment.GetEnvironmentVariable("SHOGI_PAGES") ?? ""))
        .Select(page => new TheoryDataRow<string>(page.Name));

    [Theory]
    [MemberData(nameof(Names))]
    public void PageIsDrawn(string name)
    {
        var page = Pages().Single(page => page.Name == name);
        using var surface = SKSurface.Create(new SKImageInfo(720, 1280, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        page.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        if (Environment.GetEnvironmentVariable("SHOGI_GALLERY") is { Length: > 0 } folder)
        {
            Directory.CreateDirectory(folder);
            using var data = image.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(Path.Combine(folder, name + ".png"), data.ToArray());
        }
        using var pixels = image.PeekPixels();
        var colours = new HashSet<SKColor>();
        for (int y = 5; y < 1280; y += 10)
            for (int x = 5; x < 720; x += 10) colours.Add(pixels.GetPixelColor(x, y));
        Assert.True(colours.Count > 8, $"{name} shows {colours.Count} colours");
    }

    private static IEnumerable<GalleryPage> Pages() =>
        typeof(GalleryTests).Assembly.GetTypes()
            .Where(type => type.IsClass && !type.IsAbstract && type.IsAssignableTo(typeof(IGallerySheet)))
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .SelectMany(type => ((IGallerySheet)Activator.CreateInstance(type)!).Pages);
}
