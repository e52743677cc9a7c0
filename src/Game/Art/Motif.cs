using Shogi.Game.Art.Sprites;
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>A costly drawing around (0,0) that is painted once and can then be laid down in any pose.</summary>
/// <param name="Key">Equal for motifs that look the same.</param>
/// <param name="Reach">Holds all of it.</param>
public sealed record Motif(object Key, SKRect Reach, Action<SKCanvas> Paint)
{
    private static readonly PictureCache<(object, float, int)> Pictures = new(limitMegabytes: 24);

    /// <param name="scale">Pixels in a unit.</param>
    public SKImage PictureAt(float scale)
    {
        int width = (int)MathF.Ceiling(Reach.Width * scale), height = (int)MathF.Ceiling(Reach.Height * scale);
        return Pictures.Get((Key, scale, SpriteStore.Version), width, height, (Motif: this, scale), static (target, made) =>
        {
            target.Scale(made.scale);
            target.Translate(-made.Motif.Reach.Left, -made.Motif.Reach.Top);
            made.Motif.Paint(target);
        });
    }
}
