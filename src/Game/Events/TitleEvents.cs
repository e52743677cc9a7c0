using System.Collections;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>The drawers, the fountain and the cup on the title: their banners, the dialogs behind them, and what they have to tell unasked.</summary>
public sealed class TitleEvents : Component
{
    private readonly UiBanner _drawers = new(0xFAEFD2, 0xEDD193, ChestArt.Banner) { Name = "banner.drawers" };
    private readonly UiBanner _fountain = new(0xEEF2DC, 0xCFDDB0, GardenArt.Banner) { Name = "banner.fountain", Title = Localization.Label("961") };
    private readonly UiBanner _cup = new(0x2A426A, 0x1D3153, RankArt.Banner) { Name = "banner.cup", Title = Localization.Label("cup.title") };
    private readonly CupRanking _cupRanking = new();
    private DialogOpenClose? _eventDialog;
    private bool _fetched;

    public TitleEvents()
    {
        _drawers.Clicked = () => (_eventDialog = new DrawersDialog(DrawerBox.NowUserEventMaster!)).OpenOnce();
        _fountain.Clicked = () => (_eventDialog = new FountainDialog(ShishiodoshiEventManager.State!, () => OnlineAsked?.Invoke())).OpenOnce();
        _cup.Clicked = () => new CupDialog(_cupRanking).OpenOnce();
    }

    /// <summary>A banner has become available, or is so no longer.</summary>
    public event Action? BannersChanged;

    /// <summary>The player wants to play online.</summary>
    public event Action? OnlineAsked;

    /// <summary>In the order in which they slide. They have no parent until the title gives them one.</summary>
    public IReadOnlyList<UiBanner> Banners => [_drawers, _fountain, _cup];

    /// <summary>A new event, or what the fountain has given. All of it is credited already.</summary>
    public bool HasNews => (_drawers.Available && DrawerBox.IsToBeDescribed) || FountainRewards.HasNews;

    /// <summary>Shows the news one after the other, then runs <paramref name="closeAction"/>; not if the title has been left.</summary>
    public void OpenNews(Action closeAction) => Run(News(closeAction));

    /// <summary>The fetch has ended; from now on the banners follow the events.</summary>
    internal void Begin()
    {
        _fetched = true;
        Step();
    }

    protected override void Step()
    {
        if (!_fetched) return;
        if (EventTimers is { }) { }
    }

    private IEnumerator News(Action closeAction)
    {
        if (_drawers.Available && DrawerBox.IsToBeDescribed)
        {
            DrawerBox.NoteDescribed();
            yield return new DrawersHelpDialog(DrawerBox.NowUserEventMaster!).Shown();
        }
        if (FountainRewards.TakeSteps() is { } steps) yield return steps.Shown();
        if (FountainRewards.TakeLap() is { } lap)
        {
            yield return new FountainLapDialog(lap.Event).Shown();
            if (lap.Prize is { } prize) yield return new PrizeDialog(Localization.Label("fountain.lap.prize"), [prize]).Shown();
        }
        closeAction();
    }
}
