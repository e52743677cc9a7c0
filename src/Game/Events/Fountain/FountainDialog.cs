/*
 * Shows a FountainState as lap, total, meter, own points and prizes. The public constructor serves
 * the title and puts a button to play at the foot; FountainAfterGame uses the internal one with a
 * button of its own. Show can hold back points that are still to fall, and Rain calls it through
 * Fall with fewer held back at each landing, until the whole state is shown. HideMain removes the
 * main button for good once it has no more use.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>The fountain: its lap, the player's share and what comes next. On the title it leads to a game; after one it shows what that added.</summary>
public sealed class FountainDialog : EventDialog
{
    private const float MeterTop = 590;

    private readonly UiText _lap, _total, _own, _line;
    private readonly FountainMeter _meter;
    private readonly FountainPrizeCard _next;
    private readonly UiButton _main;

    public FountainDialog(FountainState state, Action play)
        : this(state, EventPeriod.Until(EventPeriod.Of(state.Event).Last), new UiButton(Localization.Label("event.play"), ButtonKind.Primary, size: 29))
    {
        // Set only here, because the button is made in the call to the other constructor, where
        // CloseAnd of this dialog can't be used yet.
        _main.Clicked = CloseAnd(play);
    }

    /// <param name="line">Stands beside the time that is left.</param>
    /// <param name="main">The button beside the one that closes.</param>
    internal FountainDialog(FountainState state, TextSource line, UiButton main) : base(Localization.Label("961"), Help)
    {
        _line = Sheet.Add(new UiText(Left + 8, PeriodLine + 2, line, 21, Tone.Soft, max: 270));
        Sheet.Add(new UiCountdown(320, PeriodLine + 2, 316, static () => TimeSpan.FromSeconds(EventTimers.ShishiodoshiEventRestTimer), TextAlign.Right));
        Sheet.Add(new GardenView(Left, PictureTop));
        _lap = Sheet.Add(new UiText(Left, 556, "", 34, Tone.Text, font: Font.SerifBold));
        _total = Sheet.Add(new UiText(Left + Inner, 556, "", 36, Tone.Text, TextAlign.Right, Font.SerifBold, 380));
        _meter = Sheet.Add(new FountainMeter(Left, MeterTop));
        var share = Sheet.Add(new Picture(Left, 662, Inner, 88, static (canvas, box) =>
        {
            canvas.FillRound(box, 16, Palette.AiTint);
            GardenArt.Drop(canvas, 42, 44, 40);
        }));
        share.Add(new UiText(76, 44, Localization.Label("fountain.own"), 25, Tone.Text, font: Font.SansBold, max: 380));
        _own = share.Add(new UiText(580, 43, "", 46, Palette.Ai, TextAlign.Right, Font.SerifBold, 120) { Name = "fountain.points" });
        _next = Sheet.Add(new FountainPrizeCard(Left, 766, "fountain.next"));
        // The prize at the end of the lap is set once; unlike the next prize, it isn't touched by
        // Show.
        Sheet.Add(new FountainPrizeCard(Left + 312, 766, "fountain.lap.prize")).Show(state.LapEnd);
        _main = main;
        AddButtons(main);
        Show(state);
    }

    /// <param name="falling">Points of it that are not in the meter yet.</param>
    internal void Show(FountainState state, int falling = 0)
    {
        // With a progress of 53, 5 falling and a maximum of 100, the text says 48 and the meter
        // stands at .48. If more is falling than the progress holds, it shows 0 and not a negative
        // number.
        int progress = Math.Max(0, state.Progress - falling);
        _lap.Text = Localization.Label("963", state.Lap);
        _total.Text = new TextSource(new TextRun($"{progress}"), new TextRun($" / {state.Event.max_point}", Scale: .67f, Colour: Palette.InkSoft));
        _meter.Filled = (float)progress / state.Event.max_point;
        _own.Text = $"{Math.Max(0, state.Own - falling)}";
        _next.ShowNext(state);
    }

    internal void SayGot(int points) => (_line.Text, _line.Tone, _line.Font, _line.Size) = (Localization.Label("1268", points), Tone.Accent, Font.SansBold, 24);

    internal void HideMain()
    {
        _main.Active = false;
        // Arrange looks at whether the main button is active, so it comes after the change and
        // widens the button that closes.
        Arrange();
    }

    /// <summary>One drop for each point falls into the meter.</summary>
    internal IEnumerator Rain(FountainState state, int points)
    {
        Routine? last = null;
        // Counts what is still held back after each drop: 5 points give 4, 3, 2, 1, 0. At most 20
        // drops fall, so with 50 points the first landing adds 31 and the others 1 each. With 0
        // points there is no drop.
        for (int left = Math.Min(points, 20) - 1; left >= 0; left--)
        {
            last = Fall(state, left);
            yield return Wait.Seconds(.15);
        }
        // Drops start .15 seconds apart and fall for .5, so several are in the air together; they
        // land in order, and waiting for the last covers them all.
        yield return last;
    }

    /// <summary>
    /// Looks up the state at the press, not when the dialog is made; on null, ShowInstead opens
    /// nothing.
    /// </summary>
    private static FountainHelpDialog? Help() => ShishiodoshiEventManager.State is { } state ? new(state) : null;

    private Routine Fall(FountainState state, int left)
    {
        // Aims at the edge of the filling as it is when the drop starts, kept 24 away from both
        // ends of the meter.
        float x = Left + Math.Clamp(_meter.Edge, 24, Inner - 24);
        var drop = Sheet.Add(new Picture(x - 20, 0, 40, 44, static (canvas, box) => GardenArt.Drop(canvas, box.MidX, box.MidY, 36)));
        // Squaring t makes the drop gather speed over its 170: halfway through the time it has
        // fallen only 42.5. It is fully visible from a fifth of the time on.
        return Tween.Run(this, .5, Ease.Linear, t => (drop.Y, drop.Alpha) = (MeterTop - 170 + 170 * t * t, Math.Min(1, 5 * t)), () =>
        {
            drop.Destroy();
            // The numbers move only when the drop lands, and the player's own points swell to 1.15
            // and settle back to 1.
            Show(state, left);
            Tween.Run(_own, .2, Ease.Out, t => _own.ScaleX = _own.ScaleY = 1.15f - .15f * t);
        });
    }
}
