using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A text laid out in lines, ready to be drawn again and again.</summary>
public sealed class TextLayout
{
    /// <summary>Text that has to fit isn't made smaller than this before it takes a second line.</summary>
    public const float SmallestSize = 18;

    /// <summary>The baseline lies so far below the middle of a line, in sizes.</summary>
    public const float Baseline = .37f;

    private const int Kept = 2000;

    /// <summary>No line is left shorter than this share of its room for the sake of a better end.</summary>
    private const float ShortestLine = .45f;

    /// <summary>Fewer characters than these look lost on a last line.</summary>
    private const int FewestLast = 5;

    private static readonly Dictionary<(string, TextFormat), TextLayout> Recent = [];
    private static int _version;

    private readonly List<Piece> _pieces = [];
    private readonly List<Line> _lines = [];
    private readonly IReadOnlyList<TextRun> _runs;
    private readonly TextFormat _format;
    private Atom[] _atoms;

    /// <summary>How far the paragraphs' joints fall short of the best, all added up.</summary>
    private int _roughness;

    public TextLayout(IReadOnlyList<TextRun> runs, TextFormat format)
    {
        (_runs, _format) = (runs, format);
        _atoms = Read(runs, format);
        Size = format.Size;
        Tracking = format.Tracking;
        Arrange();
        LineHeight = format.LineHeight > 0 ? format.LineHeight * Size / format.Size : Size * 1.4f;
        foreach (var line in _lines) Width = Math.Max(Width, line.Width);
        for (int i = 0; i < _lines.Count; i++) Compose(_lines[i], i * LineHeight);
    }

    public TextLayout(string text, TextFormat format) : this([new TextRun(text)], format)
    {
    }

    /// <summary>The layout of a plain text, kept for the next frame. For drawings that write without a label; main thread only.</summary>
    public static TextLayout Of(string text, TextFormat format)
    {
        if (_version != Fonts.Version || Recent.Count >= Kept)
        {
            Recent.Clear();
            _version = Fonts.Version;
        }
        if (!Recent.TryGetValue((text, format), out var layout)) Recent[(text, format)] = layout = new TextLayout(text, format);
        return layout;
    }

    /// <summary>The size after shrinking.</summary>
    public float Size { get; private set; }

    /// <summary>It has been made smaller than it was asked for.</summary>
    public bool Shrunk => Size < _format.Size;

    /// <summary>A line ends in the middle of a word that is longer than the line.</summary>
    public bool CutsWord { get; private set; }

    public float Tracking { get; private set; }
    public float LineHeight { get; }
    public int LineCount => _lines.Count;

    /// <summary>Width of the longest line.</summary>
    public float Width { get; }

    public float Height => LineHeight * Math.Max(1, _lines.Count);

