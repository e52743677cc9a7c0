/*
 * Draws line signs from path texts written on a square of 24 by 24 units. Draw looks up the text
 * with PathOf, moves and scales the canvas so that the square is centred on the given point, and
 * strokes the path, filling it first if asked. Because the canvas is scaled and not the path, one
 * text serves all sizes and line widths grow with the sign.
 */
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>Draws the signs. Their lines stand on a grid of 24.</summary>
public static class Icons
{
    /// <summary>
    /// The side of the square that the path texts are written for. Changing it alone would shift
    /// and resize every sign.
    /// </summary>
    private const float Grid = 24;

    /// <summary>Draws a sign around a point. <paramref name="line"/> counts in units of the grid; 0 is the usual width for the size.</summary>
    public static void Draw(SKCanvas canvas, Icon icon, float x, float y, float size, SKColor colour, float line = 0, bool filled = false)
    {
        // None is a valid choice for a caller without a sign and leaves the canvas untouched.
        if (icon == Icon.None) return;
        // Inside this class plain Draw means the method above, so the helper class of that name
        // has to be reached through Art.
        var path = Art.Draw.Svg(PathOf(icon));
        canvas.Save();
        // The shift comes before the scaling and so counts in the caller's units. At size 48 the
        // corner lies 24 left of and above the point, the scale is 2, and the grid's middle (12,
        // 12) lands exactly on (x, y).
        canvas.Translate(x - size / 2, y - size / 2);
        canvas.Scale(size / Grid);
        // Filling joins the ends of open lines, so it suits closed outlines such as Star; Check
        // would become a triangle. The stroke follows in the same colour and widens the shape by
        // half a line.
        if (filled) canvas.FillPath(path, colour);
        // The width is scaled along with the sign: the usual 1.9 becomes 3.8 at size 48. Below
        // size 24 it starts from 2.2, so that small signs do not grow too thin; size 12 gives 1.1.
        // A negative width counts as 0.
        canvas.StrokePath(path, colour, line > 0 ? line : size < Grid ? 2.2f : 1.9f);
        canvas.Restore();
    }

