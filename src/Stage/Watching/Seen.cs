using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Something that is to be seen: a node, a spot of it, or a text that it has drawn.</summary>
/// <param name="Name">The name, or the text as it stands.</param>
/// <param name="Box">On the canvas, as far as it isn't cut off.</param>
public sealed record Seen(Node Node, string Name, SKRect Box, string State)
{
    public SKPoint Middle => new(Box.MidX, Box.MidY);
}
