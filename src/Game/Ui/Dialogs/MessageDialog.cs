using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>A few lines in the middle of the screen with their answers side by side. Every answer closes it before it acts.</summary>
public class MessageDialog : ColumnDialog
{
    public MessageDialog(TextSource title, TextSource text, params Answer[] answers) : base(title)
    {
        Body.Paragraph(text);
        Buttons = [.. answers.Select(answer => new UiButton(answer.Text, answer.Kind) { Clicked = CloseAnd(() => answer.Chosen?.Invoke()) })];
        Body.Buttons(Buttons);
    }

    public UiButton[] Buttons { get; }

    /// <summary>A few lines to read and close.</summary>
    public static MessageDialog Notice(TextSource title, TextSource text) => new(title, text, Answer.Close);

    /// <summary>The notice whose title has this key; its text has ".text" after it and takes the values.</summary>
    public static MessageDialog NoticeOf(string key, params object?[] values) => Notice(Localization.Label(key), Localization.Label(key + ".text", values));

    public readonly record struct Answer(TextSource Text, ButtonKind Kind = ButtonKind.Normal, Action? Chosen = null)
    {
        public static Answer Close => new(Localization.Label("common.close"), ButtonKind.Primary);
    }
}
