using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>A part in one of the gacha's lists. What else the list has to say goes into the row's right end.</summary>
internal sealed class PartRow(AvatarMaster part, string note = "", GachaClass? metal = null) : Node(0, 0, ListSheet.Inside, Step)
{
    public const float Step = 84;

    protected override float KeptMargin => 1;

    protected override void Draw(SKCanvas canvas)
    {
        const float room = 300;
        canvas.Line(0, Height - 1, Width, Height - 1, Palette.Line, 1.5f);
        canvas.FillRound(SKRect.Create(0, 8, 68, 68), 12, Palette.GoldTint);
        AvatarPictures.DrawPart(canvas, part, SKRect.Create(5, 13, 58, 58));
        float left = metal is null ? 86 : 126;
        if (metal is { } piece) canvas.MetalPiece(piece, 98, Height / 2 - 2, 34, 0);
        canvas.Write(part.GetNameInOneLine(), left, note.Length > 0 ? 28 : Height / 2, 24, Palette.Ink, font: Font.SansBold, max: room, fit: TextFit.OneLine);
        if (note.Length > 0) canvas.Write(note, left, 59, 19, Palette.InkSoft, max: room);
    }
}
