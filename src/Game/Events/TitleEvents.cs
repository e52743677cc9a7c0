using System.Collections;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The drawers, the fountain and the cup on the title: their banners, the dialogs behind them, and what they have to tell unasked.</summary>
public sealed class TitleEvents : Component
{
    private readonly UiBanner _drawers = new(0xFAEFD2, 0xEDD193, ChestArt.Banner) { Name = "banner.drawers" };
    private readonly UiBanner _fountain = new(0xEEF2DC, 0xCFDDB0, GardenArt.Banner) { Name = "banner.fountain", Title = Localization.Label("961") };
    private readonly UiBanner _cup = new(0x2A426A, 0x1D3153, RankArt.Banner) { Name = "banner.cup", Title = Localization.Label("cup.title") };
    private readonly CupRanking _cupRanking = new();
    private bool _fetched;

    public TitleEvents()
    {
        foreach (var banner in Banners) banner.Active = false;
        _drawers.Clicked = () => new DrawersDialog(DrawerBox.NowUserEventMaster!).OpenOnce();
        _fountain.Clicked = () => new FountainDialog(ShishiodoshiEventManager.State!, () => OnlineAsked?.Invoke()).OpenOnce();
        _cup.Clicked = () => new CupDialog(_cupRanking).OpenOnce();
    }

    /// <summary>The player wants to play online.</summary>
    public event Action? OnlineAsked;

    /// <summary>In the order in which they slide. Each is active while its event runs.</summary>
    public IReadOnlyList<UiBanner> Banners => [_drawers, _fountain, _cup];

    /// <summary>A new event, a drawer that was won and not pulled, or what the fountain has given and credited already.</summary>
    public bool HasNews => (_drawers.Active && (DrawerBox.IsToBeDescribed || DrawerBox.IsOwed)) || FountainRewards.HasNews;

    /// <summary>Shows the news one after the other, then runs <paramref name="closeAction"/>; not if the title has been left.</summary>
    public void OpenNews(Action closeAction) => News().Then(closeAction);

    /// <summary>The fetch has ended; from now on the banners follow the events.</summary>
    internal void Begin()
    {
        _fetched = true;
        Step();
    }

    protected override void Step()
    {
        if (!_fetched) return;
        // A drawer that was won before the end may still be pulled after it, once it has its turn.
        if (EventTimers.UserEventNow && EventTimers.UserEventRestTimer < 0 && !DrawerBox.IsOwed) DrawerBox.End();
        if (EventTimers.ShishiodoshiEventNow && EventTimers.ShishiodoshiEventRestTimer < 0) ShishiodoshiEventManager.End();
        if (Follow(_drawers, DrawerBox.IsReady)) ShowDrawers(DrawerBox.NowUserEventMaster!);
        if (Follow(_fountain, ShishiodoshiEventManager.State is not null)) _fountain.Period = EventPeriod.Until(EventPeriod.Of(ShishiodoshiEventManager.State!.Event).Last);
        if (Follow(_cup, CupEventManager.IsOnShow)) _cup.Period = EventPeriod.Until(CupEventManager.cupEventDto!.end_datetime);
    }

    /// <summary>True when the banner has just come. When it goes, so do its dialogs.</summary>
    private bool Follow(UiBanner banner, bool runs)
    {
        if (banner.Active == runs) return false;
        if (!runs && banner != _cup)
            foreach (var dialog in App.Current.Scenes.Root!.Children.OfType<DialogOpenClose>().Where(IsOfTheFortnight).ToList()) dialog.Close();
        return banner.Active = runs;

        static bool IsOfTheFortnight(DialogOpenClose dialog) => dialog is DrawersDialog or DrawersHelpDialog or FountainDialog or FountainHelpDialog;
    }

    private void ShowDrawers(UserEventMaster row)
    {
        (_drawers.Title, _drawers.Period) = (row.text_title ?? "", EventPeriod.Until(EventPeriod.Of(row).Last));
        DrawerBox.HasGotUserEvent = true;
        UserEventConnection.GetUserEventHistoryList(row.event_id, static reply =>
        {
            if (reply.userEventHistoryList is not { Count: > 0 }) Log.Info("ヒストリー無し");
            Log.Info("【イベントヒストリーチェック】成功");
        }, static () => Log.Info("<color=yellow>【イベントヒストリーチェック】失敗</color>"));
    }

    private IEnumerator News()
    {
        if (_drawers.Active && DrawerBox.IsToBeDescribed)
        {
            DrawerBox.NoteDescribed();
            yield return new DrawersHelpDialog(DrawerBox.NowUserEventMaster!).Shown();
        }
        while (DrawerBox.IsOwed) yield return DrawerAfterWin.Play();
        if (FountainRewards.TakeSteps() is { } steps) yield return steps.Shown();
        if (FountainRewards.TakeLap() is { } lap)
        {
            yield return new FountainLapDialog(lap.Event).Shown();
            if (lap.Prize is { } prize) yield return new PrizeDialog(Localization.Label("fountain.lap.prize"), [prize]).Shown();
        }
    }
}
