using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// A dialog without numbers: put its parts into <see cref="Body"/>, and the sheet is as high as they are, in the middle of the screen.
/// <c>Body.Paragraph(question); Body.Buttons(new UiButton(no), new UiButton(yes, ButtonKind.Primary));</c>
/// </summary>
public class ColumnDialog : UiDialog
{
    private const float Padding = 32, BelowTitle = 100, BelowBand = 44;

    public ColumnDialog(TextSource? title = null, float width = 656, float scrim = QuestionScrim) : base((App.CanvasWidth - width) / 2, 0, width, 0, title, scrim)
    {
        Body = Sheet.Add(new UiColumn(Padding, title is null ? BelowBand : BelowTitle, width - 2 * Padding) { Grown = Fit });
        Fit();
    }

    public UiColumn Body { get; }

    /// <summary>Where the sheet begins, for one that must leave something in sight or must not jump when it grows.</summary>
    public float? Top
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    }

    private void Fit()
    {
        Sheet.Height = Body.Y + Body.Height + Padding;
        Sheet.Y = Top ?? MathF.Round((App.CanvasHeight - Sheet.Height) / 2);
    }
}
