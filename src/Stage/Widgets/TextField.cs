/*
 * Edits a string by a cursor and an anchor, with the selection between them. What the input method
 * is composing stays apart in _composing, and Shown joins it to Text for display. A person's
 * edits, whether typed, pasted, cut or erased, end in Replace, which sets Text and raises Changed;
 * cursor moves end in Select. Both call Touch, which scrolls to the cursor and, while Editing,
 * tells the input method its place and restarts the blinking. OnFocus begins and ends Editing.
 */
using System.Collections;
using System.Globalization;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// One line of text to type, with input methods, selection and clipboard. Setting <see cref="Text"/> from code doesn't raise
/// <see cref="Changed"/>. Subclasses draw the frame and call <see cref="DrawText"/>.
/// </summary>
public abstract class TextField : Widget
{
    private string _composing = "";
    /// <summary>
    /// Counted from the start of _composing, not of Text; the stretch being converted begins here
    /// and is _clause long.
    /// </summary>
    private int _composingCursor;
    private int _clause;
    private int _cursor;
    /// <summary>
    /// The fixed end of the selection. It may lie on either side of the cursor, so users of the
    /// pair take Min and Max; equal to the cursor, it means nothing is selected.
    /// </summary>
    private int _anchor;
    /// <summary>
    /// How much of the text is hidden to the left of the box; Touch keeps it fitting.
    /// </summary>
    private float _scroll;
    private bool _blink;
    /// <summary>
    /// Minus infinity, so that the first press can't count as the second of a double one.
    /// </summary>
    private double _pressedAt = double.NegativeInfinity;
    private Routine? _blinking;

    protected TextField(float x, float y, float width, float height) => SetBox(x, y, width, height);

    /// <summary>A person has changed the text.</summary>
    public Action? Changed { get; set; }

    /// <summary>Enter was pressed.</summary>
    public Action? Submitted { get; set; }

    /// <summary>The field no longer has the keyboard.</summary>
    public Action? Left { get; set; }

    /// <summary>A typed character was not let in.</summary>
    public Action? Refused { get; set; }

    public string Text
    {
        get;
        set
        {
            field = value;
            // Drops the selection and keeps the cursor where it was if the new text is long
            // enough: from 8 it goes to 5 in a text of 5.
            _cursor = _anchor = Math.Clamp(_cursor, 0, value.Length);
            Invalidate();
        }
    } = "";

    public TextSource Placeholder { get; set => Change(ref field, value); } = TextSource.Empty;

    /// <summary>The most characters this field takes, 0 for any number.</summary>
    public int MaximumLength { get; set; }

    /// <summary>Decides about every typed or pasted character. Controls never come in.</summary>
    public Func<char, bool>? Accepts { get; set; }

    /// <summary>Something is wrong with the text.</summary>
    public bool Wrong { get; set => Change(ref field, value); }

    /// <summary>Shows a dot for each character, and lets none be copied.</summary>
    public bool Masked { get; init; }

    public bool Editing { get; private set => Change(ref field, value); }
    public float TextSize { get; set => Change(ref field, value); } = 24;

    /// <summary>What is selected, "" for nothing.</summary>
    public string Selection => Text[Math.Min(_cursor, _anchor)..Math.Max(_cursor, _anchor)];

    protected virtual SKRect TextBox => new(20, 0, Width - 20, Height);

    /// <summary>The text with what the input method is working on, and the stretches of it that are selected, composed and being converted.</summary>
    protected (string Text, Range Selected, Range Composed, Range Converted) Shown =>
        (Text.Insert(_cursor, _composing), Math.Min(_cursor, _anchor)..Math.Max(_cursor, _anchor), _cursor..(_cursor + _composing.Length),
            (_cursor + _composingCursor)..(_cursor + _composingCursor + _clause));

    /// <summary>Where in <see cref="Shown"/> the cursor stands.</summary>
    protected int ShownCursor => _cursor + (_composing.Length > 0 ? _composingCursor : 0);

    protected bool CursorLit => Editing && _blink;

    public void SelectAll() => Select(0, Text.Length);

