using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A field for one line. A <see cref="Problem"/> is written under it and marks it as wrong.</summary>
public class UiTextField : TextField, IPaper
{
    /// <summary>What must stay free below the field for its problem.</summary>
    public const float ProblemRoom = 44;

    public UiTextField(float x, float y, float width, float height, TextSource placeholder, int maximumLength = 0) : base(x, y, width, height) =>
        (Placeholder, MaximumLength) = (placeholder, maximumLength);

    public TextSource Problem
    {
        get;
        set
        {
            field = value;
            Wrong = value.ToString().Length > 0;
            Invalidate();
        }
    } = TextSource.Empty;

    protected override SKRect TextBox => new(20, 0, Width - (Wrong ? 56 : 20), Height);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Field(Box, Enabled, Wrong ? Palette.Shu : Editing ? Palette.Ai : null);
        DrawText(canvas, Enabled ? Palette.Ink : Palette.OffText, Palette.OffText, Palette.Ai, Surfaces.Selection);
        if (!Wrong) return;
        Icons.Draw(canvas, Icon.Close, Width - 32, Height / 2, 24, Palette.Shu, 2.6f);
        canvas.Write(Problem.ToString(), 20, Height + 20, 20, Ground.IsDarkUnder(this) ? Palette.Rgb(0xF0A090) : Palette.Shu, font: Font.SansBold, max: Width - 20);
    }
}
