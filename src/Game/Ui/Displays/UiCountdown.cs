/*
 * Writes a clock sign and one line of words, placed together by the alignment. The words are asked
 * for at each drawing, so the version with a time left only has to watch for a change and
 * invalidate itself.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A small clock and the days, hours and minutes that are left, stopping at zero; or the clock and any words about a time.</summary>
public sealed class UiCountdown : Node
{
    private const float Size = 22, Sign = 30;

    private readonly TextSource _text;
    private readonly TextAlign _align;

    public UiCountdown(float x, float middle, float width, TextSource text, TextAlign align = TextAlign.Centre) : base(x, middle - 16, width, 32) =>
        (_text, _align) = (text, align);

    /// <summary>
    /// Whole minutes are watched, since Words shows nothing finer; held at 0, the value stops
    /// changing once time is up.
    /// </summary>
    public UiCountdown(float x, float middle, float width, Func<TimeSpan> rest, TextAlign align = TextAlign.Centre)
        : this(x, middle, width, new TextSource(() => Words(rest())), align) =>
        Attach(EachFrame.OnChange(() => Math.Max(0, (long)rest().TotalMinutes), Invalidate));

    public static string Words(TimeSpan rest) =>
        rest < TimeSpan.Zero ? Localization.GetText("987", 0, 0, 0) : Localization.GetText("987", rest.Days, rest.Hours, rest.Minutes);

    protected override void Draw(SKCanvas canvas)
    {
        var layout = TextLayout.Of(_text.ToString(), new TextFormat(Size, Font.SansBold, Width - Sign, TextAlign.Left, TextFit.OneLine));
        // With a width of 200 and words 100 wide, spare is 70: centred, the sign's room begins at
        // 35 and the words at 65.
        float spare = Width - Sign - layout.Width, left = _align switch { TextAlign.Centre => spare / 2, TextAlign.Right => spare, _ => 0 };
        var colour = Tone.Accent.On(this);
        Icons.Draw(canvas, Icon.Clock, left + 12, Height / 2, 24, colour, 2.1f);
        layout.Draw(canvas, left + Sign, Height / 2, colour);
    }
}
