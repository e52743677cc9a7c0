using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>A few lines in the middle of the screen with their answers side by side. Every answer closes it before it acts.</summary>
public class MessageDialog : UiDialog
{
    private const float Left = 32, Room = 592, TextTop = 104, LineHeight = 36, ButtonHeight = 84, Gap = 16;

    public MessageDialog(TextSource title, TextSource text, params Answer[] answers)
        : base(Left, (App.CanvasHeight - HeightOf(text)) / 2, 656, HeightOf(text), title)
    {
        Sheet.Add(new UiParagraph(Left, TextTop, Room, text, 24, LineHeight, Tone.Mid, TextAlign.Centre));
        float width = (Room - Gap * (answers.Length - 1)) / Math.Max(1, answers.Length);
        Buttons = [.. answers.Select((answer, i) => Sheet.Add(new UiButton(
            Left + i * (width + Gap), Sheet.Height - 32 - ButtonHeight, width, ButtonHeight, answer.Text, answer.Kind)
        {
            Clicked = () =>
            {
                Close();
                answer.Chosen?.Invoke();
            },
        }))];
        UiButton.ShareSize(Buttons);
    }

    public UiButton[] Buttons { get; }

    private static float HeightOf(TextSource text)
    {
        var format = new TextFormat(24, Font.Sans, Room, TextAlign.Centre, TextFit.Wrap, LineHeight);
        return TextTop + TextLayout.Of(text.ToString(), format).Height + 28 + ButtonHeight + 32;
    }

    public readonly record struct Answer(TextSource Text, ButtonKind Kind = ButtonKind.Normal, Action? Chosen = null);
}
