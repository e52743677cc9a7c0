/*
 * Draws a list of shares as a ring that opens clockwise in a third of a second. Show stores the
 * shares and restarts the sweep; Draw paints slices up to the swept part, then the dividing lines,
 * then the hole and a rook over the middle, so the later layers cover the inner ends.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Openings;

/// <summary>Shares as a ring, clockwise from the top. A game has several formations, so they may add up to more than a turn; it ends there.</summary>
public sealed class CircleGraph(float x, float y) : Node(x, y, 2 * Radius, 2 * Radius)
{
    private const float Radius = 164, Hole = 78;

    private static readonly uint[] Colours = [0x9DB4DC, 0xE8B4A0, 0xB3D0A6, 0xF0D79B, 0xC4AFDB, 0xA2CFD0, 0xE7B0C0, 0xD2C7A2, 0xA9BDE8, 0xEFC4A0, 0xA4D2B8, 0xDDD59C, 0xCDB6C8];

    private IReadOnlyList<float> _shares = [];
    private float _swept;
    private Routine? _sweeping;

    /// <summary>
    /// Colours repeat after 13, so slice 13 looks like slice 0.
    /// </summary>
    public static SKColor Colour(int slice) => Palette.Rgb(Colours[slice % Colours.Length]);

    public void Show(IReadOnlyList<float> shares)
    {
        _shares = shares;
        _sweeping?.Stop();
        _sweeping = Tween.RunReal(this, 1 / 3.0, Ease.Linear, t => Change(ref _swept, t));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillCircle(Radius, Radius, Radius, Palette.Sunk);
        List<float> edges = [0];
        foreach (var (i, share) in _shares.Index())
        {
            // With shares of .6 and .5 the second slice runs from .6 to 1 and is cut there; those
            // after it have no room left.
            float from = edges[^1], to = Math.Min(_swept, from + share);
            // An empty slice adds no edge, but its index still counts, so the others keep their
            // colours.
            if (to <= from) continue;
            using var paint = Art.Draw.Fill(Colour(i));
            // Skia measures angles from three o'clock, so 90 degrees are taken off to begin at the
            // top.
            canvas.DrawArc(Box, from * 360 - 90, (to - from) * 360, useCenter: true, paint);
            edges.Add(to);
        }
        foreach (float edge in edges.Count > 1 ? edges : [])
        {
            var (sin, cos) = MathF.SinCos(edge * MathF.Tau);
            canvas.Line(Radius, Radius, Radius + Radius * sin, Radius - Radius * cos, Palette.Paper, 2.5f);
        }
        canvas.FillCircle(Radius, Radius, Hole, Palette.Paper);
        PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, PieceCode.Rook, Radius, Radius - 3, 92);
    }
}
