using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// Puts its children below each other and is as high as they are. One that is hidden leaves no hole, and one that grows moves the rest.
/// A child that comes without a width gets the column's; a narrower one stands in the middle.
/// </summary>
public class UiColumn : Node
{
    private readonly Dictionary<Node, (float Gap, bool Fills)> _places = [];

    public UiColumn(float x = 0, float y = 0, float width = 0) : base(x, y, width, 0) => Attach(new Arranger(Arrange));

    /// <summary>Room between two children, unless one asks for another.</summary>
    public float Gap { get; init; } = 16;

    /// <summary>The column has another height.</summary>
    public Action? Grown { get; set; }

    /// <param name="gap">Room above it, when something stands there.</param>
    public T Put<T>(T child, float? gap = null) where T : Node
    {
        _places[Add(child)] = (gap ?? Gap, child.Width == 0);
        Arrange();
        return child;
    }

    /// <summary>One line that shrinks to fit.</summary>
    public UiText Line(TextSource text, float size = 24, Tone? tone = null, Font font = Font.Sans, TextAlign align = TextAlign.Centre, float? gap = null) =>
        Put(new UiText(0, 0, text, size, tone ?? Tone.Mid, align, font), gap);

    /// <summary>As many lines as the text needs in the language of now.</summary>
    public UiParagraph Paragraph(TextSource text, float size = 24, Tone? tone = null, TextAlign align = TextAlign.Centre, float? gap = null) =>
        Put(new UiParagraph(0, 0, 0, text, size, size * 1.5f, tone ?? Tone.Mid, align), gap);

    /// <summary>The answers of a dialog side by side, a little apart from what they answer.</summary>
    public UiAcross Buttons(params Node[] buttons) => Put(new UiAcross(buttons), 28);

    /// <summary>Happens by itself before a frame is drawn; for those who need the places sooner.</summary>
    public void Arrange()
    {
        if (_places.Count > Children.Count)
            foreach (var gone in _places.Keys.Where(child => child.Parent != this).ToArray()) _places.Remove(gone);
        float bottom = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            if (!child.Active) continue;
            if (!_places.TryGetValue(child, out var place)) _places[child] = place = (Gap, child.Width == 0);
            if (place.Fills) child.Width = Width;
            (child as UiColumn)?.Arrange();
            (child as UiAcross)?.Arrange();
            child.X = (Width - child.Width) / 2;
            child.Y = bottom > 0 ? bottom + place.Gap : 0;
            if (child.Height > 0) bottom = child.Y + child.Height;
        }
        if (Height == bottom) return;
        Height = bottom;
        Grown?.Invoke();
    }
}
