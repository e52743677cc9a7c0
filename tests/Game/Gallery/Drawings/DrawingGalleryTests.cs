using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Draws the pages that are no screens (pieces, boards, figures, widgets) and fails on one that stays blank.</summary>
public class DrawingGalleryTests : GameTest
{
    private const string Folder = "drawings";

    [Fact]
    public void EveryPageIsDrawn() =>
        Assert.All(Album.Sheets<IGallerySheet>().SelectMany(static sheet => sheet.Pages).Where(static page => Album.Wants(Folder, page.Name)), static page =>
        {
            Forget();
            using var surface = SKSurface.Create(new SKImageInfo(720, 1280, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
            page.Draw(surface.Canvas);
            using var image = surface.Snapshot();
            Album.Keep(Folder, page.Name, image);
            Assert.False(Album.IsBlank(image), $"{page.Name} is blank");
        });
}
