/*
 * Breaks the shown text into lines and draws as many as fit, from _firstLine on. Starts holds the
 * index where each line begins and wraps again when the shown text differs from the one last
 * wrapped. KeepCursorInView moves _firstLine, on which MiddleOf and IndexAt both rest, so it runs
 * before anything is placed.
 */
using System.Globalization;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A field whose one paragraph runs on over several lines, and scrolls by lines to keep the cursor in view.</summary>
public abstract class TextArea(float x, float y, float width, float height) : TextField(x, y, width, height)
{
    private const float LineHeight = 36;

    /// <summary>
    /// The text last wrapped, with its line starts. The indices belong to this text, composed part
    /// included, so EndOf and WidthOf measure here and not in Text.
    /// </summary>
    private (string Text, List<int> Starts) _wrapped = ("", [0]);
    private int _firstLine;

    protected override SKRect TextBox => new(20, 12, Width - 20, Height - 12);

    protected override float CursorLeft => WidthOf(Starts[LineOf(ShownCursor)], ShownCursor);

    protected override (float Top, float Bottom) CursorLine
    {
        get
        {
            KeepCursorInView();
            float middle = MiddleOf(LineOf(ShownCursor));
            return (middle - LineHeight / 2, middle + LineHeight / 2);
        }
    }

    /// <summary>Where each line begins.</summary>
    private List<int> Starts
    {
        get
        {
            string text = Shown.Text;
            if (text != _wrapped.Text) _wrapped = (text, Wrap(text));
            return _wrapped.Starts;
        }
    }

    protected override void DrawText(SKCanvas canvas, SKColor colour, SKColor soft, SKColor cursor, SKColor selection)
    {
        var (text, selected, composed, converted) = Shown;
        var (box, starts) = (TextBox, Starts);
        int current = LineOf(ShownCursor);
        KeepCursorInView();
        if (text.Length == 0) TextLayout.Of(Placeholder.ToString(), new TextFormat(TextSize, Width: box.Width)).Draw(canvas, box.Left, MiddleOf(0), soft);
        using var paint = new SKPaint { IsAntialias = true };
        for (int line = _firstLine; line < Math.Min(starts.Count, _firstLine + Rows); line++)
        {
            // The selection goes under the letters, the two underlines over them: 2 high for the
            // composed stretch, 4 for the one being converted.
            Mark(line, selected, selection, -17);
            TextLayout.Of(text[starts[line]..EndOf(line)], new TextFormat(TextSize, Fit: TextFit.Free)).Draw(canvas, box.Left, MiddleOf(line), colour);
            Mark(line, composed, cursor, 15);
            Mark(line, converted, cursor, 13);
        }
        paint.Color = cursor;
        if (CursorLit) canvas.DrawRect(box.Left + CursorLeft + .75f, MiddleOf(current) - 17, 2.5f, 34, paint);

        void Mark(int line, Range stretch, SKColor ink, float top)
        {
            // Cuts the stretch down to this line; one that lies wholly on other lines ends with
            // from >= to and draws nothing.
            int start = starts[line], from = Math.Max(stretch.Start.Value, start), to = Math.Min(stretch.End.Value, EndOf(line));
            paint.Color = ink;
            if (from < to) canvas.DrawRect(new SKRect(box.Left + WidthOf(start, from), MiddleOf(line) + top, box.Left + WidthOf(start, to), MiddleOf(line) + 17), paint);
        }
    }

    protected override int IndexAt(SKPoint point)
    {
        // Floor, unlike a plain cast, takes a point just above the box to the line before
        // _firstLine, so a drag can reach lines out of view.
        int line = Math.Clamp(_firstLine + (int)MathF.Floor((point.Y - TextBox.Top) / LineHeight), 0, Starts.Count - 1);
        int start = Starts[line], best = start;
        // The end of a line that runs on is the beginning of the next.
        int last = line == Starts.Count - 1 ? EndOf(line) : EndOf(line) - 1;
        // At the end of the text the element length is 0; the Max makes the loop go on and end.
        for (int i = start; i <= last; i += Math.Max(1, StringInfo.GetNextTextElementLength(_wrapped.Text, i)))
            if (Distance(i) < Distance(best)) best = i;
        return Math.Min(best, Text.Length);

        float Distance(int index) => Math.Abs(TextBox.Left + WidthOf(start, index) - point.X);
    }

    protected internal override bool OnKey(KeyEvent e)
    {
        int line = LineOf(ShownCursor) + (e.Key == Key.Up ? -1 : 1);
        // Up on the first line, Down on the last and both during composition go to the base, which
        // leaves them unhandled.
        if (e.Key is not (Key.Up or Key.Down) || line < 0 || line >= Starts.Count || Shown.Text != Text) return base.OnKey(e);
        MoveTo(IndexAt(new SKPoint(TextBox.Left + CursorLeft, MiddleOf(line))), e.Shift);
        return true;
    }

    /// <summary>
    /// Whole lines only: a height of 120 leaves 96 in the box, hence 2 rows.
    /// </summary>
    private int Rows => (int)(TextBox.Height / LineHeight);

    private void KeepCursorInView()
    {
        int current = LineOf(ShownCursor);
        _firstLine = Math.Clamp(Math.Min(_firstLine, Starts.Count - Rows), Math.Max(0, current - Rows + 1), current);
    }

    /// <summary>
    /// An index at a break belongs to the later line. The first start is 0, so a line is found for
    /// any index from 0 up.
    /// </summary>
    private int LineOf(int index) => Starts.FindLastIndex(start => start <= index);

    private int EndOf(int line) => line + 1 < Starts.Count ? Starts[line + 1] : _wrapped.Text.Length;

    private float MiddleOf(int line) => TextBox.Top + (line - _firstLine + .5f) * LineHeight;

    private float WidthOf(int from, int to) => Fonts.Width(_wrapped.Text[from..to], TextSize);

    private List<int> Wrap(string text)
    {
        List<int> starts = [0];
        for (int i = 0, allowed = 0, next; i < text.Length; i = next)
        {
            next = i + StringInfo.GetNextTextElementLength(text, i);
            // True only for i = 0, where text[i - 1] would not exist.
            if (i == starts[^1]) continue;
            if (LineBreaks.Allowed(text[i - 1], text[i])) allowed = i;
            // Spaces may hang over the edge. Otherwise the line breaks at the last allowed place,
            // or right here when there was none since its start, as in a very long word.
            if (text[i] != ' ' && Fonts.Width(text[starts[^1]..next], TextSize) > TextBox.Width) starts.Add(allowed > starts[^1] ? allowed : i);
        }
        return starts;
    }
}
