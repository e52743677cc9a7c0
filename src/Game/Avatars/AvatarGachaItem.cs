using Shogi.Game.Art.Figures;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>One part by itself, as large as its box allows: a prize, a piece of news. An effect runs, also the one that a whole body brings.</summary>
public sealed class AvatarGachaItem(float x, float y, float width, float height) : SpriteView(x, y, width, height)
{
    private Figure? _moving;

    public AvatarMaster? Part { get; private set => Change(ref field, value); }

    protected override bool ShowsEffect => _moving is not null;

    /// <summary>Without a row nothing changes.</summary>
    public AvatarGachaItem Initialize(AvatarMaster? row)
    {
        if (row is null) return this;
        var moving = AvatarPictures.EffectOf(row) is { categoryID: >= 1 } effect ? new Figure { WholeBody = "empty_seat" }.With(row).With(effect) : null;
        if (moving?.FrontEffect != _moving?.FrontEffect) RefreshEffect();
        (Part, _moving) = (row, moving);
        return this;
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_moving is not null) FigurePictures.DrawWhole(canvas, _moving, SKRect.Inflate(Box, -Width * .07f, -Height * .07f), seconds: Seconds);
        else if (Part is not null) AvatarPictures.DrawPart(canvas, Part, Box);
    }
}
