using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>A piece on its way from the box to its place, where it turns into its card. Each pose is a share from 0 to 1.</summary>
internal sealed class GachaEffectPiece : Node
{
    /// <summary>It is painted as high as it ever gets.</summary>
    private const float Painted = 180;

    private static readonly SKPoint Mouth = new(354, 860);

    private readonly Cutout _piece;
    private readonly GachaClass _metal;
    private readonly Flight _flight;
    private readonly float _height;

    /// <param name="disguise">The lesser class that a rainbow piece has until it is promoted.</param>
    public GachaEffectPiece(GachaResult result, GachaClass? disguise, Flight flight, SKPoint place, float cardScale)
    {
        (_metal, _flight, _height, IsSpecial) = (disguise ?? result.Class ?? GachaClass.Silver, flight, cardScale > 1 ? Painted : 130, disguise is not null);
        Icon = Add(new GachaItemIcon(place.X, place.Y, result, cardScale) { Active = false });
        Icon.Face.Breadth = 0;
        _piece = Add(new Cutout(Mouth.X, Mouth.Y, MotifOf(_metal, promoted: false)) { Opacity = 0 });
    }

    public GachaItemIcon Icon { get; }
    public bool IsSpecial { get; }

    public void Rise(float share)
    {
        float way = Ease.Out(share);
        _piece.Place = Cutout.Between(Mouth, _flight.Top, way);
        (_piece.Size, _piece.Turn, _piece.Opacity) = (Cutout.Between(30, _flight.Height, way) / Painted, _flight.Turn * way, Math.Min(1, share * 8));
    }

    public void Glide(float share)
    {
        _piece.Place = Cutout.Between(_flight.Top, new SKPoint(Icon.X, Icon.Y), share);
        (_piece.Size, _piece.Turn) = (Cutout.Between(_flight.Height, _height, share) / Painted, _flight.Turn * (1 - share));
    }

    public void Shiver(float share) => _piece.Turn = 9 * share * MathF.Sin(share * 5 * MathF.Tau);

    public void Promote(float share)
    {
        _piece.Breadth = Math.Abs(1 - 2 * share);
        if (share >= .5f) _piece.Motif = MotifOf(_metal, promoted: true);
    }

    public void Open(float share) => (Icon.Active, _piece.Breadth, Icon.Face.Breadth) = (true, Math.Max(0, 1 - 2 * share), Math.Max(0, 2 * share - 1));

    private static Motif MotifOf(GachaClass metal, bool promoted) =>
        new((metal, promoted), SKRect.Create(-92, -98, 184, 208), canvas => canvas.MetalPiece(metal, 0, 0, Painted, 0, promoted));

    /// <summary>Where a piece hangs over the box.</summary>
    public readonly record struct Flight(SKPoint Top, float Height, float Turn);
}
