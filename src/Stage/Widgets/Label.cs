using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// Text in a box. A box without width stands at one point: the text's left end, centre or right end, as it is aligned, and takes any length.
/// </summary>
public class Label : Node
{
    private TextLayout? _layout;
    private int _version;
    private float _width;

    public TextSource Text
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = TextSource.Empty;

    public Font Font { get; set => Lay(ref field, value); }
    public float Size { get; set => Lay(ref field, value); } = 25;
    public TextAlign Align { get; set => Lay(ref field, value); }
    public TextFit Fit { get; set => Lay(ref field, value); } = TextFit.Shrink;
    public float LineHeight { get; set => Lay(ref field, value); }
    public float Tracking { get; set => Lay(ref field, value); }

    /// <summary>The first line begins at the top of the box instead of all lines standing around its middle.</summary>
    public bool FromTop { get; set => Change(ref field, value); }

    public SKColor Colour { get; set => Change(ref field, value); } = SKColors.Black;

    /// <summary>The text as it stands on the screen.</summary>
    public TextLayout Layout
    {
        get
        {
            if (_layout is null || _version != Fonts.Version || _width != Width)
            {
                (_version, _width) = (Fonts.Version, Width);
                _layout = new TextLayout(Text.Runs, new TextFormat(Size, Font, Width, Align, Fit, LineHeight, Tracking));
            }
            return _layout;
        }
    }

    /// <summary>Asks the text's source again.</summary>
    public void Refresh()
    {
        _layout = null;
        Invalidate();
        OnTextChanged();
    }

    /// <summary>The colour it is drawn in now.</summary>
    protected virtual SKColor CurrentColour => Colour;

    /// <summary>The text or its look is another.</summary>
    protected virtual void OnTextChanged()
    {
    }

    protected override void Draw(SKCanvas canvas)
    {
        float x = Align switch { TextAlign.Centre => Width / 2, TextAlign.Right => Width, _ => 0 };
        Layout.Draw(canvas, x, FromTop ? Layout.Height / 2 : Height / 2, CurrentColour);
    }

    private void Lay<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Refresh();
    }
}