    /// <summary>
    /// Draws the lines around <paramref name="middle"/>. <paramref name="x"/> is the left end, the centre or the right end, as the text is aligned.
    /// </summary>
    public void Draw(SKCanvas canvas, float x, float middle, SKColor colour)
    {
        Report(canvas, x, middle);
        float first = middle - (_lines.Count - 1) * LineHeight / 2;
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var piece in _pieces)
        {
            paint.Color = piece.Colour ?? colour;
            if (piece.Colour is not null && colour.Alpha < 255) paint.Color = paint.Color.WithAlpha((byte)(paint.Color.Alpha * colour.Alpha / 255));
            canvas.DrawText(piece.Text, x + piece.X, first + piece.Y, paint);
        }
    }

    /// <summary>Draws every letter where <paramref name="place"/> puts it; it is given the letter's number and its middle, 0 being the text's own point.</summary>
    public void DrawLetters(SKCanvas canvas, float x, float middle, SKColor colour, Func<int, float, LetterPlace> place)
    {
        Report(canvas, x, middle);
        using var paint = new SKPaint { IsAntialias = true };
        using var builder = new SKTextBlobBuilder();
        for (int row = 0; row < _lines.Count; row++)
        {
            var line = _lines[row];
            float left = Start(line), centre = middle + (row - (_lines.Count - 1) / 2f) * LineHeight;
            for (int i = line.Start; i < line.End; i++)
            {
                var atom = _atoms[i];
                float width = Advance(i);
                var letter = place(i, left + width / 2);
                using var font = Fonts.SkiaFont(atom.Glyph.Typeface, Size * atom.Scale, atom.Glyph.Bolder);
                builder.AddHorizontalRun([atom.Glyph.Id], font, [0], 0);
                using var text = builder.Build();
                var own = atom.Colour ?? colour;
                paint.Color = own.WithAlpha((byte)(own.Alpha * Math.Clamp(letter.Alpha, 0, 1)));
                canvas.Save();
                canvas.Translate(x + letter.Centre, centre);
                canvas.Scale(letter.Scale);
                if (text is not null) canvas.DrawText(text, atom.Glyph.Shift * atom.Scale * Size - width / 2, Baseline * Size, paint);
                canvas.Restore();
                left += width + Tracking;
            }
        }
    }

    private void Report(SKCanvas canvas, float x, float middle)
    {
        if (canvas is not Sight.Reader reader) return;
        float left = x - _format.Align switch { TextAlign.Centre => Width / 2, TextAlign.Right => Width, _ => 0 };
        reader.Read(string.Concat(_runs.Select(static run => run.Text)), SKRect.Create(left, middle - Height / 2, Width, Height), layout: this);
    }

    private static Atom[] Read(IReadOnlyList<TextRun> runs, TextFormat format)
    {
        var atoms = new List<Atom>();
        foreach (var run in runs)
        {
            foreach (var rune in run.Text.EnumerateRunes())
            {
                int character = rune.Value == '\t' || (rune.Value == '\n' && format.Fit == TextFit.Cut) ? ' ' : rune.Value;
                if (character != '\n' && Fonts.IsSilent(character)) continue;
                var glyph = character == '\n' ? default : Fonts.GlyphOf(run.Font ?? format.Font, character);
                atoms.Add(new Atom(character, glyph, run.Scale, run.Colour));
            }
        }
        return [.. atoms];
    }

    private void Arrange()
    {
        float room = _format.Fit == TextFit.Free || _format.Width <= 0 ? float.MaxValue : _format.Width;
        Break(_format.Fit == TextFit.Wrap ? room : float.MaxValue);
        // A centred paragraph doesn't leave one word alone on its last line.
        if (_format is { Fit: TextFit.Wrap, Align: TextAlign.Centre } && _lines.Count > 1 + _atoms.Count(static atom => atom.Character == '\n')) Balance(room);
        if (_format.Fit is TextFit.Free or TextFit.Wrap) return;
        float widest = Widest();
        if (widest <= room) return;
        // Places narrower than a pixel come up while a screen is still being laid out.
        float share = Math.Max(room, 1) / widest;
        float smallest = Math.Min(SmallestSize, _format.Size);
        if (_format.Fit == TextFit.Shrink && _lines.Count == 1 && Size * share < smallest && TakeTwoLines(smallest, room)) return;
        if (_format.Fit == TextFit.Cut && Size * share < smallest) CutShort(smallest, room);
        else (Size, Tracking) = (_format.Size * share, _format.Tracking * share);
        Break(float.MaxValue);
    }

    private void CutShort(float size, float room)
    {
        Scale(size / Size);
        var ellipsis = new Atom('…', Fonts.GlyphOf(_format.Font, '…'), 1, null);
        int kept = 0;
        for (float width = ellipsis.Glyph.Advance * Size; kept < _atoms.Length && (width += Advance(kept) + Tracking) <= room;) kept++;
        _atoms = [.. _atoms[..kept], ellipsis];
    }

    private bool TakeTwoLines(float size, float room)
    {
        Scale(size / Size);
        Break(room);
        while (_lines.Count > 2 && Size > 6)
        {
            Scale(.94f);
            Break(room);
        }
        // A single long word is better small than cut.
        if (CutsWord) return false;
        Balance(room);
        return true;
    }

    /// <summary>Makes the lines about equally long, as far as that ends none of them at a worse joint.</summary>
    private void Balance(float room)
    {
        int count = _lines.Count, roughness = _roughness;
        float low = Widest() / 2, high = room;
        for (int i = 0; i < 7; i++)
        {
            float middle = (low + high) / 2;
            Break(middle);
            if (_lines.Count > count || CutsWord || _roughness > roughness) low = middle;
            else high = middle;
        }
        Break(high);
    }

    private void Scale(float share)
    {
        Size *= share;
        Tracking *= share;
    }

    private float Widest()
    {
        float widest = 0;
        foreach (var line in _lines) widest = Math.Max(widest, line.Width);
        return widest;
    }

    private float Advance(int index) => _atoms[index].Glyph.Advance * _atoms[index].Scale * Size;

    private void Break(float room)
    {
        _lines.Clear();
        (CutsWord, _roughness) = (false, 0);
        for (int start = 0, end; start <= _atoms.Length; start = end + 1)
        {
            end = Array.FindIndex(_atoms, start, static atom => atom.Character == '\n');
            if (end < 0) end = _atoms.Length;
            BreakParagraph(start, end, room);
        }
    }

    /// <summary>Takes as few lines as it can, and ends them at the best joints that don't cost a line more.</summary>
    private void BreakParagraph(int start, int end, float room)
    {
        int first = _lines.Count;
        CutsWord |= !Fill(start, end, room, Joint.Tight);
        int count = _lines.Count - first, tried = _lines.Count;
        for (var joint = Joint.Pause; count > 1 && joint > Joint.Tight; joint--)
        {
            bool better = Fill(start, end, room, joint) && _lines.Count - tried == count
                && _lines[tried..^1].TrueForAll(line => line.Width >= room * ShortestLine);
            if (better)
            {
                _lines.RemoveRange(first, count);
                return;
            }
            _lines.RemoveRange(tried, _lines.Count - tried);
            _roughness++;
        }
    }

    /// <summary>Adds lines that end at no worse a joint than <paramref name="least"/>; false when one had to be cut elsewhere.</summary>
    private bool Fill(int start, int stop, float room, Joint least)
    {
        bool whole = true;
        int lastBreak = -1;
        float width = 0;
        for (int i = start; i < stop; i++)
        {
            if (i > start && JointBefore(i) >= least) lastBreak = i;
            width += Advance(i) + (i > start ? Tracking : 0);
            if (width <= room + .01f || _atoms[i].Character == ' ' || i == start) continue;
            // A word longer than the line is cut where it leaves it.
            int end = lastBreak > start ? lastBreak : i;
            whole &= end == lastBreak;
            End(end);
            start = end;
            i = end - 1;
        }
        End(stop);
        return whole;

        Joint JointBefore(int index)
        {
            var joint = LineBreaks.Between(_atoms[index - 1].Character, _atoms[index].Character);
            return joint is Joint.Letter or Joint.Phrase && stop - index < FewestLast ? Joint.Tight : joint;
        }

        void End(int end)
        {
            int last = end;
            while (last > start && _atoms[last - 1].Character == ' ' && room < float.MaxValue) last--;
            float total = Math.Max(0, last - start - 1) * Tracking;
            for (int i = start; i < last; i++) total += Advance(i);
            _lines.Add(new Line(start, last, total));
            (width, lastBreak) = (0, -1);
        }
    }

    private float Start(Line line) => _format.Align switch { TextAlign.Centre => -line.Width / 2, TextAlign.Right => -line.Width, _ => 0 };

    /// <summary>Gathers neighbours of the same look into one drawing.</summary>
    private void Compose(Line line, float y)
    {
        float x = Start(line);
        using var builder = new SKTextBlobBuilder();
        for (int from = line.Start; from < line.End;)
        {
            var first = _atoms[from];
            int to = from + 1;
            while (to < line.End && _atoms[to].LooksLike(first)) to++;
            var glyphs = new ushort[to - from];
            var places = new float[to - from];
            float left = x;
            for (int i = from; i < to; i++)
            {
                glyphs[i - from] = _atoms[i].Glyph.Id;
                places[i - from] = x - left + _atoms[i].Glyph.Shift * first.Scale * Size;
                x += Advance(i) + Tracking;
            }
            using var font = Fonts.SkiaFont(first.Glyph.Typeface, Size * first.Scale, first.Glyph.Bolder);
            builder.AddHorizontalRun(glyphs, font, places, 0);
            if (builder.Build() is { } text) _pieces.Add(new Piece(text, left, y + Baseline * Size, first.Colour));
            from = to;
        }
    }

    private readonly record struct Atom(int Character, Glyph Glyph, float Scale, SKColor? Colour)
    {
        public bool LooksLike(in Atom other) =>
            ReferenceEquals(Glyph.Typeface, other.Glyph.Typeface) && Glyph.Bolder == other.Glyph.Bolder && Scale == other.Scale && Colour == other.Colour;
    }

    private readonly record struct Line(int Start, int End, float Width);

    private readonly record struct Piece(SKTextBlob Text, float X, float Y, SKColor? Colour);
}
