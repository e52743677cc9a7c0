using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>A few lines in the middle of the screen with their answers side by side. Every answer closes it before it acts.</summary>
public class MessageDialog : ColumnDialog
{
    public MessageDialog(TextSource title, TextSource text, params Answer[] answers) : base(title)
    {
        Body.Paragraph(text);
        Buttons = [.. answers.Select(answer => new UiButton(answer.Text, answer.Kind)
        {
            Clicked = () =>
            {
                Close();
                answer.Chosen?.Invoke();
            },
        })];
        Body.Buttons(Buttons);
    }

    public UiButton[] Buttons { get; }

    public readonly record struct Answer(TextSource Text, ButtonKind Kind = ButtonKind.Normal, Action? Chosen = null);
}
