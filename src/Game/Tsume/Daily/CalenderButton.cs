/*
 * Draws one day of the month grid: a framed number and, on a day with a stamp, a ring with the
 * move count above a chip with the time taken. CalenderManager keeps a fixed set of these cells
 * and hands each a new day through Initialize when the month turns. For a fresh stamp it runs
 * Pressed from 0 to 1, and the finished look appears only at 1.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>A day of the calendar.</summary>
public sealed class CalenderButton(float x, float y) : Node(x, y, CellWidth, CellHeight)
{
    public const float CellWidth = 89.1f, CellHeight = 112;

    private bool _isNowDate;

    public DateTime Date { get; private set; }

    public DailyStamp? Stamp { get; private set; }

    /// <summary>
    /// A cell outside the month keeps the flag of the day it last showed, so Active has to be
    /// tested too.
    /// </summary>
    public bool IsTodayOn => Active && _isNowDate;

    /// <summary>How far the stamp has come down on the day, 0 to 1.</summary>
    public float Pressed { get; set => Change(ref field, value); } = 1;

    protected override float KeptMargin => 20;

    public void Initialize(DateTime date, bool today, DailyStamp? stamp)
    {
        (Date, _isNowDate, Stamp) = (date, today, stamp);
        Invalidate();
    }

    protected override void Draw(SKCanvas canvas)
    {
        var box = SKRect.Inflate(Box, -3, -3);
        bool stamped = Stamp is not null && Pressed >= 1;
        canvas.FillRound(box, 10, Palette.Rgb(stamped ? 0xFFFDF8u : 0xF3EBDB));
        canvas.StrokeRound(box, 10, _isNowDate ? Palette.Ai : Palette.Line, _isNowDate ? 4 : 1.5f);
        canvas.Write(Date.Day.ToString(CultureInfo.InvariantCulture), 10, 20, 19, stamped ? Palette.Ink : Palette.InkSoft, font: Font.SansBold);
        if (Stamp is not { } stamp) return;

        var ink = Palette.Shu.Fade(Pressed);
        canvas.Save();
        canvas.Translate(54, 51);
        // The tilt runs from -4 to 4 degrees and depends on the day alone, so it stays the same at
        // each redraw: day 1 gives 1, day 9 gives -4.
        canvas.RotateDegrees(Date.Day * 5 % 9 - 4);
        canvas.Scale(2.2f - 1.2f * Pressed);
        canvas.StrokeCircle(0, 0, 22, ink, 3.4f);
        canvas.Write(stamp.Difficulty.Moves().ToString(CultureInfo.InvariantCulture), 0, 0, 28, ink, TextAlign.Centre, Font.SerifBold);
        canvas.Restore();
        if (!stamped) return;

        uint chip = stamp.Difficulty switch { Difficulty.Normal => 0xA3AFDE, Difficulty.Hard => 0xC1E671, _ => 0xBDCAD1 };
        canvas.FillRound(SKRect.Create(9, 79, Width - 18, 24), 8, Palette.Rgb(chip));
        canvas.Write(Durations.Minutes(stamp.Seconds), Width / 2, 91, 18, Palette.Ink, TextAlign.Centre, Font.SansBold);
    }
}
