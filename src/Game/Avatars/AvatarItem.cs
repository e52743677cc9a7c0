using Shogi.Game.Art.Figures;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>A whole avatar, with its effect running. A box of 240 x 280 shows it at scale 1; until it is given one it shows the empty seat.</summary>
public sealed class AvatarItem(float x, float y, float width, float height) : SpriteView(x, y, width, height)
{
    public Figure? Figure { get; private set => Change(ref field, value); }

    /// <summary>With a ground only the head and the shoulders are shown on it, wherever the figure has its face.</summary>
    public SKColor? PlateGround { get; set => Change(ref field, value); }

    protected override bool ShowsEffect => PlateGround is null && Figure is { HasEffect: true };

    public AvatarItem Initialize(AvatarData avatar, bool decorationOff = false, bool foodOff = false)
    {
        var figure = avatar.ToFigure();
        if (figure.FrontEffect != Figure?.FrontEffect) RefreshEffect();
        Figure = figure with { Decoration = decorationOff ? "" : figure.Decoration, Food = foodOff ? "" : figure.Food };
        return this;
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (PlateGround is { } ground) FigurePictures.DrawPlate(canvas, Figure, Box, ground);
        else FigurePictures.DrawWhole(canvas, Figure, Box, seconds: Seconds);
    }
}
