/*
 * Draws the parts of the avatar table and examines the pixels. The tests ask whether each sprite
 * exists once, whether tiles can be told apart, and whether figures stay within their bounds and
 * hang together. Most run once per category over the rows from Parts, wear a part through
 * ContactSheet, and collect the offenders in a list that must be empty, so that one run names them
 * together.
 */
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Avatars;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Avatars;

/// <summary>The pictures that come with the game.</summary>
public class PictureTests : GameTest
{
    private const int Side = 64;

    /// <summary>
    /// HairSub is left out because it has no rows of its own in the table; its sprite is checked
    /// along with the hair.
    /// </summary>
    public static TheoryData<AvatarCategory> Categories => [.. Enum.GetValues<AvatarCategory>().Except([AvatarCategory.HairSub])];

    [Fact]
    public void AllSpritesCanBeReadAndNoNameStandsTwice()
    {
        var names = Directory.GetFiles(Assets.PathOf("avatars"), "*.sprites").SelectMany(static file => SpritePack.Parse(File.ReadAllText(file)).Sprites).CountBy(static sprite => sprite.Name);
        Assert.Empty(names.Where(static name => name.Value > 1).Select(static name => name.Key).ToArray());
    }

    /// <summary>
    /// The second sprite is asked for only with subHair 1 or an effect. A name that draws nothing
    /// has an empty measure and is reported. Parts that merely take something off need no picture.
    /// </summary>
    [Theory]
    [MemberData(nameof(Categories))]
    public void EveryPartHasItsPicture(AvatarCategory category) => Assert.Empty(
        Parts(category).Where(static part => !part.IsRemove)
            .SelectMany(static part => part.subHair == 1 || part.Category == AvatarCategory.Effect ? [part.spriteName1, part.spriteName2] : new[] { part.spriteName1 })
            .Where(static name => SpritePainter.Measure(painter => painter.Draw(name)).IsEmpty).ToArray());

    [Fact]
    public void FramesFitAnyBox()
    {
        using var bitmap = new SKBitmap(720, 1280);
        using var canvas = new SKCanvas(bitmap);
        foreach (var box in new[] { SKRect.Create(140, 140), SKRect.Create(284, 194), SKRect.Create(700, 900) })
            for (int frame = 1; frame <= 5; frame++)
            {
                canvas.Clear();
                FigurePictures.DrawSized(canvas, $"playhistorycard_{frame}", box);
                // One pixel from the middle and one near the lower right corner. For the box of
                // 140 they are (70, 70) and (131, 110), so a frame that is stretched or too small
                // misses the second.
                var (paper, band) = (bitmap.GetPixel((int)box.MidX, (int)box.MidY), bitmap.GetPixel((int)box.Right - 9, (int)box.Bottom - 30));
                Assert.True(paper.Red > 240 && band.Alpha == 255 && band != paper, $"Frame {frame} in {box}");
            }
    }

    [Theory]
    [MemberData(nameof(Categories))]
    public void NoTwoTilesAreAlike(AvatarCategory category)
    {
        // Drawn once beforehand, since the comparison below meets a tile again in many pairs.
        var tiles = Parts(category).Select(static part => (Title: ContactSheet.Title(part), Pixels: Tile(part))).ToArray();
        // A mole is all that tells one plain head from another; faces share their head; all else must differ in a thirtieth of its tile.
        int least = category is AvatarCategory.Accessory1 or AvatarCategory.Accessory2 ? 4 : category is AvatarCategory.Face ? 60 : Side * Side / 30;
        // Skipping up to a's own index compares a pair once and no tile with itself. For most
        // categories the limit is 4096 / 30 = 136 pixels.
        Assert.Empty((
            from a in tiles.Index()
            from b in tiles.Skip(a.Index + 1)
            where Differences(a.Item.Pixels, b.Pixels, least) < least
            select $"{a.Item.Title} and {b.Title}").ToArray());
    }

    [Theory]
    [MemberData(nameof(Categories))]
    public void NothingIsCutOff(AvatarCategory category)
    {
        const int margin = 10;
        var reach = FigureArt.Reach;
        using var bitmap = new SKBitmap((int)reach.Width / 2 + 2 * margin, (int)reach.Height / 2 + 2 * margin);
        using var canvas = new SKCanvas(bitmap);
        // The calls work on a point from last to first: the corner of the reach moves to 0, is
        // halved, then shifted by the margin. Ten pixels of margin thus show 20 units beyond the
        // reach.
        canvas.Translate(margin, margin);
        canvas.Scale(.5f);
        canvas.Translate(-reach.Left, -reach.Top);
        // Cuts the reach itself out, so that whatever still gets painted lies outside it.
        canvas.ClipRect(reach, SKClipOperation.Difference);
        Assert.Empty(Parts(category).Where(part =>
        {
            bitmap.Erase(SKColors.Transparent);
            FigureArt.Draw(canvas, ContactSheet.Wearing(part));
            // Fainter pixels are let through, such as the soft edge along the cut.
            return bitmap.Pixels.Any(static pixel => pixel.Alpha > 40);
        }).Select(ContactSheet.Title).ToArray());
    }

    [Fact]
    public void EveryBodyCarriesEveryHeadAndSitsOnItsCushion()
    {
        using var bitmap = new SKBitmap(240, 280);
        using var canvas = new SKCanvas(bitmap);
        Assert.Empty(Parts(AvatarCategory.Body).Concat(Parts(AvatarCategory.Head)).Concat(Parts(AvatarCategory.Cushion)).Where(part =>
        {
            canvas.Clear();
            // Hair could cover a gap between head and body, so it is taken off.
            FigureArt.Draw(canvas, ContactSheet.Wearing(part) with { Hair = "", BackHair = "" });
            // Looks down one column, from 40 to 259. A pixel that is not nearly opaque means a gap
            // between head, body and cushion.
            return Enumerable.Range(40, 220).Any(y => bitmap.GetPixel(116, y).Alpha < 200);
        }).Select(ContactSheet.Title).ToArray());
    }

    private static IEnumerable<AvatarMaster> Parts(AvatarCategory category) =>
        AvatarManager.AvatarMasterList.Where(part => part.Category == category);

    private static SKColor[] Tile(AvatarMaster part)
    {
        using var bitmap = new SKBitmap(Side, Side);
        using var canvas = new SKCanvas(bitmap);
        // A white ground makes the pixels opaque, so comparing red, green and blue is enough.
        canvas.Clear(SKColors.White);
        AvatarPictures.DrawPart(canvas, part, SKRect.Create(Side, Side));
        return bitmap.Pixels;
    }

    /// <summary>
    /// Counts pixels whose three colour differences add up to more than 40: 30 in red and 15 in
    /// green count, 30 and 10 do not. Stops at enough, so the result is a lower bound once it gets
    /// there. Both arrays must have the same length.
    /// </summary>
    private static int Differences(SKColor[] a, SKColor[] b, int enough)
    {
        int count = 0;
        for (int i = 0; i < a.Length && count < enough; i++)
            if (Math.Abs(a[i].Red - b[i].Red) + Math.Abs(a[i].Green - b[i].Green) + Math.Abs(a[i].Blue - b[i].Blue) > 40) count++;
        return count;
    }
}
