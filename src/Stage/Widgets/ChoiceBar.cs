using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Options side by side of which one is chosen: by pointer, or by the arrow keys when the bar has the focus.</summary>
public abstract class ChoiceBar : Widget
{
    private readonly List<Option> _options = [];

    protected ChoiceBar(float x, float y, float width, float height, IEnumerable<TextSource> options)
    {
        foreach (var text in options) _options.Add(Add(new Option(this, _options.Count, text)));
        SetBox(x, y, width, height);
    }

    /// <summary>A person has chosen another option.</summary>
    public Action? Changed { get; set; }

    public int Count => _options.Count;

    public int Selected
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>Chooses as a person would.</summary>
    public void Choose(int index)
    {
        if (!Enabled || index == Selected || index < 0 || index >= Count) return;
        Selected = index;
        Raise(Changed);
    }

    /// <summary>Room between the bar's border and the options.</summary>
    protected virtual float Inset => 0;

    protected abstract void DrawOption(SKCanvas canvas, Option option, SKRect box);

    protected override void OnResized()
    {
        float width = (Width - 2 * Inset) / Math.Max(1, Count);
        for (int i = 0; i < Count; i++) _options[i].SetBox(Inset + i * width, Inset, width, Height - 2 * Inset);
    }

    protected internal override bool OnKey(KeyEvent e)
    {
        if (e.Key is not (Key.Left or Key.Right)) return false;
        int next = Selected + (e.Key == Key.Right ? 1 : -1);
        // At either end the key goes on to the neighbour.
        if (next < 0 || next >= Count) return false;
        Choose(next);
        return true;
    }

    protected sealed class Option : Button
    {
        private readonly ChoiceBar _bar;

        internal Option(ChoiceBar bar, int index, TextSource text)
        {
            (_bar, Index, Text) = (bar, index, text);
            Focusable = false;
        }

        public int Index { get; }
        public TextSource Text { get; }
        public bool Chosen => _bar.Selected == Index;

        protected internal override string Shows => Chosen ? "on" : "off";

        public override void Click() => _bar.Choose(Index);

        protected override void Draw(SKCanvas canvas) => _bar.DrawOption(canvas, this, Box);
    }
}
