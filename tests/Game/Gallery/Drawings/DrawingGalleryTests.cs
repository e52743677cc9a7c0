using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Draws the pages that are no screens (pieces, boards, figures, widgets) and fails on one that stays blank.</summary>
public class DrawingGalleryTests : GameTest
{
    private const string Folder = "drawings";

    public static IEnumerable<TheoryDataRow<string>> Names => Pages.Where(static page => Album.Wants(Folder, page.Name)).Select(static page => new TheoryDataRow<string>(page.Name));

    private static IEnumerable<GalleryPage> Pages => Album.Sheets<IGallerySheet>().SelectMany(static sheet => sheet.Pages);

    [Theory(SkipTestWithoutData = true)]
    [MemberData(nameof(Names))]
    public void PageIsDrawn(string name)
    {
        using var surface = SKSurface.Create(new SKImageInfo(720, 1280, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        Pages.Single(page => page.Name == name).Draw(surface.Canvas);
        using var image = surface.Snapshot();
        Album.Keep(Folder, name, image);
        Assert.False(Album.IsBlank(image), $"{name} is blank");
    }
}
