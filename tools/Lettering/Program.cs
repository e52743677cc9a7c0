/*
 * Generates one C# source for each of two brush fonts, with a switch from letter to SVG path data.
 * Main checks the target folder and calls Write for each font; Write finds the installed font,
 * sends the letters through PathText and saves the source at the end. The exit code is 0 when both
 * are written, 1 when a font or letter is missing and 2 when the folder is.
 */
using System.Text;
using SkiaSharp;

namespace Shogi.Tools.Lettering;

/// <summary>
/// Writes the outlines of the brush letters into the sources of the game, so that it needs neither font. Both are in the public domain:
/// Debian's fonts-kouzan-mouhitsu and fonts-aoyagi-kouzan-t. Run it from the root of the repository when a letter is missing:
/// <c>dotnet run --project tools/Lettering</c>.
/// </summary>
public static class Program
{
    private const string Pieces = "玉王飛角金銀桂香歩龍馬全圭杏と将車行兵成";
    private const string Words = "勝ち負け千日手引き分け将棋正解失敗吉中大小超級段初一二三四五六七八九十0123456789";

    public static int Main(string[] arguments)
    {
        string folder = arguments.Length > 0 ? arguments[0] : "src/Game/Art/Lettering";
        if (!Directory.Exists(folder))
        {
            Console.Error.WriteLine($"There is no folder {folder}. Run this from the root of the repository.");
            return 2;
        }
        // The second font is tried only after the first has succeeded, and it gets the piece
        // letters alone.
        return Write(folder, "BoldBrush", "KouzanBrushFont", "fonts-kouzan-mouhitsu", Pieces + Words)
            && Write(folder, "FineBrush", "AoyagiKouzanFontT", "fonts-aoyagi-kouzan-t", Pieces) ? 0 : 1;
    }

    private static bool Write(string folder, string name, string family, string package, string letters)
    {
        using var face = SKFontManager.Default.MatchFamily(family);
        if (face is null)
        {
            Console.Error.WriteLine($"The font {family} is not installed (Debian package {package}).");
            return false;
        }
        // The two dollar signs make double braces the placeholders, so the single braces of the
        // generated class stay as they are.
        var source = new StringBuilder($$"""
            // Written by tools/Lettering from the public-domain font {{family}}: change nothing here, run the tool.
            namespace Shogi.Game.Art.Lettering;

            internal static class {{name}}
            {
                /// <summary>The outline of a letter as SVG path data in thousandths of the type size, y down; null for a letter it hasn't got.</summary>
                public static string? Outline(char letter) => letter switch
                {

            """);
        // At size 1000 a unit is a thousandth of the type size, so rounding to whole numbers moves
        // a point by at most half a thousandth each way. Hinting would bend the outline towards a
        // pixel grid.
        using var font = new SKFont(face, 1000) { Hinting = SKFontHinting.None };
        // Some letters occur twice, such as 将 in both constants, and a second arm for the same
        // letter would not compile. Sorting keeps the output the same when the constants are
        // rearranged.
        foreach (char letter in letters.Distinct().Order())
        {
            if (!font.ContainsGlyph(letter))
            {
                Console.Error.WriteLine($"{family} has no {letter}");
                // Leaving here comes before the file is written, so an earlier source stays whole.
                return false;
            }
            using var path = font.GetGlyphPath(font.GetGlyph(letter));
            source.Append($"        '{letter}' => \"{PathText.Of(path)}\",\n");
        }
        source.Append("        _ => null,\n    };\n}\n");
        File.WriteAllText(Path.Combine(folder, name + ".cs"), source.ToString());
        Console.WriteLine($"{name}: {letters.Distinct().Count()} letters, {source.Length / 1024} KB");
        return true;
    }
}
