/*
 * Shows the daily run on the title and hands a click to DailyTsumeManager.CalenderOpenButton. Note
 * works out its text from the clock and the day's stamp, so the card stores neither. The manager's
 * Changed event invalidates the picture, which is how the countdown moves on and the badge goes
 * once the day is done.
 */
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>The daily run on the title: the date while it waits, the time to midnight once it is done. It opens the calendar.</summary>
public sealed class DailyTitleCard : UiHeroCard
{
    public const int Piece = PieceCode.Pawn + 8;

    private readonly DailyTsumeManager _daily;

    public DailyTitleCard(DailyTsumeManager daily) : base(0, 0, 0, 0, Localization.Label("tsume.daily"), new TextSource(Note), Piece)
    {
        (_daily, Turn, Clicked) = (daily, -8, daily.CalenderOpenButton);
        daily.Changed += Invalidate;
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (!DailyTsumeManager.IsDone) UiBadge.Draw(canvas, Localization.GetText("tsume.daily.new"), Width - 16, 6);
    }

    protected override void OnDestroyed()
    {
        // Taken off here because the manager would otherwise keep a reference to the destroyed
        // card.
        _daily.Changed -= Invalidate;
        base.OnDestroyed();
    }

    private static string Note()
    {
        var today = LoginTimer.NowDateTime;
        return DailyTsumeManager.IsDone
            ? Localization.GetText("911") + DailyTsumeManager.CountDown
            : Localization.GetText("tsume.daily.date", CalenderManager.MonthName(today), today.Day);
    }
}
