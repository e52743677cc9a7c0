/*
 * Draws the problem's number, the difficulty, the clock and a bar with a segment for each problem.
 * DailyScreen calls Follow on changes of the game and the clocks; it sets the time and notes
 * whether this problem is solved, which Draw uses for the bar.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>Which of the ten problems it is, and the time of the run.</summary>
internal sealed class RunCard : UiCard
{
    private readonly DailyMode _mode;
    /// <summary>
    /// Kept from construction, because the run advances before the next problem is loaded; if that
    /// load fails, this card still shows its own problem.
    /// </summary>
    private readonly int _turn;
    private readonly UiText _time;
    private bool _solved;

    public RunCard(DailyMode mode) : base(8, 100, 704, 116)
    {
        (_mode, _turn) = (mode, mode.Run.DailyNowTurn);
        _time = Add(new UiText(676, 42, TextSource.Empty, 34, Tone.Accent, TextAlign.Right, Font.SansBold));
    }

    protected override string Shows => (_turn + 1).ToString(CultureInfo.InvariantCulture);

    public void Follow()
    {
        _time.Text = Durations.Minutes(_mode.Run.DailyTimer);
        Change(ref _solved, _mode.Game.Solved == true);
    }

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        float number = canvas.Write((_turn + 1).ToString(CultureInfo.InvariantCulture), 28, 40, 42, Palette.Ink, font: Font.SerifBold);
        canvas.Write(Localization.GetText("tsume.daily.of", DailyRun.DailyStageMax), 34 + number, 46, 24, Palette.InkMid, font: Font.SansBold);
        canvas.Write(_mode.Run.Difficulty.Title().ToString(), Width / 2, 44, 26, Palette.InkMid, TextAlign.Centre, Font.SerifBold);
        Icons.Draw(canvas, Icon.Clock, 556, 42, 26, Palette.Ai);
        for (int problem = 0; problem < DailyRun.DailyStageMax; problem++)
        {
            // Segments are 58 wide with gaps of 8, so ten end at 678 and leave 26 on both sides.
            var segment = SKRect.Create(26 + 66 * problem, 80, 58, 14);
            // On the third problem _turn is 2: segments 0 and 1 are done, and 2 joins them once
            // solved.
            bool done = problem < _turn || (problem == _turn && _solved);
            canvas.FillRound(segment, 7, done ? Palette.Matsu : problem == _turn ? Palette.Ai : Palette.Rgb(0xDBCFB8));
            if (done) Icons.Draw(canvas, Icon.Check, segment.MidX, segment.MidY, 13, Palette.White, 3.4f);
        }
    }
}
