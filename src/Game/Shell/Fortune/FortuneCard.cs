/*
 * Shows either the draw button or the countdown to the next fortune, and opens the fortune when
 * pressed. Follow, run through the attached Arranger, places both children at the right edge,
 * picks one by DailyFortune.Remaining and renews the countdown's text. Draw paints the rest and
 * reads the button's Active to choose its words.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The fortune on the title: a golden button while one can be drawn, otherwise the time until then.</summary>
public sealed class FortuneCard : Button, IPaper
{
    private const float Room = 124;

    private readonly UiText _time;
    private readonly UiButton _draw;
    /// <summary>
    /// The whole second last written; the starting value matches no real time left, so the first
    /// countdown is written.
    /// </summary>
    private long _seconds = long.MinValue;

    public FortuneCard(DivineManager fortune)
    {
        (Name, Clicked) = ("fortune.card", fortune.DirectDivineButton);
        _time = Add(new UiText(0, 80, "", 34, Tone.Text, TextAlign.Centre, Font.SansBold, Room) { Fit = TextFit.OneLine });
        // Has no Clicked of its own: the card takes the press, and during the countdown that shows
        // the last fortune again.
        _draw = Add(new UiButton(0, 50, Room - 4, 64, Localization.Label("695"), ButtonKind.Reward) { Inert = true, Focusable = false });
        Attach(new Arranger(Follow));
    }

    /// <summary>Alone in its row the card has room to say what it is.</summary>
    private bool IsWide => Width > 400;

    private float Right => Width - (IsWide ? 24 : 10);

    protected override float KeptMargin => 20;

    protected override int Look => HashCode.Combine(Language.NowLanguage, _draw.Active);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 16, Pressed ? Palette.WashiDeep : Hovered ? Palette.White : Palette.Paper);
        var label = SKRect.Create(14, 12, 42, 104);
        canvas.FillRound(label, 6, Palette.Shu);
        FortuneArt.Label(canvas, label, 21, 23.5f);
        if (IsWide)
        {
            canvas.Write(Localization.GetText("fortune.title"), 78, 46, 31, Palette.Ink, font: Font.SerifBold);
            canvas.Write(Localization.GetText("fortune.note"), 78, 88, 21, Palette.InkSoft, max: Right - Room - 94);
        }
        string above = Localization.GetText(_draw.Active ? "fortune.ready" : "fortune.next");
        canvas.Write(above, Right - Room / 2, _draw.Active ? 28 : 42, 20, Palette.InkSoft, TextAlign.Centre, max: Room, fit: TextFit.OneLine);
        if (FocusSeen) canvas.FocusRing(Box, 16);
    }

    private void Follow()
    {
        (_time.X, _draw.X) = (Right - Room, Right - Room + 2);
        var left = DailyFortune.Remaining;
        _time.Active = !(_draw.Active = left < TimeSpan.Zero);
        // The old _seconds is read before the assignment inside the comparison, so the text is
        // built only when the whole second changes.
        if (_time.Active && _seconds != (_seconds = (long)left.TotalSeconds)) _time.Text = Durations.Countdown(left.TotalSeconds);
    }
}
