using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The chosen ground and the colours of what lies directly on it. Setting <see cref="Style"/> changes the screen at once.</summary>
public static class Ground
{
    public static GroundStyle Style
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            App.Redraw();
        }
    }

    public static bool IsDark => Style != GroundStyle.Washi;

    public static SKColor Text => TextOn(Style);
    public static SKColor Soft => SoftOn(Style);

    /// <summary>Takes the place of indigo on the dark grounds.</summary>
    public static SKColor Accent => IsDark ? Palette.GoldOnDark : Palette.Ai;

    public static SKColor TextOn(GroundStyle style) => style switch
    {
        GroundStyle.Ai => Palette.Rgb(0xF5EEDF),
        GroundStyle.Urushi => Palette.Rgb(0xF6E9CF),
        _ => Palette.Ink,
    };

    public static SKColor SoftOn(GroundStyle style) => style switch
    {
        GroundStyle.Ai => Palette.Rgb(0xB9C4D6),
        GroundStyle.Urushi => Palette.Rgb(0xCDB48A),
        _ => Palette.InkSoft,
    };

    /// <summary>Whether a node lies directly on a dark ground: neither inside a sheet of paper nor over one.</summary>
    public static bool IsDarkUnder(Node node)
    {
        if (!IsDark) return false;
        var middle = node.ToCanvas(new SKPoint(node.Width / 2, node.Height / 2));
        for (var at = node; at.Parent is { } parent; at = parent)
        {
            if (parent is IPaper { CoversGround: true }) return false;
            foreach (var sibling in parent.Children)
            {
                if (sibling == at) break;
                if (sibling is IPaper { CoversGround: true } && sibling.Active && sibling.CanvasBox.Contains(middle)) return false;
            }
        }
        return true;
    }
}