    protected virtual void DrawText(SKCanvas canvas, SKColor colour, SKColor soft, SKColor cursor, SKColor selection)
    {
        var box = TextBox;
        canvas.Save();
        // Two units wider than the box on each side, so that the cursor's bar isn't cut at the
        // edges.
        canvas.ClipRect(new SKRect(box.Left - 2, 0, box.Right + 2, Height), SKClipOperation.Intersect, true);
        if (Text.Length == 0 && _composing.Length == 0)
        {
            TextLayout.Of(Placeholder.ToString(), new TextFormat(TextSize, Width: box.Width)).Draw(canvas, box.Left, box.MidY, soft);
            if (!Editing) _scroll = 0;
        }
        string shown = Text.Insert(Math.Min(_cursor, Text.Length), _composing);
        float left = box.Left - _scroll;
        using var paint = new SKPaint { IsAntialias = true, Color = selection };
        int from = Math.Min(_cursor, _anchor), to = Math.Max(_cursor, _anchor);
        // Drawn before the text so that it lies behind it.
        if (from < to && _composing.Length == 0) canvas.DrawRect(new SKRect(left + WidthOf(Text, from), box.MidY - 17, left + WidthOf(Text, to), box.MidY + 17), paint);
        TextLayout.Of(Veil(shown), new TextFormat(TextSize, Fit: TextFit.Free)).Draw(canvas, left, box.MidY, colour);
        paint.Color = cursor;
        Underline(Shown.Composed, 15);
        Underline(Shown.Converted, 13);
        if (CursorLit)
        {
            float x = left + CursorX + 2;
            canvas.DrawRect(new SKRect(x - 1.25f, box.MidY - 17, x + 1.25f, box.MidY + 17), paint);
        }
        canvas.Restore();

        void Underline(Range stretch, float top) => canvas.DrawRect(
            new SKRect(left + WidthOf(shown, stretch.Start.Value), box.MidY + top, left + WidthOf(shown, stretch.End.Value), box.MidY + 17), paint);
    }

    protected internal override void OnFocus(bool focused)
    {
        base.OnFocus(focused);
        // A repeated call changes nothing, so Left is raised once for each time the field was
        // being edited.
        if (focused == Editing) return;
        Editing = focused;
        if (focused)
        {
            if (FocusSeen) SelectAll();
            TellInputMethod();
            ShowCursor();
            return;
        }
        // Editing is already false here, so the Touch this leads to doesn't start text input or
        // the blinking again. Changed may be raised, and comes before Left.
        TakeComposed();
        _blinking?.Stop();
        App.Current.Host.StopTextInput();
        Raise(Left);
    }

    protected internal override void OnText(string text)
    {
        if (!Enabled) return;
        // The finished text takes the place of the composed one; without this both would show.
        Compose("");
        Insert(text);
    }

    protected internal override void OnComposing(string text, int cursor, int clause)
    {
        if (!Enabled) return;
        // Composed text replaces the selection as soon as there is some, so Changed is raised here
        // although the composed text itself isn't in Text yet.
        if (text.Length > 0 && _cursor != _anchor) Replace("");
        Compose(text, cursor, clause);
        Touch();
    }

