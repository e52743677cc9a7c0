/*
 * Feeds sprite text to the parser and the painter and checks what comes out: a refusal, a logged
 * fault or the colour of a pixel. Text goes through SpritePack.Parse, its result into
 * SpriteStore.Join, and a SpritePainter then draws sprites by name on a small bitmap. Damage to
 * the text must surface as a FormatException from Parse, whereas faults in a sprite that parses
 * are logged and must not spoil later drawing.
 */
using Shogi.Game.Art.Sprites;
using SkiaSharp;

namespace Shogi.Game.Tests.Avatars;

public class SpriteTests : GameTest
{
    [Theory]
    [InlineData("")]
    [InlineData("<html>Not found</html>")]
    [InlineData("= ; fill red box 0 0 1 1")]
    [InlineData("= a; fill red box 0 0")]
    [InlineData("= a; mirror { fill red oval 0 0 1")]
    [InlineData("= a; fill red oval 0 0 1 }")]
    [InlineData("= a; fill RED oval 0 0 1")]
    [InlineData("= a; fill red oval 0 0 NaN")]
    [InlineData("= a; fill red M0 0L1e30 5Z")]
    [InlineData("= a; fill red M0 0 rubbish")]
    [InlineData("= a; repeat 9999 1 1 fill red oval 0 0 1")]
    [InlineData("= a; tile 0 0 fill red oval 0 0 1")]
    [InlineData("= a\n= b; {{{{{{{{{{{{{{{{{{{{{{{{{{ }}}}}}}}}}}}}}}}}}}}}}}}}}")]
    public void ADamagedPackIsRefused(string text) => Assert.Throws<FormatException>(() => SpritePack.Parse(text));

    [Fact]
    public void WhereverAPackIsDamagedItIsReadOrRefused()
    {
        string sound = File.ReadAllText(Stage.Assets.PathOf("avatars/accessories.sprites"))[..4000];
        // The fixed seed gives the same 300 damaged texts on each run, so a failure can be
        // repeated.
        var dice = new Random(1);
        int refused = 0;
        for (int i = 0; i < 300; i++)
        {
            // At most 19 characters go from the 4000, so an insertion point below 3000 still lies
            // inside the text.
            string text = sound.Remove(dice.Next(3000), dice.Next(20)).Insert(dice.Next(3000), " ;{}=@+-\n9M"[dice.Next(11)].ToString());
            // Cutting at the last line break drops the half line left by the slice at 4000, which
            // would otherwise count as damage of its own.
            var fault = Record.Exception(() => SpritePack.Parse(text[..text.LastIndexOf('\n')]));
            Assert.True(fault is null or FormatException, fault?.ToString());
            if (fault is not null) refused++;
        }
        // At least 50 refusals show that damage is noticed; at most 299 show that some altered
        // text is still read.
        Assert.InRange(refused, 50, 299);
    }

    [Theory]
    [InlineData("use a", "nested too deeply")]
    [InlineData("repeat 200 0 0 repeat 200 0 0 repeat 200 0 0 repeat 200 0 0 fill red oval 0 0 1", "too much work")]
    [InlineData("scale .001 tile 2 2 use plain", "too much work")]
    [InlineData("repeat 200 0 0 fade 50 fill red oval 0 0 1", "too much work")]
    [InlineData("use nobody", "No sprite")]
    [InlineData("fill nocolour oval 0 0 1", "No dye")]
    [InlineData("fill red @plain", "doesn't begin with a shape")]
    public void ASpriteAtFaultIsLoggedAndLeavesTheCanvasAsItWas(string steps, string fault)
    {
        ExpectErrors(fault);
        // Sprite b paints its blue box where the pixel is read. If the shift by 50 or 5, or the
        // clip to the 5 by 5 box, outlived the failing sprite a, the box would miss that pixel.
        Assert.Equal(SKColors.Blue, ColourOf($"= a; at 50 50 in box 0 0 5 5 {{ }}; at 5 5 {steps}\n= b; fill 0000FF box 0 0 2 2", "a", "b"));
    }

    /// <summary>
    /// Sprite b fills with d, which follows its own c, blue unless the caller passes another. So
    /// "use b c=00FF00" gives green and "use b c=c" hands down the caller's red, while a dye set
    /// around the call doesn't reach b's c.
    /// </summary>
    [Theory]
    [InlineData("use b", 0xFF0000FF)]
    [InlineData("use b c=00FF00", 0xFF00FF00)]
    [InlineData("dye c=00FF00 use b", 0xFF0000FF)]
    [InlineData("use b c=c", 0xFFFF0000)]
    [InlineData("dye thing=@b use thing", 0xFF0000FF)]
    [InlineData("fill c @b; behind use b", 0xFFFF0000)]
    [InlineData("use b; out box 0 0 2 2 fill c @b", 0xFF0000FF)]
    [InlineData("fill c sym M10 0H20V20H10", 0xFFFF0000)]
    public void DyesAndDepthsAreAsDescribed(string steps, uint colour) =>
        Assert.Equal(new SKColor(colour), ColourOf($"= a c=FF0000\r\n{steps} # a remark\r\n= b c=0000FF d=c; fill d box 0 0 9 9", "a"));

    [Fact]
    public void WhatMovesIsWhereItsTimeHasBroughtIt()
    {
        SpriteStore.Join(SpritePack.Parse("= a; drift 100 0 2 fill red box 0 0 10 10"));
        using var bitmap = new SKBitmap(120, 10);
        using (var canvas = new SKCanvas(bitmap))
        using (var painter = new SpritePainter(canvas) { Seconds = 5 }) painter.Draw("a");
        // Five seconds are two and a half rounds of 2, so the box stands half way along the 100,
        // covering x from 50 to 60.
        Assert.Equal((0, 255), (bitmap.GetPixel(5, 5).Alpha, bitmap.GetPixel(55, 5).Alpha));
    }

    /// <summary>
    /// One painter draws the names in turn on one canvas, so whatever a sprite leaves behind shows
    /// in the next one.
    /// </summary>
    private static SKColor ColourOf(string pack, params string[] names)
    {
        SpriteStore.Join(SpritePack.Parse(pack));
        using var bitmap = new SKBitmap(20, 20);
        using var canvas = new SKCanvas(bitmap);
        using var painter = new SpritePainter(canvas);
        foreach (string name in names) painter.Draw(name);
        return bitmap.GetPixel(1, 1);
    }
}
