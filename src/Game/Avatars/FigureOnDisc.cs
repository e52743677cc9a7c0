using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>An avatar on show, kneeling before the gold disc. The box is the disc's.</summary>
public sealed class FigureOnDisc : Node
{
    public FigureOnDisc(float middleX, float middleY, float radius, float scale) : base(middleX - radius, middleY - radius, 2 * radius, 2 * radius)
    {
        float width = FigureArt.Width * scale, height = FigureArt.Height * scale;
        Avatar = Add(new AvatarItem(radius - width / 2, radius + 9 - height / 2, width, height));
    }

    public AvatarItem Avatar { get; }

    protected override void Draw(SKCanvas canvas) => canvas.GoldDisc(Width / 2, Height / 2, Width / 2);
}
