using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>
/// The button of every screen, as thick as a piece: <c>new UiButton(32, 1066, 656, 112, "対局開始", ButtonKind.Primary, Icon.Play)</c>.
/// Without a text the icon stands alone in the middle.
/// </summary>
public class UiButton : SinkingButton, IPaper
{
    /// <summary>Height of the edge below the face.</summary>
    public const float Thickness = 4;

    private const float Padding = 16;

    public UiButton(float x, float y, float width, float height, TextSource text, ButtonKind kind = ButtonKind.Normal, Icon icon = Icon.None, float size = 26)
        : base(x, y, width, height)
    {
        (Text, Kind, Icon, Size) = (text, kind, icon, size);
    }

    /// <summary>For a column or a row, which gives it its place and its width.</summary>
    public UiButton(TextSource text, ButtonKind kind = ButtonKind.Normal, Icon icon = Icon.None, float size = 26, float height = 84)
        : this(0, 0, 0, height, text, kind, icon, size)
    {
    }

    public UiButton(float x, float y, float width, float height, Icon icon, ButtonKind kind = ButtonKind.Normal, float size = 24)
        : this(x, y, width, height, TextSource.Empty, kind, icon, size)
    {
    }

    public TextSource Text { get; set => Change(ref field, value); }
    public ButtonKind Kind { get; set => Change(ref field, value); }
    public Icon Icon { get; set => Change(ref field, value); }
    public bool IconFilled { get; set => Change(ref field, value); }

    /// <summary>Size of the text; the icon is a quarter larger.</summary>
    public float Size { get; set => Change(ref field, value); }

    /// <summary>The icon stands above the text, for a narrow button.</summary>
    public bool Stacked { get; set => Change(ref field, value); }

    public float Radius { get; set => Change(ref field, value); } = 14;

    bool IPaper.CoversGround => Kind != ButtonKind.Quiet;

    /// <summary>The visible part that moves when the button is pressed. What subclasses draw on the button belongs into it.</summary>
    protected SKRect FaceBox => SKRect.Create(0, 3 * Sunk, Width, Height - Thickness);

    /// <summary>Gives buttons that stand side by side the largest size of text at which all of them fit; one that is too long even for small text takes two lines.</summary>
    public static void ShareSize(params UiButton[] buttons)
    {
        float size = buttons.Min(static button => Fonts.SharedSize([button.Text.ToString()], button.Size, button.TextRoom));
        foreach (var button in buttons) button.Size = Math.Max(size, Math.Min(button.Size, TextLayout.SmallestSize));
    }

    public override bool Repeats => base.Repeats
        || Icon is Icon.Prev or Icon.Step or Icon.FastPrev or Icon.Fast or Icon.Back or Icon.Right or Icon.Minus or Icon.Flip or Icon.ZoomIn or Icon.ZoomOut;

    protected override IEnumerable<Spot> Spots => Icon == Icon.None ? [] : [new($"Icon.{Icon}", Box)];

    protected override float KeptMargin => 14;

    protected override int Look => HashCode.Combine(Text.ToString(), Ground.IsDarkUnder(this));

    protected override void Draw(SKCanvas canvas)
    {
        bool dark = Ground.IsDarkUnder(this), solid = Kind != ButtonKind.Quiet && Enabled;
        var colours = ButtonColours.Of(Kind, Enabled, dark);
        var face = FaceBox;
        if (solid)
        {
            if (Sunk < 1) canvas.ShadowRound(Box, Radius, 2, 3.5f, .22 * (1 - Sunk));
            canvas.FillRound(new SKRect(0, face.Top + 6, Width, Height), Radius, colours.Edge);
        }
        var fill = Enabled ? colours.FaceAt(Kind, Hovered, Sunk, dark) : colours.Face;
        if (fill.Alpha > 0) canvas.FillRound(face, Radius, fill);
        if (dark && solid && Kind == ButtonKind.Primary) canvas.StrokeRound(face, Radius, Palette.GoldOnDark, 2.5f);
        else if (colours.Outline.Alpha > 0) canvas.StrokeRound(face, Radius, colours.Outline, 1.5f);
        DrawFace(canvas, face, colours.Text);
        if (FocusSeen) canvas.FocusRing(Box, Radius);
    }

    /// <summary>What stands on the font: icon and text in the middle.</summary>
    protected virtual void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        string text = Text.ToString();
        float icon = Size * 1.25f;
        if (text.Length == 0)
        {
            Icons.Draw(canvas, Icon, face.MidX, face.MidY, icon, colour, 2, IconFilled);
            return;
        }
        if (Stacked)
        {
            Icons.Draw(canvas, Icon, face.MidX, face.MidY - 13, 27, colour, 2, IconFilled);
            canvas.Write(text, face.MidX, face.MidY + 18, Size, colour, TextAlign.Centre, Font.SansBold, TextRoom, fit: TextFit.OneLine);
            return;
        }
        float before = Icon == Icon.None ? 0 : icon + Size * .42f;
        var layout = TextLayout.Of(text, new TextFormat(Size, Font.SansBold, TextRoom, TextAlign.Centre, TextFit.Shrink, 0));
        float left = face.MidX - (layout.Width + before) / 2;
        Icons.Draw(canvas, Icon, left + icon / 2, face.MidY, icon, colour, 2, IconFilled);
        layout.Draw(canvas, left + before + layout.Width / 2, face.MidY, colour);
    }

    protected virtual float TextRoom => Stacked ? Width - 10 : Width - 2 * Padding - (Icon == Icon.None ? 0 : Size * 1.67f);
}
