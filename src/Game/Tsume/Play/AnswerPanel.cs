using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>The moves of the answer. It lies over the card above the board, so that they can be played while it is open.</summary>
internal sealed class AnswerPanel : UiCard
{
    private readonly TsumeAnswer _answer;
    private readonly UiText _text;

    public AnswerPanel(TsumeAnswer answer) : base(8, 100, 704, 116)
    {
        (_answer, Active, Touchable) = (answer, false, true);
        _text = Add(new UiText(0, 0, TextSource.Empty, 29, font: Font.SerifBold) { LineHeight = 42 });
        _text.SetBox(76, 0, 536, Height);
        Add(new UiButton(620, 22, 72, 72, Icon.Close, ButtonKind.Quiet) { Name = "tsume.answer.close", Clicked = answer.Close });
    }

    public void Follow()
    {
        Active = _answer.IsOpen;
        if (!Active) return;
        (_text.Text, _text.Tone) = _answer.IsThinking ? (Localization.Label("tsume.thinking"), Tone.Soft) : (Lines(_answer.Text), Tone.Text);
    }

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        canvas.StrokeRound(Box, Radius, Palette.Hint, 3);
        Icons.Draw(canvas, Icon.Book, 40, Height / 2, 34, Palette.Hint);
    }

    /// <summary>Three moves to a line, so that none is broken in its middle.</summary>
    private static TextSource Lines(string moves) =>
        string.Join('\n', moves.Split("  ", StringSplitOptions.RemoveEmptyEntries).Chunk(3).Select(static line => string.Join("  ", line)));
}
