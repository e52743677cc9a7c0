/*
 * Picks the four colours of a button and shades its face for pointer and press. Of gives the set
 * for a kind and state, and FaceAt works from the Face in that set. UiButton skips a fill or
 * outline with alpha 0, so Clear means that nothing is drawn. The dark flag matters for Quiet
 * alone.
 */
using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>What a button of one kind and state is painted with.</summary>
internal readonly record struct ButtonColours(SKColor Face, SKColor Edge, SKColor Text, SKColor Outline)
{
    private static readonly SKColor Clear = SKColors.Transparent;

    public static ButtonColours Of(ButtonKind kind, bool enabled, bool dark)
    {
        if (!enabled)
        {
            return kind == ButtonKind.Quiet
                ? new(Clear, Clear, dark ? Ground.Soft : Palette.OffText, Clear)
                : new(Palette.OffFace, Palette.OffFace, Palette.OffText, Palette.OffLine);
        }
        return kind switch
        {
            ButtonKind.Primary => new(Palette.Ai, Palette.AiDeep, Palette.White, Palette.Rgb(0x4A6490, .55)),
            ButtonKind.Danger => new(Palette.Shu, Palette.ShuDeep, Palette.White, Palette.Rgb(0xCC6048, .55)),
            ButtonKind.Reward => new(Palette.Rgb(0xE9CE8C), Palette.Rgb(0xA57F30), Palette.Rgb(0x3B2A0A), Palette.Rgb(0xF7E7BD, .55)),
            ButtonKind.Quiet => new(Clear, Clear, dark ? Ground.Accent : Palette.Ai, Clear),
            _ => new(Palette.Paper, Palette.Rgb(0xC9B897), Palette.Ink, Palette.Rgb(0xB7A78B)),
        };
    }

    /// <summary>The face under the pointer and, by <paramref name="press"/> from 0 to 1, pressed down.</summary>
    public SKColor FaceAt(ButtonKind kind, bool hovered, float press, bool dark)
    {
        // Quiet has no face to shade, so it gets a faint tint. The stronger one wins: under the
        // pointer .09 holds until press passes .5, then it grows to .18.
        if (kind == ButtonKind.Quiet)
        {
            double tint = Math.Max(hovered ? .09 : 0, .18 * press);
            return (dark ? Palette.White : Palette.Ai).Fade(tint);
        }
        var face = !hovered ? Face : kind == ButtonKind.Normal ? Palette.White : Palette.Mix(Face, Palette.White, .12);
        // The pressed colour comes from the plain Face, not from the hovered one, so a button
        // fully down looks the same with or without the pointer.
        return Palette.Mix(face, Palette.Mix(Face, SKColors.Black, kind == ButtonKind.Normal ? .07 : .16), press);
    }
}
