/*
 * Draws a piece on a card in one of several states, with the piece code kept in komaType for
 * whoever uses the button. Chosen is set from outside; nothing here changes it on a click.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>The button of a piece. Those that aren't chosen are veiled.</summary>
internal sealed class HelpSelect : Button
{
    private const float Radius = 12;

    public HelpSelect(float x, float y, KOMAINF code) : base(x, y, 76, 82) => (komaType, Name) = (code, $"piece.{code}");

    public KOMAINF komaType { get; }

    public bool Chosen { get; set => Change(ref field, value); }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, Radius, Chosen ? Palette.AiTint : Hovered ? Palette.White : Palette.Paper);
        // The piece sits 2 above the middle and drops to 1 below it while pressed.
        PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, (int)komaType, Width / 2, Height / 2 + (Pressed ? 1 : -2), 66);
        // This comes after the piece, so that the veil covers it too. Hovering lifts the veil, and
        // a chosen piece has a border in its place.
        if (Chosen) canvas.StrokeRound(Box, Radius, Ground.Style == GroundStyle.Washi ? Palette.Ai : Palette.GoldOnDark, 4);
        else if (!Hovered) canvas.FillRound(Box, Radius, Palette.Paper.Fade(.26));
        if (FocusSeen) canvas.FocusRing(Box, Radius);
    }
}
