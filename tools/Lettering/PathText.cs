/*
 * Turns a Skia outline into compact SVG path data. Of walks the raw verbs and hands the points of
 * each to its local function Add, which writes them as offsets from the pen. The pen, the start of
 * the contour and the last command are shared by the loop and Add, so the verbs must be handled in
 * path order.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Shogi.Tools.Lettering;

/// <summary>
/// Path data with whole, relative numbers: half the size of what Skia writes. Each point is rounded where it lies, so the error never adds up.
/// </summary>
public static class PathText
{
    public static string Of(SKPath path)
    {
        var text = new StringBuilder();
        char last = '\0';
        int x = 0, y = 0, startX = 0, startY = 0;
        var points = new SKPoint[4];
        using var verbs = path.CreateRawIterator();
        for (var verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    Add('m', points.AsSpan(0, 1));
                    (startX, startY) = (x, y);
                    break;
                case SKPathVerb.Line:
                    // Skia puts the start of a segment, where the pen already is, into the first
                    // point, so the new points begin at index 1.
                    Add('l', points.AsSpan(1, 1));
                    break;
                case SKPathVerb.Quad:
                    Add('q', points.AsSpan(1, 2));
                    break;
                case SKPathVerb.Cubic:
                    Add('c', points.AsSpan(1, 3));
                    break;
                case SKPathVerb.Close:
                    text.Append('z');
                    // Closing takes the pen back to the start of the contour, and the next offsets
                    // count from there.
                    last = 'z';
                    (x, y) = (startX, startY);
                    break;
                default:
                    throw new NotSupportedException($"A font outline with {verb}");
            }
        }
        return text.ToString();

        void Add(char command, ReadOnlySpan<SKPoint> to)
        {
            int nextX = x, nextY = y;
            bool moved = false;
            var numbers = new StringBuilder();
            foreach (var point in to)
            {
                // The points of one curve are all relative to the pen at its start, so x and y
                // change only after the loop. With the pen at 10, a point at 12.6 is written as 3;
                // the next segment to 15.4 is written as 2 and lands on 15.
                nextX = (int)MathF.Round(point.X);
                nextY = (int)MathF.Round(point.Y);
                moved |= nextX != x || nextY != y;
                Number(numbers, nextX - x);
                Number(numbers, nextY - y);
            }
            // A segment that rounds to nothing is dropped, but a move stays because it opens a
            // contour.
            if (!moved && command != 'm') return;
            if (command == last)
            {
                // A repeated command leaves out its letter, and a minus sign parts the numbers by
                // itself: 3 4 and then -1 2 give l3 4-1 2.
                if (numbers[0] != '-') text.Append(' ');
            }
            else text.Append(command);
            text.Append(numbers);
            last = command;
            (x, y) = (nextX, nextY);
        }
    }

    private static void Number(StringBuilder numbers, int value)
    {
        if (numbers.Length > 0 && value >= 0) numbers.Append(' ');
        numbers.Append(value.ToString(CultureInfo.InvariantCulture));
    }
}
