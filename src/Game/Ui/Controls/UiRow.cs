using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A row of a list on a card: picture, name, note and what stands at the right end.</summary>
public class UiRow(float x, float y, float width, TextSource name, TextSource note, float height = 84) : Button(x, y, width, height)
{
    /// <summary>Draws the picture at the left, 62 wide.</summary>
    public Action<SKCanvas, SKRect>? Avatar { get; set => Change(ref field, value); }

    /// <summary>Stands at the left when there is no picture.</summary>
    public Icon Icon { get; set => Change(ref field, value); }

    /// <summary>A short text in a badge at the right.</summary>
    public string Badge { get; set => Change(ref field, value); } = "";

    public bool Chosen { get; set => Change(ref field, value); }
    public bool Chevron { get; set => Change(ref field, value); } = true;

    /// <summary>A hairline along the top, for all rows but the first.</summary>
    public bool Line { get; set => Change(ref field, value); } = true;

    /// <summary>Room that the texts leave for what a subclass draws.</summary>
    protected float FreeAtRight { get; init; }

    protected override float KeptMargin => 1;

    protected override int Look => HashCode.Combine(name.ToString(), note.ToString(), Ground.IsDarkUnder(this));

    protected override void Draw(SKCanvas canvas)
    {
        DrawGround(canvas);
        bool dark = !Chosen && Ground.IsDarkUnder(this);
        var (text, soft, accent) = dark ? (Ground.Text, Ground.Soft, Ground.Accent) : (Palette.Ink, Palette.InkSoft, Palette.Ai);
        if (!Enabled) text = accent = dark ? Ground.Soft : Palette.OffText;
        if (Line) canvas.Line(20, 0, Width - 20, 0, dark ? Ground.Soft.Fade(.4) : Palette.Line, 1.3f);
        float left = 24, middle = Height / 2, right = Width - (Chevron ? 72 : 24) - FreeAtRight;
        if (Avatar is not null)
        {
            var box = SKRect.Create(20, middle - 31, 62, 62);
            canvas.Save();
            canvas.ClipRound(box, 12);
            Avatar(canvas, box);
            canvas.Restore();
            left = 100;
        }
        else if (Icon != Icon.None)
        {
            Icons.Draw(canvas, Icon, 42, middle, 30, accent);
            left = 76;
        }
        if (Badge.Length > 0)
        {
            float badge = UiBadge.WidthOf(Badge);
            UiBadge.Draw(canvas, Badge, Width - 98, middle);
            right = Width - 98 - badge / 2 - 8;
        }
        string second = note.ToString();
        canvas.Write(name.ToString(), left, second.Length > 0 ? middle - 13 : middle, 25, text,
            font: second.Length > 0 ? Font.SansBold : Font.Sans, max: right - left, fit: second.Length > 0 ? TextFit.Cut : TextFit.Shrink);
        if (second.Length > 0) canvas.Write(second, left, middle + 17, 20, soft, max: right - left, fit: TextFit.OneLine);
        if (Chevron) Icons.Draw(canvas, Icon.Right, Width - 44, middle, 26, accent, 2.2f);
        if (FocusSeen) canvas.StrokeRound(SKRect.Inflate(Box, -4, -4), 10, Palette.Gold, 3);
    }

    /// <summary>The first and the last row end with the card's round corners.</summary>
    private void DrawGround(SKCanvas canvas)
    {
        if (!Chosen && !Pressed && !Hovered) return;
        canvas.Save();
        if (Parent is UiCard card) canvas.ClipRound(SKRect.Inflate(SKRect.Create(-X, -Y, card.Width, card.Height), -1, -1), card.Radius);
        canvas.FillRound(Box, 0, Chosen ? Palette.AiTint : Ground.Accent.Fade(Pressed ? .10 : .05));
        canvas.Restore();
    }
}
