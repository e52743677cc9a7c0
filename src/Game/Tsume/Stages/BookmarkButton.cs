using Shogi.Game.Art;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>The ribbon of a favourite: filled when it is one.</summary>
internal sealed class BookmarkButton(float x, float y, ButtonKind kind) : UiButton(x, y, 72, 72, Icon.Bookmark, kind)
{
    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink) =>
        Icons.Draw(canvas, Icon, face.MidX, face.MidY, Kind == ButtonKind.Quiet ? 38 : 32, IconFilled ? Palette.Ai : Palette.Ink, 2, IconFilled);
}
