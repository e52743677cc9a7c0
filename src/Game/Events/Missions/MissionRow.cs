/*
 * Shows one mission of a list with its prize, a meter, a count, and a challenge button or a seal.
 * The constructor settles how the row rests, and Seal switches it between the open and the done
 * look. Stamp plays the clearing over several rows: it runs Land on each, which steps the row back
 * by one, fills the meter and brings the seal down. Lead works on a finished list and picks out
 * the first button left in it.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>A mission in a list: its reward, what it asks for, how far it is, and the way there or the seal.</summary>
public sealed class MissionRow : Node, IPaper
{
    public const float RowWidth = 600;
    private const float Left = 120, SealSize = 60;

    private readonly UiProgress _meter;
    private readonly UiText _count;
    private readonly Picture _seal;
    private readonly int _need;
    /// <summary>
    /// What is shown, never above _need from the constructor on; Land sets it back for a moment,
    /// while IsClear keeps its value.
    /// </summary>
    private int _progress;
    private bool _sealed;

    /// <param name="challenge">Null for a mission that nothing leads to.</param>
    public MissionRow(float height, Prize reward, TextSource text, int progress, int need, Action? challenge, bool hard = false) : base(0, 0, RowWidth, height)
    {
        (_progress, _need) = (Math.Min(progress, need), need);
        // Judged by the progress as given, while the count is capped: 12 of 10 is clear and reads
        // 10/10. A need of 0 is never clear.
        IsClear = need > 0 && progress >= need;
        float middle = height / 2, tile = Math.Min(96, height - 24);
        Add(new PrizeTile(12, middle - tile / 2, 92, tile, reward));
        if (hard) Add(new UiBadge(24, middle - tile / 2 + 4, Localization.Label("mission.hard")));
        Add(new UiText(Left, middle - 20, text, 23, Tone.Text, font: Font.SansBold, max: 330) { Fit = TextFit.OneLine });
        _meter = Add(new UiProgress(Left, middle + 16, 244));
        _count = Add(new UiText(Left + 316, middle + 22, new TextSource(() => $"{_progress}/{_need}"), 21, Tone.Mid, TextAlign.Right, Font.SansBold, 68));
        _seal = Add(new Picture(Width - 76 - SealSize / 2, middle - SealSize / 2, SealSize, SealSize, static (canvas, box) =>
            canvas.Seal(Localization.GetText("mission.done"), box.MidX, box.MidY, SealSize)));
        // A cleared row gets no button, which is how Lead passes over it.
        if (!IsClear && challenge is not null) Button = Add(ChallengeButton(Box, challenge));
        // Without the check a need of 0 would divide by zero and give the meter no usable value.
        _meter.Jump(need > 0 ? (float)_progress / need : 0);
        Seal(IsClear);
    }

    public bool IsClear { get; }
    public UiButton? Button { get; }

    protected override string Shows => _sealed ? "done" : $"{_progress}/{_need}";

    public static UiButton ChallengeButton(SKRect row, Action clicked) =>
        new(row.Right - 138, row.MidY - 37, 124, 76, Localization.Label("mission.challenge"), size: 25) { Clicked = clicked };

    /// <summary>The first mission that is still open is the next step.</summary>
    public static void Lead(IEnumerable<MissionRow> rows)
    {
        if (rows.Select(static row => row.Button).OfType<UiButton>().FirstOrDefault() is not { } first) return;
        first.Kind = ButtonKind.Primary;
        first.Attach<FirstFocus>();
    }

    /// <summary>Rows that have just been cleared take their last step and get their seals, one after another; then a moment to see it.</summary>
    public static IEnumerator Stamp(IEnumerable<MissionRow> cleared, SoundName.Se sound)
    {
        // Collecting into an array starts all the routines at once; the order comes from their
        // delays of .25, .45, .65 seconds and so on.
        Routine[] stamps = [.. cleared.Select((row, index) => row.Run(row.Land(.25 + .2 * index, sound)))];
        // Nothing cleared means no pause either, not even the closing half second.
        if (stamps.Length == 0) yield break;
        yield return Wait.Until(() => stamps.All(static stamp => stamp.IsDone));
        yield return Wait.RealSeconds(.5);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, 16, _sealed ? Palette.Sunk : Palette.White);
        canvas.StrokeRound(Box, 16, Palette.Line, 1.5f);
    }

    private IEnumerator Land(double delay, SoundName.Se sound)
    {
        // Back to the step before the last, so that there is something to see: a need of 5 shows
        // 4/5 and a meter at .8 until the delay is over. The need must not be 0 here.
        _progress = _need - 1;
        _meter.Jump((float)_progress / _need);
        Seal(false);
        yield return Wait.RealSeconds(delay);
        (_progress, _meter.Value) = (_need, 1);
        _count.Refresh();
        yield return Wait.RealSeconds(.3);
        // The seal is switched on ahead of Seal(true) so that its fall can be seen, shrinking from
        // 1.8 times its size to 1 while it grows solid. Sound and done colours follow when it has
        // landed.
        _seal.Active = true;
        yield return Tween.RunReal(this, .22, Ease.In, t => (_seal.ScaleX, _seal.ScaleY, _seal.Alpha) = (1.8f - .8f * t, 1.8f - .8f * t, .3f + .7f * t));
        SoundManager.PlaySE(sound);
        Seal(true);
    }

    private void Seal(bool done)
    {
        Change(ref _sealed, done);
        (_seal.Active, _meter.Colour, _count.Tone) = (done, done ? Palette.Matsu : Palette.Ai, done ? Palette.Matsu : Palette.InkMid);
        _count.Refresh();
    }
}
