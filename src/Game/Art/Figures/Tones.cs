/*
 * Turns the tones named in a figure's description into colours, and derives shades from them. The
 * drawing classes call the Colour extensions and then Darker or Lighter, so a change here shows in
 * each piece that uses the tone. Contrast stands apart and only compares two colours.
 */
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Figures;

/// <summary>The dye pots of the figures.</summary>
internal static class Tones
{
    public static readonly SKColor Line = Rgb(0x2B1D16);
    public static readonly SKColor Cord = Rgb(0xE7C66D);

    /// <summary>
    /// The last arm serves White and also any tone without an arm, so a new tone needs its own line
    /// or it silently comes out white.
    /// </summary>
    public static SKColor Colour(this HairTone tone) => tone switch
    {
        HairTone.Black => Rgb(0x2B211D),
        HairTone.Brown => Rgb(0x5A3A28),
        HairTone.Chestnut => Rgb(0x8A4B2C),
        HairTone.Honey => Rgb(0xB98545),
        HairTone.Grey => Rgb(0x77716B),
        HairTone.Night => Rgb(0x33415E),
        HairTone.Silver => Rgb(0xA9A49C),
        _ => Rgb(0xE8E2D7),
    };

    public static SKColor Colour(this SkinTone tone) => tone switch
    {
        SkinTone.Light => Rgb(0xF5D5B8),
        SkinTone.Tan => Rgb(0xE6B98F),
        SkinTone.Brown => Rgb(0xC08A5E),
        _ => Rgb(0x8A5A3A),
    };

    public static SKColor Colour(this ClothTone tone) => tone switch
    {
        ClothTone.Indigo => Rgb(0x2C4A78),
        ClothTone.Pine => Rgb(0x3D6548),
        ClothTone.Brick => Rgb(0xA8443A),
        ClothTone.Mustard => Rgb(0xD9A441),
        ClothTone.Charcoal => Rgb(0x45423F),
        ClothTone.Rose => Rgb(0xC9788A),
        ClothTone.Violet => Rgb(0x6B4A8C),
        ClothTone.Sand => Rgb(0xC2A87E),
        ClothTone.Sky => Rgb(0x6F9BB5),
        _ => Rgb(0x6E2F45),
    };

    public static SKColor Colour(this TrimTone tone) => tone switch
    {
        TrimTone.Gold => Rgb(0xE9C46A),
        TrimTone.Cream => Rgb(0xF1E3C8),
        TrimTone.Linen => Rgb(0xE8DCC0),
        TrimTone.Snow => Rgb(0xFBF7EE),
        TrimTone.Vermilion => Rgb(0xB1331F),
        _ => Rgb(0x3A332D),
    };

    /// <summary>
    /// The share is a fraction, such as .22, not a percentage.
    /// </summary>
    public static SKColor Darker(this SKColor colour, double share) => Mix(colour, SKColors.Black, share);

    public static SKColor Lighter(this SKColor colour, double share) => Mix(colour, SKColors.White, share);

    /// <summary>How much lighter one colour looks than another, from 1 (not at all) to 21.</summary>
    public static double Contrast(SKColor a, SKColor b)
    {
        // The .05 keeps the division from meeting zero: white against black gives 1.05 / .05 = 21.
        // The order of the arguments does not matter, and alpha is ignored.
        double first = Light(a) + .05, second = Light(b) + .05;
        return Math.Max(first, second) / Math.Min(first, second);

        static double Light(SKColor colour) => (.2126 * Linear(colour.Red)) + (.7152 * Linear(colour.Green)) + (.0722 * Linear(colour.Blue));

        // Undoes the sRGB curve. Its straight part ends near .04, which lies between 10/255 and
        // 11/255, hence the test on the byte.
        static double Linear(byte value) => value <= 10 ? value / 255.0 / 12.92 : Math.Pow(((value / 255.0) + .055) / 1.055, 2.4);
    }
}
