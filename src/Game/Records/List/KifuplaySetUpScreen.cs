using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Records;

/// <summary>The record screen. A tab's page lives only while it is shown, so a late reply finds nothing to fill.</summary>
internal sealed class KifuplaySetUpScreen : Node
{
    private static readonly string[] TabNames = ["browser.tab.cpu", "browser.tab.online", "browser.tab.own", "browser.tab.all"];

    private readonly OnOffLineKifuManager _tabs = new();
    private readonly OnlineRecordData _player = RecordHistory.Enter(OnlineRecordData.Own);
    private readonly UiTabs? _bar;
    private Node? _page;

    public KifuplaySetUpScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        KifuPlaySetUpManager.Start();
        // A list that another has led to stands alone, and the title may be many steps back.
        bool isFirst = RecordHistory.opendRireki.Count == 1;
        Add(new UiGround());
        var header = Add(new UiHeader(Localization.Label("records.title"), isFirst ? Icon.Clock : Icon.Home) { Back = Back, Action = TitleReturner.Title });
        EscapeManager.Instance!.EscapeAction += Back;
        BrowserTools.AddTo(this, () => (_page as PlayerGames)?.Pages);
        if (isFirst)
        {
            (header.ActionButton.Name, header.Action) = ("log.title", () => Add(new RecentGamesDialog()).Open());
            _bar = Add(new UiTabs(16, 108, 688, 72, [.. _tabs.Tabs.Select(static tab => Localization.Label(TabNames[(int)tab]))], (int)OnOffLineKifuManager.currentTabType, 23));
            _bar.Changed = () =>
            {
                _tabs.TabSet((TabType)_bar.Selected);
                ShowPage();
            };
        }
        ShowPage();
    }

    private static void Back() => RecordHistory.Back(TitleReturner.Title);

    private void ShowPage()
    {
        float top = _bar is null ? 124 : 196;
        var tab = OnOffLineKifuManager.currentTabType;
        _page?.Destroy();
        _page = Add<Node>(tab switch
        {
            // Whoever comes back from a replay finds the place in the list again.
            TabType.Cpu => new SlotList(top, SceneChanger.LastSceneName == Scene.KifuPlay ? KifuPlay.id : 1),
            TabType.Online => new PlayerGames(top, _player, _tabs.Arrived),
            _ => new TagSelectManager(top, tab, _tabs.Arrived),
        });
        if (tab == TabType.Cpu) _tabs.Arrived(SaveData.UserKifuCount);
    }
}
