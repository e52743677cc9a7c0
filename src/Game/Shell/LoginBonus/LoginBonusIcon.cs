/*
 * Draws one day's tile and, for today, stamps it after a delay. Draw compares the day with today:
 * past days get a tick in place of the gift, the others get the gift and a dashed ring. Only
 * today's tile runs Stamp, which adds a red disc over that ring as a child. DrawGift is shared
 * with LoginBonusDialog, so both show the same coin for a gift.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Shell.LoginBonusManager;

namespace Shogi.Game.Shell;

/// <summary>One day of the week of gifts: past, today or to come.</summary>
internal sealed class LoginBonusIcon : Node
{
    public const float Step = 88;

    /// <summary>
    /// Shared by the ring and the stamp, which need the same centre: the disc's radius of 19 then
    /// covers the ring's 17.
    /// </summary>
    private const float MarkMiddle = 142;
    private const double StampDelay = 40 / 60.0;

    private readonly int _day, _today;
    private readonly DLB _gift;

    public LoginBonusIcon(int day, int today, DLB gift) : base((day - 1) * Step, 0, 80, 170)
    {
        (_day, _today, _gift) = (day, today, gift);
        if (day == today) Run(Stamp());
    }

    public static void DrawGift(SKCanvas canvas, GiftType gift, float x, float y, float size)
    {
        if (gift == GiftType.Gold) canvas.Koban(x, y, size);
        else canvas.Copper(x, y, size);
    }

    protected override void Draw(SKCanvas canvas)
    {
        bool past = _day < _today, today = _day == _today;
        float middle = Width / 2;
        canvas.FillRound(Box, 12, past ? Palette.Sunk : today ? Palette.GoldTint : Palette.Paper);
        canvas.StrokeRound(Box, 12, today ? Palette.Gold : Palette.Line, today ? 4 : 1.5f);
        canvas.Write($"{_day}", middle, 22, 21, today ? Palette.Ink : Palette.InkSoft, TextAlign.Centre, Font.SansBold);
        if (past)
        {
            canvas.StrokeCircle(middle, 85, 25, Palette.Rgb(0x857863), 2.5f);
            Icons.Draw(canvas, Icon.Check, middle, 85, 30, Palette.Rgb(0x857863), 2.2f);
            return;
        }
        DrawGift(canvas, _gift.giftType, middle, 64, 44);
        canvas.Write($"x{_gift.giftNum}", middle, 104, 21, Palette.Ink, TextAlign.Centre, Font.SansBold);
        // The circle is about 106.8 round and a dash with its gap is 9.7, which gives almost
        // exactly 11 dashes, so no odd piece is left where the ring closes.
        using var dashes = SKPathEffect.CreateDash([5, 4.7f], 0);
        using var ring = Art.Draw.Stroke(Palette.Border, 1.5f, SKStrokeCap.Butt);
        ring.PathEffect = dashes;
        canvas.DrawCircle(middle, MarkMiddle, 17, ring);
    }

    private IEnumerator Stamp()
    {
        yield return Wait.RealSeconds(StampDelay);
        var stamp = Add(new Picture(Width / 2 - 20, MarkMiddle - 20, 40, 40, static (canvas, box) =>
        {
            canvas.FillCircle(box.MidX, box.MidY, 19, Palette.Shu);
            Icons.Draw(canvas, Icon.Check, box.MidX, box.MidY, 26, Palette.White, 3);
        }));
        // Shrinks from 1.8 times its size to 1 while it fades in, like a stamp coming down.
        Tween.RunReal(stamp, .22, Ease.Out, t => (stamp.ScaleX, stamp.ScaleY, stamp.Alpha) = (1.8f - .8f * t, 1.8f - .8f * t, t));
    }
}
