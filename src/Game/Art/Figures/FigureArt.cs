using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>Draws a figure from its parts, on a canvas of 240 x 280 with y down.</summary>
internal static class FigureArt
{
    public const float Width = 240;
    public const float Height = 280;

    public static void Draw(SKCanvas canvas, Figure figure, bool withCushion = true)
    {
        using var paper = new PaperCuts(canvas);
        var skin = figure.Head.Skin.Colour();
        var hair = figure.Hair.Tone.Colour();
        if (withCushion) CushionArt.Draw(paper, figure.Cushion);
        HairArt.DrawBack(paper, figure.Hair);
        GarmentArt.Draw(paper, figure.Garment, skin);
        HeadArt.Draw(paper, figure.Head);
        FaceArt.DrawSkin(paper, figure.Face.Age, figure.Head.Skin);
        BeardArt.Draw(paper, figure.Beard, hair, skin);
        FaceArt.Draw(paper, figure.Face, hair, BeardArt.MouthShift(figure.Beard));
        HairArt.DrawFront(paper, figure.Hair);
        AccessoryArt.Draw(paper, figure.Accessory);
        OrnamentArt.Draw(paper, figure.Hair);
    }

    /// <summary>What stands where nobody has sat down yet: cushion and outline in one pale tone.</summary>
    public static void DrawEmptySeat(SKCanvas canvas)
    {
        using var paper = new PaperCuts(canvas);
        var tone = Palette.Rgb(0xB9AB92);
        paper.Lay(CushionArt.Outline, tone.Lighter(.28));
        paper.Lay(GarmentArt.Silhouette, tone);
        paper.Lay(HeadArt.Outline(HeadShape.Round), tone.Lighter(.12));
    }
}
