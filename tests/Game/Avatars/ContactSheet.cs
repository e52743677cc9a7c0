/*
 * Builds cells, each a title with a drawing action, and lays them out as a grid on a canvas. Tile,
 * Whole and Plate draw nothing themselves; the action runs when Draw hands it the canvas and its
 * box. Wearing and RandomOutfit supply the figures, starting from the default avatar of a sex and
 * putting parts on it.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Avatars;

/// <summary>Many parts or figures side by side, for the gallery and for the tool with which pictures are looked at.</summary>
public static class ContactSheet
{
    public static Cell Tile(AvatarMaster part) => new(Title(part), (canvas, box) => AvatarPictures.DrawPart(canvas, part, box));

    /// <summary>
    /// The figure gets 8% of the width free on both sides and 9% of the height above, but stands on
    /// the lower edge: in a box of 100 by 100 it fills 8 to 92 and 9 to 100.
    /// </summary>
    public static Cell Whole(string title, Figure figure, double seconds = 0) =>
        new(title, (canvas, box) => FigurePictures.DrawWhole(canvas, figure,
            new SKRect(box.Left + box.Width * .08f, box.Top + box.Height * .09f, box.Right - box.Width * .08f, box.Bottom), seconds: seconds));

    public static Cell Plate(string title, Figure figure) => new(title, (canvas, box) => FigurePictures.DrawPlate(canvas, figure, box, FigurePictures.BlueGround));

    public static string Title(AvatarMaster part) => $"{part.categoryID} {part.nameEN.Replace('\n', ' ')}";

    /// <summary>The default avatar that fits the part, wearing it; the things beside it only when the part is one.</summary>
    public static Figure Wearing(AvatarMaster part)
    {
        // A part for either sex takes turns by its number: 4 is worn by sex type 1, 5 by sex type
        // 2.
        int sex = part.sex is AvatarSex.Male or AvatarSex.Female ? part.sex : 1 + part.categoryID % 2;
        var figure = AvatarManager.AvatarLoad("", sex).Wearing(part).ToFigure();
        return part.Category is AvatarCategory.Decoration or AvatarCategory.Food ? figure : figure with { Decoration = "", Food = "" };
    }

    /// <summary>Always the same outfit for a number; one in three goes without each accessory.</summary>
    public static Figure RandomOutfit(int number)
    {
        // The number is the seed. The outfit also hangs on the order of the table and of the
        // throws, so new or moved rows can change it.
        var dice = new Random(number);
        int sex = 1 + number % 2;
        var avatar = AvatarManager.AvatarLoad("", sex);
        foreach (var parts in AvatarManager.AvatarMasterList.Where(part => part.sex == AvatarSex.Any || part.sex == sex).GroupBy(static part => part.Category))
            if (parts.Key is not (AvatarCategory.Accessory1 or AvatarCategory.Accessory2) || dice.Next(3) > 0)
                avatar = avatar.Wearing(parts.ElementAt(dice.Next(parts.Count())));
        return avatar.ToFigure();
    }

    /// <summary>
    /// The canvas must have room for the given columns and for the last row, even a partly filled
    /// one; columns must be above 0.
    /// </summary>
    public static void Draw(SKCanvas canvas, IReadOnlyList<Cell> cells, int columns, SKSize cell)
    {
        canvas.Clear(Palette.Washi);
        for (int i = 0; i < cells.Count; i++)
        {
            // With 3 columns, cell 7 lands in column 1 of row 2, counted from 0. Taking 2 off each
            // edge leaves a gap of 4 between neighbours.
            var box = SKRect.Inflate(SKRect.Create(i % columns * cell.Width, i / columns * cell.Height, cell.Width, cell.Height), -2, -2);
            canvas.FillRound(box, 10, Palette.Paper);
            cells[i].Draw(canvas, new SKRect(box.Left + 4, box.Top + 4, box.Right - 4, box.Bottom - 16));
            canvas.Write(cells[i].Title, box.MidX, box.Bottom - 9, 11, Palette.InkSoft, TextAlign.Centre, max: box.Width - 4, fit: TextFit.OneLine);
        }
    }

    public sealed record Cell(string Title, Action<SKCanvas, SKRect> Draw);
}
