/*
 * Animates the player's own profile card from the old rating and rank to the booked ones.
 * Initialize puts the card back to the old values and starts Count, which after a second fades in
 * the change, runs the rating to its goal and at last swaps the rank. The drawing overrides only
 * read _revealed and _rankScale, which the tweens alter.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>The player's own card after a rated game: the rating counts from what it was to what has been booked.</summary>
public sealed class ResultMyPage(float x, float y) : OnlineVsProfile(x, y)
{
    private static readonly SKColor Up = Palette.Rgb(0x0122FF), Down = Palette.Rgb(0xFF0101);

    private Routine? _counting;
    /// <summary>
    /// The change is the whole difference and includes the bonus. With a change of 25 of which 10
    /// are bonus, the upper pill says +15 and the lower one +10.
    /// </summary>
    private int _change, _bonus;

    /// <summary>How far the change and the newest mark have appeared, and how large the rank is while a new one lands.</summary>
    private float _revealed, _rankScale = 1;

    protected override float NameRoom => Right - Left - 116;
    protected override SKColor RateColour => Rate >= SaveData.MaxRate ? Up : Palette.Ink;

    public void Initialize(int oldRank, int oldRate)
    {
        Initialize(OnlineProfile.UserInit(), oldRank, first: false);
        (_change, Rate, _revealed) = (Profile.rate - oldRate, oldRate, 0);
        _bonus = RateChange.BonusWithin(_change);
        // A second call must end the running count first, or two routines would move the same
        // rating.
        _counting?.Stop();
        _counting = Run(Count());
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        base.DrawOver(canvas);
        if (_revealed == 0) return;
        var pill = SKRect.Create(Right - 104, 34, 104, 48);
        // Tint and text colour go by the whole change, not by the number shown, from which the
        // bonus is taken off.
        canvas.FillRound(pill, 24, (_change < 0 ? Palette.ShuTint : Palette.AiTint).Fade(_revealed));
        string change = Signed(_change - _bonus);
        canvas.Write(change, pill.MidX, pill.MidY, 32, (_change < 0 ? Down : Up).Fade(_revealed), TextAlign.Centre, Font.SerifBold, 88, fit: TextFit.OneLine);
    }

    protected override void DrawRank(SKCanvas canvas, float x, float y)
    {
        canvas.Save();
        canvas.Scale(_rankScale, _rankScale, x + 80, y);
        base.DrawRank(canvas, x, y);
        canvas.Restore();
    }

    protected override void DrawBesideStreak(SKCanvas canvas, float room)
    {
        if (_bonus == 0 || _revealed == 0) return;
        var pill = SKRect.Create(Right - 184, 265, 184, 44);
        canvas.FillRound(pill, 22, Palette.GoldTint.Fade(_revealed));
        string bonus = Localization.GetText("323") + Signed(_bonus);
        canvas.Write(bonus, pill.MidX, pill.MidY, 22, Palette.GoldDeep.Fade(_revealed), TextAlign.Centre, Font.SansBold, 164, fit: TextFit.OneLine);
    }

    protected override void DrawMark(SKCanvas canvas, int place, SKRect box)
    {
        // Earlier marks are drawn at once. The last one belongs to this game and stays hidden
        // until revealed, shrinking from 1.4 to its full size; halfway it stands at 1.2.
        if (place < History.Count - 1)
        {
            base.DrawMark(canvas, place, box);
            return;
        }
        if (_revealed == 0) return;
        canvas.Save();
        canvas.Scale(1.4f - .4f * _revealed, 1.4f - .4f * _revealed, box.MidX, box.MidY);
        canvas.FillRound(box, 9, Palette.AiTint);
        canvas.StrokeRound(box, 9, Palette.Ai, 2);
        base.DrawMark(canvas, place, box);
        canvas.Restore();
    }

    private static string Signed(int number) => (number < 0 ? "" : "+") + Number(number);

    private IEnumerator Count()
    {
        yield return Wait.Seconds(1);
        // Not waited for, so the change fades in while the rating is already counting.
        Tween.Run(this, .2, Ease.Out, t => Change(ref _revealed, t));
        for (int goal = Profile.rate; Rate != goal;)
        {
            // Steps shrink near the goal and don't pass it: 130 to go takes one step of 50, seven
            // of 10 and ten of 1. A falling rating goes down by 1 each time.
            Rate += (goal - Rate) switch { >= 100 => 50, >= 20 => 10, > 0 => 1, _ => -1 };
            yield return null;
        }
        // The old rank stays until the count is over. If it is unchanged, the landing is left out.
        if (Rank.index == Profile.rank) yield break;
        Rank = OnlineProfile.Rank(Profile.rank);
        yield return Tween.Run(this, .3, Ease.Out, t => Change(ref _rankScale, 1.6f - .6f * t));
    }
}
