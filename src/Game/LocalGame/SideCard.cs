/*
 * Draws a button for side 0 or 1 with its king, its name and whether it moves first or second. The
 * name is looked up through SideName, so it follows the handicap chosen now.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>One of the two sides to choose from, with its king.</summary>
internal sealed class SideCard(float x, float y, int side) : UiButton(x, y, 320, 104, new TextSource(() => TaikyokuSetUpManager.SideName(side)))
{
    public bool Chosen { get; set => Change(ref field, value); }

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink)
    {
        // A disabled card shows no mark even while Chosen stays true, and its king is faded.
        if (Chosen && Enabled) canvas.ChosenFace(face, Radius);
        // Side 1 gets the king in the other side's piece code.
        int king = side == 0 ? PieceCode.King : PieceCode.OtherSide(PieceCode.King);
        PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, king, face.Left + 60, face.MidY, 68, opacity: Enabled ? 1 : .4);
        canvas.Write(Text.ToString(), face.Left + 112, face.MidY - 16, 28, ink, font: Font.SansBold, max: 164);
        string note = Localization.GetText(side == 0 ? "setup.first" : "setup.second");
        canvas.Write(note, face.Left + 112, face.MidY + 18, 20, Enabled ? Palette.InkSoft : ink, max: 192, fit: TextFit.OneLine);
    }
}
