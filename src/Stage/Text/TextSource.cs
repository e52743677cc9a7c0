namespace Shogi.Stage;

/// <summary>
/// Where a widget takes its text from: a fixed text, or a function that is asked again whenever the language changes.
/// Either may consist of runs with their own look.
/// </summary>
public sealed class TextSource
{
    public static readonly TextSource Empty = new("");

    private readonly Func<IReadOnlyList<TextRun>> _runs;
    private readonly string? _text;

    public TextSource(string text)
    {
        TextRun[] runs = [new(text)];
        (_text, _runs) = (text, () => runs);
    }

    public TextSource(Func<string> text) => _runs = () => [new(text())];

    public TextSource(params TextRun[] runs) => _runs = () => runs;

    public TextSource(Func<TextRun[]> runs) => _runs = runs;

    public IReadOnlyList<TextRun> Runs => _runs();

    public static implicit operator TextSource(string text) => new(text);

    public static implicit operator TextSource(Func<string> text) => new(text);

    public override string ToString() => _text ?? string.Concat(Runs.Select(run => run.Text));
}
