using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>The colours everything is made of.</summary>
public static class Palette
{
    /// <summary>The page itself.</summary>
    public static readonly SKColor Washi = Rgb(0xF4EDDF);
    /// <summary>A sunken control.</summary>
    public static readonly SKColor WashiDeep = Rgb(0xE9DFCB);
    /// <summary>A field or a row set into paper.</summary>
    public static readonly SKColor Sunk = Rgb(0xF3EBDB);

    /// <summary>Cards and dialogs.</summary>
    public static readonly SKColor Paper = Rgb(0xFFFBF3);

    public static readonly SKColor Ink = Rgb(0x2A231C);
    public static readonly SKColor InkMid = Rgb(0x51473B);
    /// <summary>Secondary text; nothing readable is lighter than this.</summary>
    public static readonly SKColor InkSoft = Rgb(0x655A4C);

    /// <summary>Hairline between rows.</summary>
    public static readonly SKColor Line = Rgb(0xDCCFB8);
    /// <summary>Outline of inputs.</summary>
    public static readonly SKColor Border = Rgb(0x8F816C);

    /// <summary>Indigo: the primary action.</summary>
    public static readonly SKColor Ai = Rgb(0x243A5E);
    public static readonly SKColor AiDeep = Rgb(0x182947);
    public static readonly SKColor AiMid = Rgb(0x3F5B86);
    public static readonly SKColor AiTint = Rgb(0xE1E5EA);

    /// <summary>Vermilion: danger, badge, seal. Rare, so that it always means something.</summary>
    public static readonly SKColor Shu = Rgb(0xB1331F);
    public static readonly SKColor ShuDeep = Rgb(0x84210F);
    public static readonly SKColor ShuTint = Rgb(0xF7E2DA);

    /// <summary>Leaf and focus ring, never text.</summary>
    public static readonly SKColor Gold = Rgb(0xC39A3F);
    /// <summary>Gold that may be text.</summary>
    public static readonly SKColor GoldDeep = Rgb(0x765513);
    public static readonly SKColor GoldTint = Rgb(0xF6EACB);
    /// <summary>Takes the place of indigo and vermilion on the dark grounds.</summary>
    public static readonly SKColor GoldOnDark = Rgb(0xEBC970);

    /// <summary>Pine green: success, progress.</summary>
    public static readonly SKColor Matsu = Rgb(0x3D6548);
    public static readonly SKColor MatsuTint = Rgb(0xE1EADC);

    /// <summary>Wisteria: everything the assistant says or draws.</summary>
    public static readonly SKColor Fuji = Rgb(0x6B4A8C);
    public static readonly SKColor FujiTint = Rgb(0xEDE6F2);

    public static readonly SKColor Hint = Rgb(0x1F7A55);

    /// <summary>The one lacquer card on the title.</summary>
    public static readonly SKColor Urushi = Rgb(0x7C2A1E);
    public static readonly SKColor UrushiEdge = Rgb(0x4A130B);

    public static readonly SKColor OffFace = Rgb(0xE6DECE);
    public static readonly SKColor OffLine = Rgb(0xD3C7B0);
    public static readonly SKColor OffText = Rgb(0x665C50);

    public static readonly SKColor White = Rgb(0xFFFFFF);
    /// <summary>The colour of every shadow, used with an opacity.</summary>
    public static readonly SKColor Shadow = Rgb(0x3A2812);
    /// <summary>What dims the screen behind a dialog, used with an opacity.</summary>
    public static readonly SKColor Scrim = Rgb(0x1E150C);

    /// <summary>A colour from its six hex digits, <c>Rgb(0xF4EDDF)</c>, with an opacity from 0 to 1.</summary>
    public static SKColor Rgb(uint hex, double opacity = 1) =>
        new((byte)(hex >> 16), (byte)(hex >> 8), (byte)hex, Alpha(opacity));

    /// <summary>The same colour with an opacity from 0 to 1.</summary>
    public static SKColor Fade(this SKColor colour, double opacity) => colour.WithAlpha(Alpha(opacity));

    /// <summary>The colour <paramref name="share"/> of the way from one to another.</summary>
    public static SKColor Mix(SKColor from, SKColor to, double share) => new(
        (byte)(from.Red + (to.Red - from.Red) * share),
        (byte)(from.Green + (to.Green - from.Green) * share),
        (byte)(from.Blue + (to.Blue - from.Blue) * share),
        (byte)(from.Alpha + (to.Alpha - from.Alpha) * share));

    private static byte Alpha(double opacity) => (byte)Math.Round(Math.Clamp(opacity, 0, 1) * 255);
}
