using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A colour for text and signs: a fixed one, or one that follows what the text lies on.</summary>
public readonly record struct Tone
{
    private readonly Kind _kind;
    private readonly SKColor _colour;

    private Tone(Kind kind, SKColor colour = default) => (_kind, _colour) = (kind, colour);

    private enum Kind { Text, Soft, Mid, Accent, Fixed }

    public static Tone Text => new(Kind.Text);

    /// <summary>Secondary text.</summary>
    public static Tone Soft => new(Kind.Soft);

    /// <summary>Long text in dialogs.</summary>
    public static Tone Mid => new(Kind.Mid);

    /// <summary>Indigo, on dark grounds gold.</summary>
    public static Tone Accent => new(Kind.Accent);

    public static implicit operator Tone(SKColor colour) => new(Kind.Fixed, colour);

    public SKColor On(Node node)
    {
        if (_kind == Kind.Fixed) return _colour;
        bool dark = Ground.IsDarkUnder(node);
        return _kind switch
        {
            Kind.Soft => dark ? Ground.Soft : Palette.InkSoft,
            Kind.Mid => dark ? Ground.Text : Palette.InkMid,
            Kind.Accent => dark ? Ground.Accent : Palette.Ai,
            _ => dark ? Ground.Text : Palette.Ink,
        };
    }
}
