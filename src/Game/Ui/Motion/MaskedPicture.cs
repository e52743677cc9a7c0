using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A drawing that comes into sight from the left, behind a soft edge.</summary>
public sealed class MaskedPicture(float x, float y, float width, float height, Action<SKCanvas, SKRect> paint) : Node(x, y, width, height)
{
    /// <summary>Width of the edge as a share of the picture's.</summary>
    public float Softness { get; init; } = .2f;

    /// <summary>At 0 nothing is seen, at 1 everything.</summary>
    public float Shown { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    protected override void Draw(SKCanvas canvas)
    {
        if (Shown == 0) return;
        if (Shown == 1)
        {
            paint(canvas, Box);
            return;
        }
        float soft = Softness * Width, front = Shown * (Width + soft);
        int saved = canvas.SaveLayer(Box, null);
        paint(canvas, Box);
        using var edge = SKShader.CreateLinearGradient(new(front - soft, 0), new(front, 0), [SKColors.White, SKColors.Transparent], SKShaderTileMode.Clamp);
        using var mask = new SKPaint { Shader = edge, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(mask);
        canvas.RestoreToCount(saved);
    }
}