    /// <summary>
    /// The texts are SVG path data: capitals are absolute, small letters relative, and further
    /// pairs after M are lines. Strokes reach half their width beyond the points, so keep outlines
    /// off the edges of the grid. A length of .1 makes a dot, as in List. A circle is two half
    /// arcs, or one arc ending .01 beside its start, as in Search, because an arc that ends where
    /// it starts is not drawn. ZoomIn is ZoomOut with one more stroke, so change both together.
    /// </summary>
    private static string PathOf(Icon icon) => icon switch
    {
        Icon.Home => "M3.8 11.6 12 4.4l8.2 7.2M6.2 9.6v10h11.6v-10M10 19.6v-5.4h4v5.4",
        Icon.ZoomOut => "M10.5 4a6.5 6.5 0 1 0 0 13a6.5 6.5 0 1 0 0-13M15.4 15.4 20 20M7.8 10.5h5.4",
        Icon.ZoomIn => "M10.5 4a6.5 6.5 0 1 0 0 13a6.5 6.5 0 1 0 0-13M15.4 15.4 20 20M7.8 10.5h5.4M10.5 7.8v5.4",
        Icon.Back => "M14.8 5 8 12l6.8 7",
        Icon.Settings => "M4 7.5h7.6M16.4 7.5H20M4 16.5h3.6M12.4 16.5H20M11.6 7.5a2.4 2.4 0 1 0 4.8 0a2.4 2.4 0 1 0-4.8 0M7.6 16.5a2.4 2.4 0 1 0 4.8 0a2.4 2.4 0 1 0-4.8 0",
        Icon.Help => "M12 3.5a8.5 8.5 0 1 0 0 17a8.5 8.5 0 1 0 0-17M9.5 9.7a2.55 2.55 0 1 1 3.7 2.3c-.8.4-1.2.9-1.2 1.8M12 16.7v.1",
        Icon.Hint => "M9.2 17.6h5.6M10.2 20.6h3.6M12 3.2a6.2 6.2 0 0 0-3.8 11.1c.6.5 1 1.2 1 2v1.3h5.6v-1.3c0-.8.4-1.5 1-2A6.2 6.2 0 0 0 12 3.2z",
        Icon.Undo => "M8.6 4.8 4.4 9l4.2 4.2M4.4 9H14a5.1 5.1 0 0 1 0 10.2H8",
        Icon.Flag => "M6 20.8V3.8M6 5c3.4-1.9 6 1.7 12.4 0v8.8c-6.4 1.7-9-1.9-12.4 0",
        Icon.Play => "M8 5v14l11-7z",
        Icon.Pause => "M8.6 5.4v13.2M15.4 5.4v13.2",
        Icon.Step => "M9 5.4l6.8 6.6L9 18.6",
        Icon.Fast => "M5 5.4l6.8 6.6L5 18.6M12.4 5.4l6.8 6.6-6.8 6.6",
        Icon.Flip => "M7.4 19.6V4.6M3.8 8.2l3.6-3.6L11 8.2M16.6 4.4v15M13 15.8l3.6 3.6 3.6-3.6",
        Icon.Share => "M12 14.6V3.8M8 7.6l4-3.8 4 3.8M7.6 10.8H5.4v9.4h13.2v-9.4h-2.2",
        Icon.Save => "M12 3.8v11M7.8 11l4.2 4 4.2-4M4.6 15.8v4.4h14.8v-4.4",
        Icon.Star => "M12 3.4l2.6 5.5 6 .8-4.4 4.2 1.1 6L12 17l-5.3 2.9 1.1-6-4.4-4.2 6-.8z",
        Icon.Lock => "M5.8 10.8h12.4v9.4H5.8zM8.4 10.8V7.7a3.6 3.6 0 0 1 7.2 0v3.1M12 14.4v2.2",
        Icon.Gift => "M4.2 8.4h15.6v4H4.2zM5.8 12.4v8h12.4v-8M12 8.4v12M12 8.4C9.6 8.3 7.2 7.6 7.2 5.6c0-2.8 4.2-2.3 4.8 2.8.6-5.1 4.8-5.6 4.8-2.8 0 2-2.4 2.7-4.8 2.8",
        Icon.Calendar => "M4.4 5.8h15.2v14.4H4.4zM4.4 10.2h15.2M8.4 3.6v4M15.6 3.6v4M8.4 13.7v.1M12 13.7v.1M15.6 13.7v.1M8.4 17v.1M12 17v.1",
        Icon.Trophy => "M7.4 3.8h9.2v6.4a4.6 4.6 0 0 1-9.2 0zM7.4 5.4H4c0 3.2 1.1 5 3.6 5.4M16.6 5.4H20c0 3.2-1.1 5-3.6 5.4M12 14.8v2.8M8.4 20.4c0-1.8 1.4-2.8 3.6-2.8s3.6 1 3.6 2.8z",
        Icon.Cart => "M3 4.4h2.6l2.2 10.8h9.8l2.2-7.8H6.2M9.2 19.2a.9.9 0 1 0 .01 0M16.2 19.2a.9.9 0 1 0 .01 0",
        Icon.Avatar => "M12 3.8a4.1 4.1 0 1 0 0 8.2a4.1 4.1 0 1 0 0-8.2M4.4 20.4c.5-4 3.4-6 7.6-6s7.1 2 7.6 6z",
        Icon.Clock => "M12 3.5a8.5 8.5 0 1 0 0 17a8.5 8.5 0 1 0 0-17M12 7.4V12l3.2 2",
        Icon.Close => "M6 6l12 12M18 6 6 18",
        Icon.Check => "M5 12.6l4.7 4.7L19.2 7.2",
        Icon.Prev => "M15 5.4 8.2 12l6.8 6.6",
        Icon.FastPrev => "M19 5.4 12.2 12l6.8 6.6M11.6 5.4 4.8 12l6.8 6.6",
        Icon.First => "M5.4 5.4v13.2M18.4 5.4 11 12l7.4 6.6",
        Icon.Last => "M18.6 5.4v13.2M5.6 5.4 13 12l-7.4 6.6",
        Icon.Down => "M6 9.4l6 6 6-6",
        Icon.Right => "M9.2 5l6.8 7-6.8 7",
        Icon.Plus => "M12 5v14M5 12h14",
        Icon.Pen => "M4.6 19.4l1-4.4L16 4.6l3.4 3.4L9 18.4zM13.6 7l3.4 3.4",
        Icon.Book => "M12 6.6C9.6 4.8 7 4.6 4 5v13.2c3-.4 5.6-.2 8 1.6 2.4-1.8 5-2 8-1.6V5c-3-.4-5.6-.2-8 1.6zM12 6.6v13.2",
        Icon.Chart => "M3.8 20.2h16.4M7 20v-6M12 20V8.6M17 20V4",
        Icon.Globe => "M12 3.5a8.5 8.5 0 1 0 0 17a8.5 8.5 0 1 0 0-17M3.7 12h16.6M12 3.5c-5 5-5 12 0 17c5-5 5-12 0-17",
        Icon.Friends => "M9 4.6a3.6 3.6 0 1 0 .01 0M2.8 19.6c.4-3.4 2.7-5.2 6.2-5.2s5.8 1.8 6.2 5.2zM15.4 5a3.4 3.4 0 0 1 0 6.4M17.6 14.8c2.1.7 3.3 2.3 3.6 4.8H18.6",
        Icon.List => "M4.6 6.6h.1M4.6 12h.1M4.6 17.4h.1M9 6.6h10.6M9 12h10.6M9 17.4h10.6",
        Icon.Trash => "M5 7h14M9.4 7V4.4h5.2V7M7 7l.9 13h8.2L17 7M10.5 10.8v5.6M13.5 10.8v5.6",
        Icon.Video => "M3.8 6.6h11.8v10.8H3.8zM15.6 10.6 20.4 8v8l-4.8-2.8",
        Icon.Bookmark => "M7 3.8h10v16.6l-5-4-5 4z",
        Icon.Retry => "M19.4 12a7.4 7.4 0 1 1-2.2-5.3M17.6 3.4v3.6H14",
        Icon.Talk => "M4 5h16v11.4h-8.4L7.4 20v-3.6H4zM8.4 10.7v.1M12 10.7v.1M15.6 10.7v.1",
        Icon.Search => "M10.6 4a6.6 6.6 0 1 0 .01 0M15.4 15.4 20.2 20.2",
        Icon.Good => "M3.8 10.6h3.8v9.2H3.8zM7.6 11l3.8-7c1.8 0 2.6 1.2 2.3 2.8l-.5 2.8h5.2c1.3 0 2.1 1.1 1.8 2.3l-1.4 6.2c-.2 1-1 1.7-2 1.7H7.6",
        Icon.Bad => "M20.2 13.4h-3.8V4.2h3.8zM16.4 13l-3.8 7c-1.8 0-2.6-1.2-2.3-2.8l.5-2.8H5.6c-1.3 0-2.1-1.1-1.8-2.3l1.4-6.2c.2-1 1-1.7 2-1.7h9.2",
        Icon.Alert => "M12 4 21 19.6H3zM12 10v4.4M12 17v.1",
        Icon.Minus => "M5 12h14",
        Icon.Stack => "M12 3.8l8.4 4.2-8.4 4.2L3.6 8zM3.6 12l8.4 4.2 8.4-4.2M3.6 16l8.4 4.2 8.4-4.2",
        Icon.Bell => "M6 16.4V11a6 6 0 0 1 12 0v5.4l1.6 1.6H4.4zM10 20.6h4",
        Icon.Sound => "M4 9.6v4.8h3.6L12 18.4V5.6L7.6 9.6zM15.4 9a4.2 4.2 0 0 1 0 6M18 6.4a8 8 0 0 1 0 11.2",
        Icon.Tag => "M4.6 4.6h14.8v9.6l-5.2 5.2H4.6zM19.4 14.2h-5.2v5.2M8.2 9h7.6M8.2 12.6h3",
        Icon.Kimono => "M9 4.4h6l6 3.2v5.6h-4.2v6.6H7.2v-6.6H3V7.6zM9 4.4l3 5 3-5M7.2 13.2h9.6",
        Icon.Frame => "M3.4 5h17.2v14H3.4zM7.2 8.8h9.6v6.4H7.2z",
        Icon.Scroll => "M7 4h11.6v13.4M7 4a2.2 2.2 0 0 0-2.2 2.2V8H7M7 4v13.4a2.8 2.8 0 0 0 2.8 2.8h8.6a2.6 2.6 0 0 0 2.6-2.8H12.6a2.8 2.8 0 0 1-2.8 2.8M10.4 8.4h5M10.4 12.4h5",
        _ => "",
    };
}
