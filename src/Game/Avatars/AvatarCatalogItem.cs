using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>
/// A tile of the catalogue, of any size: the part with its name or its price below. It may be given another row at any time, so a long
/// list needs only the tiles that are seen. Without a screen it is a picture, and ignores taps.
/// </summary>
public class AvatarCatalogItem : Button, IPaper
{
    private const float Radius = 14;
    private const float Strip = 40;

    private static readonly SKColor MaleColour = Palette.AiMid;
    private static readonly SKColor FemaleColour = Palette.Rgb(0xA8443A);

    private readonly IAvatarScreen? _screen;
    private Looks _looks;

    public AvatarCatalogItem(float x, float y, float width, float height, IAvatarScreen? screen = null) : base(x, y, width, height)
    {
        _screen = screen;
        Touchable = Focusable = screen is not null;
        Clicked = ButtonTap;
    }

    public AvatarMaster? avatarMaster => _looks.Part;
    public bool shop => _looks.Shop;
    public bool Worn => _looks.Worn;
    public bool TriedNotBought => _looks.Tried;
    public bool Sold => _looks.Sold;

    /// <summary>A pale ground without shadow, outline or sign of sex: for the small tiles inside a card.</summary>
    public bool Flat { get; set => Change(ref field, value); }

    /// <summary>What stands under the picture: the name, the price or nothing.</summary>
    public string Caption => _looks switch
    {
        { Part: null } or { Bare: true } => "",
        { Shop: true } => _looks.Part.price.ToString(CultureInfo.InvariantCulture),
        { Part.IsRemove: true } => Localization.GetText("avatar.remove"),
        _ => _looks.Part.GetName(),
    };

    protected override string Shows => Worn && !shop ? "on" : "off";

    protected override float KeptMargin => 10;

    /// <param name="shop">The tile sells the part, and shows its price.</param>
    /// <param name="buttonOff">Neither name nor price.</param>
    /// <param name="sample">A preview, which doesn't tell the screen the name of a worn part.</param>
    public AvatarCatalogItem Initialize(AvatarMaster row, bool shop = false, bool isTryNotBought = false, bool buttonOff = false, bool soldFlg = false, bool sample = false)
    {
        bool worn = _screen?.Avatar.GetAvatarCategoryID(row.Category) == row.categoryID;
        if (worn && !sample) _screen!.ShowName(row);
        Change(ref _looks, new Looks(row, shop, worn, isTryNotBought, buttonOff, soldFlg));
        return this;
    }

    public void ButtonTap()
    {
        if (_screen is null || _looks.Part is not { } part) return;
        _screen.Choose(part, shop);
        _screen.ShowName(part);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_looks.Part is not { } part) return;
        canvas.Save();
        if (Pressed) canvas.Translate(0, 2);
        bool chosen = Worn && !shop && !_looks.Bare;
        DrawGround(canvas, chosen, part.Category == AvatarCategory.Effect);
        float margin = Math.Min(Width, Height) * .06f;
        // A tall tile keeps its top free for the marks; a whole body needs all of it.
        float top = Height > Width * 1.2f && part.Category < AvatarCategory.WholeBody ? 34 : margin;
        AvatarPictures.DrawPart(canvas, part, new SKRect(margin, top, Width - margin, Height - (_looks.Bare ? margin : Strip)));
        DrawCaption(canvas, chosen);
        if (TriedNotBought) DrawTriedMark(canvas);
        else if (!Flat && Width >= 100 && part.sex is AvatarSex.Male or AvatarSex.Female) DrawSex(canvas, part.sex == AvatarSex.Male);
        if (chosen) canvas.RoundCheck(Width - 21, 21);
        if (Sold)
        {
            canvas.FillRound(Box, Radius, Palette.Ink.Fade(.55));
            canvas.Write(Localization.GetText("avatar.owned"), Width / 2, Height / 2, 22, Palette.White, TextAlign.Centre, Font.SansBold, Width - 10);
        }
        canvas.Restore();
        if (FocusSeen) canvas.FocusRing(Box, Radius);
    }

    private void DrawGround(SKCanvas canvas, bool chosen, bool effect)
    {
        if (Flat)
        {
            canvas.FillRound(Box, Radius, Hovered ? Palette.WashiDeep : Palette.Washi);
            return;
        }
        if (!Pressed) canvas.ShadowRound(Box, Radius, 2, 3, .14);
        canvas.FillRound(Box, Radius, chosen ? Palette.AiTint : Hovered ? Palette.White : effect ? Palette.GoldTint : Palette.Paper);
        var outline = chosen ? Ground.IsDarkUnder(this) ? Palette.GoldOnDark : Palette.Ai : Hovered ? Palette.Border : Palette.Line;
        canvas.StrokeRound(Box, Radius, outline, chosen ? 4 : 1.5f);
    }

    private void DrawCaption(SKCanvas canvas, bool chosen)
    {
        if (_looks.Bare) return;
        float middle = Height - 23;
        if (shop)
        {
            float width = canvas.Write(Caption, Width / 2 + 14, middle, 22, Palette.Ink, TextAlign.Centre, Font.SansBold);
            canvas.Koban(Width / 2 - 4 - width / 2, middle, 27);
            return;
        }
        var (colour, font) = chosen ? (Palette.Ai, Font.SansBold) : (Palette.Ink, Font.Sans);
        string[] lines = Caption.Split('\n', 2, StringSplitOptions.TrimEntries);
        if (lines.Length == 1 && TextLayout.Of(lines[0], new TextFormat(16, font)).Width > Width - 14) lines = Halves(lines[0]);
        for (int i = 0; i < lines.Length; i++)
            canvas.WriteName(lines[i], Width / 2, middle - 2 + (i - (lines.Length - 1) / 2f) * 19, lines.Length == 1 ? 20 : 18, colour, Width - 14, TextAlign.Centre, font);
    }

    /// <summary>Parts a name at the blank nearest its middle, or else right there.</summary>
    private static string[] Halves(string name)
    {
        int middle = name.Length / 2;
        int cut = Enumerable.Range(0, name.Length).Where(at => name[at] == ' ').DefaultIfEmpty(middle).MinBy(at => Math.Abs(at - middle));
        return [name[..cut], name[cut..].TrimStart()];
    }

    private static void DrawSex(SKCanvas canvas, bool male)
    {
        canvas.FillCircle(22, 22, 14, male ? MaleColour : FemaleColour);
        canvas.Write(Localization.GetText(male ? "avatar.sign.male" : "avatar.sign.female"), 22, 22, 17, Palette.White, TextAlign.Centre, Font.SansBold);
    }

    private static void DrawTriedMark(SKCanvas canvas)
    {
        var text = TextLayout.Of(Localization.GetText("avatar.notBought"), new TextFormat(17, Font.SansBold));
        canvas.FillRound(SKRect.Create(8, 8, text.Width + 20, 28), 14, Palette.GoldTint);
        text.Draw(canvas, 18, 22, Palette.GoldDeep);
    }

    private readonly record struct Looks(AvatarMaster? Part, bool Shop, bool Worn, bool Tried, bool Bare, bool Sold);
}