    protected internal override bool OnKey(KeyEvent e)
    {
        switch (e.Key)
        {
            // The order of the cases matters: these keys are passed on even when the field is
            // disabled or composing.
            case Key.Tab or Key.Escape or Key.Up or Key.Down: return false;
            case var _ when !Enabled: return false;
            // The input method works on its own text until it is done.
            case var _ when _composing.Length > 0: return true;
            // Without Shift a selection collapses to its edge instead of moving on: with 2 to 5
            // selected, Left goes to 2 and Right to 5.
            case Key.Left: MoveTo(!e.Shift && _cursor != _anchor ? Math.Min(_cursor, _anchor) : Before(_cursor), e.Shift); break;
            case Key.Right: MoveTo(!e.Shift && _cursor != _anchor ? Math.Max(_cursor, _anchor) : After(_cursor), e.Shift); break;
            case Key.Home: MoveTo(0, e.Shift); break;
            case Key.End: MoveTo(Text.Length, e.Shift); break;
            case Key.Backspace: Erase(Before(_cursor)); break;
            case Key.Delete: Erase(After(_cursor)); break;
            case Key.Enter: Raise(Submitted); break;
            case Key.A when e.Control: SelectAll(); break;
            case Key.C when e.Control: Copy(); break;
            case Key.X when e.Control:
                // Copy refuses when the field is masked or nothing is selected, and then nothing
                // is removed either.
                if (Copy()) Replace("");
                break;
            // Lines stay apart by a space. A break at either end just goes: nobody would see a space behind a password.
            case Key.V when e.Control: Insert(string.Join(' ', App.Current.Host.Clipboard.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))); break;
        }
        // Keys without a case of their own count as handled too.
        return true;
    }

    /// <summary>
    /// Only a mostly sideways drag is taken, for selecting; others are left to whatever else wants
    /// them, such as a ScrollView.
    /// </summary>
    protected internal override bool TakesDrag(PointerEvent e) => Enabled && Math.Abs(e.Moved.X) > Math.Abs(e.Moved.Y);

    protected internal override void OnPointerDown(PointerEvent e)
    {
        if (!Enabled || e.Button != PointerButton.Left) return;
        // Comes before IndexAt, which measures Text alone: taking the composed text in moves the
        // places after it.
        TakeComposed();
        double now = App.Current.Clock.RealTime;
        // A second press within .35 seconds selects everything. It returns before Pressed is set,
        // so a slight move afterwards doesn't undo the selection.
        if (now - _pressedAt < .35)
        {
            SelectAll();
            return;
        }
        _pressedAt = now;
        Pressed = true;
        MoveTo(IndexAt(FromCanvas(e.Position)), select: false);
    }

    protected internal override void OnPointerMove(PointerEvent e)
    {
        if (Pressed) MoveTo(IndexAt(FromCanvas(e.Position)), select: true);
    }

    protected internal override void OnPointerUp(PointerEvent e) => Pressed = false;

    protected internal override void OnPointerCancel() => Pressed = false;

    protected override void OnDestroyed()
    {
        // The app may already be gone when the field is destroyed.
        if (Editing && App.Exists) App.Current.Host.StopTextInput();
    }

    /// <summary>The cursor's distance from the left edge of the text's box.</summary>
    protected virtual float CursorLeft => CursorX - _scroll;

    /// <summary>Top and bottom of the line with the cursor; the input method's window keeps clear of it.</summary>
    protected virtual (float Top, float Bottom) CursorLine => (0, Height);

    private float CursorX => WidthOf(Shown.Text, ShownCursor);

    private float WidthOf(string text, int end) => Fonts.Width(Veil(text[..end]), TextSize);

    /// <summary>
    /// One dot for each char, not for each visible character, so indices into the text fit the
    /// veiled one too.
    /// </summary>
    private string Veil(string text) => Masked ? new string('●', text.Length) : text;

    protected virtual int IndexAt(SKPoint point)
    {
        float x = point.X - TextBox.Left + _scroll;
        int best = 0;
        for (int i = 0; ; i = After(i))
        {
            if (Math.Abs(WidthOf(Text, i) - x) < Math.Abs(WidthOf(Text, best) - x)) best = i;
            // Tested after the comparison, so that the place behind the last character can win as
            // well.
            if (i >= Text.Length) return best;
        }
    }

    /// <summary>A character as people see it may be several in the text.</summary>
    private int After(int index) => index >= Text.Length ? Text.Length : index + StringInfo.GetNextTextElementLength(Text, index);

    private int Before(int index)
    {
        // Visible characters can only be measured forwards, so this walks from the start and keeps
        // the last place before index. With a letter and then a two-char emoji, 3 gives 1; 0 gives
        // 0.
        int before = 0;
        for (int i = 0; i < index; i = After(i)) before = i;
        return before;
    }

    protected void MoveTo(int index, bool select) => Select(select ? _anchor : index, index);

    private void Select(int anchor, int cursor)
    {
        (_anchor, _cursor) = (anchor, cursor);
        Touch();
    }

    private void Erase(int other)
    {
        // With nothing selected, the stretch up to the neighbouring place is selected first. At
        // either end of the text that place is the cursor itself, and nothing is removed or
        // raised.
        if (_cursor == _anchor) _anchor = other;
        if (_cursor != _anchor) Replace("");
    }

    private bool Copy()
    {
        if (Masked || Selection.Length == 0) return false;
        App.Current.Host.Clipboard = Selection;
        return true;
    }

    private void Compose(string text, int cursor = 0, int clause = 0)
    {
        _composing = text;
        _composingCursor = Math.Clamp(cursor, 0, text.Length);
        // The clause can't reach beyond the text: with 6 characters and the cursor at 4, a clause
        // of 5 becomes 2.
        _clause = Math.Clamp(clause, 0, text.Length - _composingCursor);
    }

    /// <summary>What the field shows is what it takes, also when the input method isn't done with it.</summary>
    private void TakeComposed()
    {
        if (_composing.Length == 0) return;
        string text = _composing;
        Compose("");
        // Ends the input method's session on this text; while Editing, the Touch that follows
        // Insert starts a new one.
        App.Current.Host.StopTextInput();
        Insert(text);
    }

    private void Insert(string text)
    {
        // Judges one char at a time, so Accepts sees the two halves of a surrogate pair
        // separately. Without Accepts, all but controls pass.
        string accepted = string.Concat(text.Where(character => !char.IsControl(character) && Accepts?.Invoke(character) != false));
        // Selected characters will go, so they count as room: a maximum of 10 with 9 in the text
        // and 3 selected leaves 4.
        int room = MaximumLength <= 0 ? int.MaxValue : Math.Max(0, MaximumLength - (Text.Length - Selection.Length));
        // Never cuts a surrogate pair in two: if the last char that fits is a first half, it goes
        // as well.
        if (accepted.Length > room) accepted = accepted[..(room > 0 && char.IsHighSurrogate(accepted[room - 1]) ? room - 1 : room)];
        // When nothing is let in, the selection stays; Touch is still needed, as the composed text
        // may just have gone.
        if (accepted.Length > 0) Replace(accepted);
        else Touch();
        if (accepted.Length < text.Length) Raise(Refused);
    }

    private void Replace(string text)
    {
        int from = Math.Min(_cursor, _anchor), to = Math.Max(_cursor, _anchor);
        string changed = string.Concat(Text.AsSpan(0, from), text, Text.AsSpan(to));
        // Right behind the new text: "X" over 2 to 4 of "abcdef" gives "abXef" with the cursor at
        // 3. The setter's clamp leaves it there.
        _cursor = _anchor = from + text.Length;
        Text = changed;
        Touch();
        // Last, so that a handler finds text, cursor and scroll up to date.
        Raise(Changed);
    }

    /// <summary>Text or cursor have moved: keeps the cursor in view.</summary>
    private void Touch()
    {
        float room = TextBox.Width - 4, x = CursorX;
        // Moves only as far as the cursor demands. With a room of 200 and a scroll of 100, a
        // cursor at 350 gives 150, and one at 50 gives 50.
        _scroll = Math.Clamp(_scroll, Math.Max(0, x - room), x);
        // After erasing, pulls the text back so that no gap stays at the right: a width of 260 in
        // a room of 200 allows a scroll of 60 at most.
        _scroll = Math.Min(_scroll, Math.Max(0, Fonts.Width(Veil(Text + _composing), TextSize) - room));
        if (Editing)
        {
            TellInputMethod();
            ShowCursor();
        }
        Invalidate();
    }

    private void TellInputMethod()
    {
        // The host gets canvas coordinates, so both corners and the cursor are converted from the
        // field's own.
        SKPoint top = ToCanvas(new SKPoint(0, CursorLine.Top)), bottom = ToCanvas(new SKPoint(Width, CursorLine.Bottom));
        SKPoint cursor = ToCanvas(new SKPoint(TextBox.Left + CursorLeft, Height));
        App.Current.Host.StartTextInput(new SKRect(top.X, top.Y, bottom.X, bottom.Y), cursor.X, cursor.Y, Masked);
    }

    private void ShowCursor()
    {
        // Starting over makes the cursor visible right after each move or keystroke, and keeps a
        // single blinking routine, which runs until stopped.
        _blinking?.Stop();
        _blinking = Run(Blink());

        IEnumerator Blink()
        {
            while (true)
            {
                Change(ref _blink, true);
                yield return Wait.RealSeconds(.6);
                Change(ref _blink, false);
                yield return Wait.RealSeconds(.5);
            }
        }
    }
}
