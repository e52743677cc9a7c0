/*
 * Reads a sprite's text by recursive descent into a tree of steps. One Words cursor is shared by
 * all the methods and only moves forward, so the order in which arguments are evaluated is the
 * grammar. ReadBlock calls ReadStep for each statement; ReadStep takes a keyword, then its
 * arguments, then for many keywords one more step as the body. An instance reads a single text.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

/// <summary>Turns a sprite's text into steps. Whatever the text, it gives steps or a <see cref="FormatException"/>.</summary>
internal sealed partial class SpriteParser(Words words)
{
    private const int LongestText = 100_000;
    /// <summary>
    /// Counts steps open inside one another. Reading recurses, and a stack overflow can't be
    /// caught, so deep text has to fault first.
    /// </summary>
    private const int Deepest = 24;
    private const int MostCopies = 200;
    private const int MostDyes = 100;
    private const float Middle = 120;

    private int _depth;

    public static Dyed Parse(string name, string text)
    {
        if (text.Length > LongestText) throw new FormatException($"Sprite {name} is too long");
        var parser = new SpriteParser(new Words(name, text));
        // The dyes are read before the block and must stand on the first line: a line's end reads
        // as ";", which stops ReadDyes, and ReadStep knows no word with "=".
        return new Dyed(parser.ReadDyes(), parser.ReadBlock(end: ""));
    }

    private Block ReadBlock(string end)
    {
        var steps = new List<Step>();
        // "" matches only when the words have run out, which ends the outermost block. Without its
        // "}" an inner block reads on until Take faults.
        while (!words.Skip(end))
            if (!words.Skip(";")) steps.Add(ReadStep());
        return new Block([.. steps]);
    }

    private Step ReadStep()
    {
        if (++_depth > Deepest) throw words.Fault("It is nested too deeply");
        string word = words.Take();
        // Named arguments run as written, so the ink comes before the shape in the text, whatever
        // the order in the record. A body must begin on the line of its keyword, since ReadStep
        // faults on ";".
        Step step = word switch
        {
            "{" => ReadBlock("}"),
            "lay" or "fill" => new Cut(Ink: ReadInk(), Shape: ShapeParser.Read(words), Shadow: word == "lay"),
            "line" or "band" => new Stroke(
                Ink: ReadInk(), Width: words.Between(.05f, 200), Shape: ShapeParser.Read(words), Cap: word == "line" ? SKStrokeCap.Round : SKStrokeCap.Butt),
            "use" => new Used(words.Take(), ReadDyes()),
            "dye" => new Dyed(ReadDyes(), ReadStep()),
            "in" or "out" => new Clipped(ShapeParser.Read(words), word == "in" ? SKClipOperation.Intersect : SKClipOperation.Difference, ReadStep()),
            "tile" => new Tiled(words.Between(2, 1000), words.Between(2, 1000), ReadStep()),
            "fade" => new Faded(words.Between(0, 100) / 100, ReadStep()),
            "anchor" => new Anchored(words.Number(), words.Number(), ReadStep()),
            "behind" => new InPass(Pass.Behind, ReadStep()),
            "onskin" => new InPass(Pass.OnSkin, ReadStep()),
            "drift" => new Moving(Motion.Drift, words.Number(), words.Number(), words.Between(.1f, 600), words.Number(0), ReadStep()),
            "spin" => new Moving(Motion.Spin, words.Number(), 0, words.Between(.1f, 600), words.Number(0), ReadStep()),
            "sway" => new Moving(Motion.Sway, words.Number(), 0, words.Between(.1f, 600), words.Number(0), ReadStep()),
            _ => new Placed(ReadPlaces(word), ReadStep()),
        };
        _depth--;
        return step;
    }

    private SKMatrix[] ReadPlaces(string word)
    {
        switch (word)
        {
            case "at":
                var places = new List<SKMatrix>();
                // Each pair is one place: "at 10 20 30 40" gives two, and an odd count faults.
                do places.Add(SKMatrix.CreateTranslation(words.Number(), words.Number()));
                while (words.NumberFollows);
                return [.. places];
            case "scale":
                float across = words.Number();
                // Only the last numbers can be left out, so a centre needs both factors before it.
                // "scale 2" doubles both ways about 0, 0.
                return [SKMatrix.CreateScale(across, words.Number(across), words.Number(0), words.Number(0))];
            case "turn":
                return [SKMatrix.CreateRotationDegrees(words.Number(), words.Number(0), words.Number(0))];
            case "flip":
                return [SKMatrix.CreateScale(-1, 1, words.Number(Middle), 0)];
            case "mirror":
                return [SKMatrix.Identity, SKMatrix.CreateScale(-1, 1, words.Number(Middle), 0)];
            case "repeat":
                var (count, dx, dy) = (Copies(), words.Number(), words.Number());
                return [.. Enumerable.Range(0, count).Select(i => SKMatrix.CreateTranslation(i * dx, i * dy))];
            case "around":
                int spokes = Copies();
                // Six spokes stand at 0, 60 and so on to 300 degrees; Copies gives at least 1, so
                // the division holds.
                return Turns(spokes, 360f / spokes);
            case "fan":
                return Turns(Copies(), words.Number());
            default:
                throw words.Fault("An unknown word");
        }
    }

    private int Copies() => (int)words.Between(1, MostCopies);

    private SKMatrix[] Turns(int count, float degrees)
    {
        float x = words.Number(0), y = words.Number(0);
        return [.. Enumerable.Range(0, count).Select(i => SKMatrix.CreateRotationDegrees(i * degrees, x, y))];
    }

    private Dye[] ReadDyes()
    {
        var dyes = new List<Dye>();
        while (words.Next.Split('=') is [var name, var value])
        {
            words.Take();
            if (dyes.Count == MostDyes) throw words.Fault("Too many dyes");
            dyes.Add(value.StartsWith('@') ? new Dye(name, default, value[1..]) : new Dye(name, ReadTint(value), null));
        }
        return [.. dyes];
    }

    private Ink ReadInk()
    {
        string word = words.Take();
        // ">>" is looked for before the ">" it contains. One sign splits the whole word, so mixed
        // signs leave a piece that ReadTint refuses, as does a ninth tint, which Split leaves
        // joined to the eighth.
        var (sign, flow) = word.Contains(">>") ? (">>", Flow.Across) : word.Contains('*') ? ("*", Flow.Outwards) : (">", Flow.Down);
        return new Ink([.. word.Split(sign, 8).Select(ReadTint)], flow);
    }

    private Tint ReadTint(string word)
    {
        // "FF8800-20/50" gives the colour, light -.2 and opacity .5. Hex letters must be capitals:
        // "ff8800" passes as a dye's name.
        if (TintPattern().Match(word) is not { Success: true, Groups: var parts }) throw words.Fault("A colour is needed");
        return new Tint(
            parts[2].Success ? parts[2].Value : null,
            parts[1].Success ? Palette.Rgb(Convert.ToUInt32(parts[1].Value, 16)) : default,
            Share(parts[3], 0),
            Share(parts[4], 1));

        static float Share(Group percent, float otherwise) => percent.Success ? int.Parse(percent.ValueSpan, CultureInfo.InvariantCulture) / 100f : otherwise;
    }

    [GeneratedRegex("^(?:([0-9A-F]{6})|([a-z][a-z0-9]*))([+-][0-9]{1,2})?(?:/([0-9]{1,2}))?$")]
    private static partial Regex TintPattern();
}
