/*
 * Checks how TextLayout shrinks, cuts and breaks text, and which widths Fonts gives to characters.
 * Most cases measure in squares, the width of one full East Asian character, which equals the font
 * size. The width of a layout is that of its longest line, so line count and width together tell
 * where a break fell. The last test looks at a Label on a stage when the language changes.
 */
namespace Shogi.Stage.Tests;

public class TextTests
{
    [Fact]
    public void TextThatDoesNotFitShrinksToTheSmallestSizeAndThenTakesTwoLines()
    {
        const string text = "Continue with problem 237";
        // The boxes are shares of the measured width, so the test does not depend on the metrics
        // of the font.
        float natural = Fonts.Width(text, 26);
        var fits = new TextLayout(text, new TextFormat(26, Width: natural + 1));
        var shrunk = new TextLayout(text, new TextFormat(26, Width: natural * .8f));
        var broken = new TextLayout(text, new TextFormat(26, Width: natural * .5f));
        Assert.Equal((26, 1), (fits.Size, fits.LineCount));
        Assert.Equal(1, shrunk.LineCount);
        // The text shrinks no further than it must and fills nearly all of the .8 it is given.
        Assert.InRange(shrunk.Width, natural * .79f, natural * .801f);
        Assert.Equal((TextLayout.SmallestSize, 2), (broken.Size, broken.LineCount));
        Assert.True(broken.Width <= natural * .5f);
    }

    [Theory]
    [InlineData(10, 20)]
    [InlineData(11, 18.2)]
    [InlineData(20, 18)]
    [InlineData(1000, 18)]
    public void ANameStaysOnOneLineThatCanBeRead(int letters, double size)
    {
        // At size 26 a box of 200 is too narrow for ten characters. Ten fit at 20 and eleven at
        // 200 / 11 = 18.2; beyond that the size stays at 18 and the text is cut, at 11 * 18 = 198.
        // The second line given to long names must not make a second line here.
        var name = new TextLayout(new string('龍', letters) + (letters > 11 ? "\n王" : ""), new TextFormat(26, Width: 200, Fit: TextFit.Cut));
        Assert.Equal((size, 1), (Math.Round(name.Size, 1), name.LineCount));
        Assert.InRange(name.Width, 182, 200.1);
    }

    [Theory]
    [InlineData("次は角の道を開けます。", 10, 2)] // the full stop takes its neighbour along
    [InlineData("あい「香」と", 3, 3)] // an opening bracket never ends a line
    [InlineData("one two three", 4, 2)] // about four characters of Latin for two squares: words stay whole
    [InlineData("one \"three\" four", 3, 3)] // a quotation mark stays with its word
    [InlineData("一\n\n二", 9, 3)]
    [InlineData("　", 1, 1)]
    public void LinesBreakWhereTheRulesOfTheScriptAllowIt(string text, int squares, int lines)
    {
        var layout = new TextLayout(text, new TextFormat(20, Width: squares * 20, Fit: TextFit.Wrap));
        Assert.Equal(lines, layout.LineCount);
        Assert.True(layout.Width <= squares * 20 + .1f);
    }

    /// <summary>
    /// The last number is the longer line in squares. The first text has 19 characters: filling the
    /// line would give 14 and 5, but the break after the sentence gives 8 and 11.
    /// </summary>
    [Theory]
    [InlineData("つながりません。あとでお試しください。", 14, 11)] // after the sentence
    [InlineData("无法连接服务器。请稍后再试一次。", 12, 8)]
    [InlineData("飛車と角は味方の歩にふさがれています", 12, 10)] // after a particle
    [InlineData("あいうえお、かきく …）けこ", 11, 7)] // no line begins with dots, even after a space
    [InlineData("あいうえおかきくけこさし", 11, 7)] // no character is left alone
    [InlineData("あいうえお、かきくけこさしすせそたちつてと", 11, 11)] // the comma would cost a third line
    [InlineData("はい、あいうえおかきくけこさしすせ", 14, 12)] // and this one would leave a stump
    public void TwoLinesOfJapaneseOrChinesePartWhereAReaderPauses(string text, int squares, int longer)
    {
        // The extra unit keeps a line of exactly so many squares from failing by rounding.
        var layout = new TextLayout(text, new TextFormat(20, Width: squares * 20 + 1, Fit: TextFit.Wrap));
        Assert.Equal((2, longer), (layout.LineCount, (int)MathF.Round(layout.Width / 20)));
    }

    [Fact]
    public void CentredLinesAreNotMadeEvenAtThePriceOfAPause()
    {
        var layout = new TextLayout("つながりません。あとでお試しください。", new TextFormat(20, Width: 281, Align: TextAlign.Centre, Fit: TextFit.Wrap));
        // An even split would be 10 and 9, but the break stays after the first sentence, which
        // leaves 11 squares.
        Assert.Equal(11 * 20, layout.Width, .5);
    }

    [Fact]
    public void CharactersComeFromOtherFontsOrBecomeAQuestionMark()
    {
        foreach (var font in Enum.GetValues<Font>())
        {
            // U+10FFFF is a noncharacter, so no font is expected to draw it and the question mark
            // takes its place.
            Assert.Equal(Fonts.Width("?", 20, font), Fonts.Width(char.ConvertFromUtf32(0x10FFFF), 20, font));
            Assert.Equal(20, Fonts.Width("杏", 20, font), .5);
            // A clock must not dance.
            Assert.Equal(Fonts.Width("11:11", 20, font), Fonts.Width("08:08", 20, font));
        }
        // A variation selector and a zero width space take no room.
        Assert.Equal(Fonts.Width("歩", 20), Fonts.Width("歩\uFE00\u200B", 20));
    }

    [Fact]
    public void LabelsFollowTheLanguage()
    {
        using var game = new Headless(new SceneRegistry());
        // The text is a function and the picture is kept, so a new language has to renew both
        // layout and picture although nobody touches the label.
        var label = game.App.Persistent.Add(new Label
        {
            Text = new(() => Fonts.Language == TextLanguage.Japanese ? "将棋" : "a game like chess"),
            KeepPicture = true,
        });
        label.SetBox(0, 0, 400, 50);
        float japanese = label.Layout.Width;
        using var before = game.App.Capture();
        try
        {
            Fonts.Language = TextLanguage.English;
            using var after = game.App.Capture();
            Assert.True(label.Layout.Width > 2 * japanese);
            Assert.NotEqual(before.PeekPixels().GetPixelSpan().ToArray(), after.PeekPixels().GetPixelSpan().ToArray());
        }
        finally
        {
            // The language is static and outlives this test. Others count on Japanese, as this one
            // does at its start.
            Fonts.Language = TextLanguage.Japanese;
        }
    }
}
