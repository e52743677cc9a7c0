/*
 * Turns the words of the command line into cells, in their order, and draws them as one PNG sheet
 * 1600 pixels wide. A word is split at its first colon into a name and a detail, and anything that
 * is not a known command is taken as an avatar category. The view is state that the loop changes
 * as it goes, so it touches only later words, while the column count is used after the loop and
 * the last one given rules the whole sheet.
 */
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Tests.Avatars;
using Shogi.Stage;
using SkiaSharp;

if (args.Length < 2 || !Directory.Exists("assets/avatars"))
{
    Console.Error.WriteLine("""
        Draws a sheet of pictures from assets/avatars. Run it in the top folder: FILE.png WORD...
          hair, face, head, body, accessory1, accessory2, decoration, food, cushion, wholebody, effect
                             the parts of a category; food:1-24 or food:3,7,30-40 for some, by categoryID
          random:1-40        random outfits
          portraits          the computer's players
          frame:NAME         a sprite that fits itself to a box
          moving:1           the effect of that categoryID, at eight moments
          tiles, worn, plates   how all that follows is shown
          columns:6          how many in a row
        """);
    return 1;
}

Assets.Root = Path.GetFullPath("assets");
var cells = new List<ContactSheet.Cell>();
string view = "tiles";
int columns = 8;
foreach (string[] word in args[1..].Select(static word => word.Split(':', 2)))
{
    // A category without numbers tries 0 to 999; numbers that have no part are dropped below by
    // OfType, which skips nulls.
    string detail = word.ElementAtOrDefault(1) ?? "0-999";
    switch (word[0])
    {
        case "tiles" or "worn" or "plates": view = word[0]; break;
        case "columns": columns = int.Parse(detail); break;
        case "random": cells.AddRange(Numbers(detail).Select(number => Show($"{number}", ContactSheet.RandomOutfit(number)))); break;
        case "portraits": cells.AddRange(Portraits.All.Select(figure => Show(figure.WholeBody, figure))); break;
        // Shrinks the box by 8 at the left and right and by a sixth of its height at top and
        // bottom, leaving two thirds of the height.
        case "frame": cells.Add(new(detail, (canvas, box) => FigurePictures.DrawSized(canvas, detail, SKRect.Inflate(box, -8, -box.Height / 6)))); break;
        case "moving":
            var moving = ContactSheet.Wearing(AvatarManager.GetAvatarMaster(AvatarCategory.Effect, int.Parse(detail))!);
            // Eight moments 0.4 s apart, from 0.0 to 2.8 s.
            cells.AddRange(Enumerable.Range(0, 8).Select(moment => ContactSheet.Whole($"{moment * .4:0.0} s", moving, moment * .4)));
            break;
        default:
            var category = Enum.Parse<AvatarCategory>(word[0], ignoreCase: true);
            // AddRange runs the query at once, so the parts are shown in the view in force at this
            // word.
            cells.AddRange(Numbers(detail).Select(number => AvatarManager.GetAvatarMaster(category, number)).OfType<AvatarMaster>()
                .Select(part => view == "tiles" ? ContactSheet.Tile(part) : Show(ContactSheet.Title(part), ContactSheet.Wearing(part))));
            break;
    }
}

var cell = new SKSize(1600 / columns, 1600 / columns * 1.08f);
// Rows are rounded up: 9 cells in 8 columns give (9 + 7) / 8 = 2 rows of 216, a height of 432. At
// least one row is kept so that the picture has a height even without cells.
using var surface = SKSurface.Create(new SKImageInfo(1600, (int)(cell.Height * Math.Max(1, (cells.Count + columns - 1) / columns))));
ContactSheet.Draw(surface.Canvas, cells, columns, cell);
using var image = surface.Snapshot();
using var png = image.Encode(SKEncodedImageFormat.Png, 90);
File.WriteAllBytes(args[0], png.ToArray());
return 0;

ContactSheet.Cell Show(string title, Figure figure) => view == "plates" ? ContactSheet.Plate(title, figure) : ContactSheet.Whole(title, figure);

// A single number is its own first and last end, so "3,7,30-40" gives 3, 7 and then 30 to 40, in
// the order written and with repeats kept.
static IEnumerable<int> Numbers(string ranges) =>
    from range in ranges.Split(',')
    let ends = Array.ConvertAll(range.Split('-'), int.Parse)
    from number in Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)
    select number;
