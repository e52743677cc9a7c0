using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A picture of some nodes alone, without whatever lies under or over them.</summary>
public static class Snapshot
{
    /// <param name="area">In the units of the nodes' parent.</param>
    /// <param name="scale">Pixels for a unit.</param>
    /// <exception cref="IOException">There is no memory for it.</exception>
    public static SKImage Of(SKRect area, float scale, params ReadOnlySpan<Node> nodes)
    {
        var size = new SKImageInfo((int)(area.Width * scale), (int)(area.Height * scale), SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(size) ?? throw new IOException("There is no room for the picture");
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-area.Left, -area.Top);
        foreach (var node in nodes) node.Render(surface.Canvas);
        return surface.Snapshot();
    }
}
