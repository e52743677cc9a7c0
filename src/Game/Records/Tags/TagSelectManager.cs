using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Records;

/// <summary>A tab of the record screen with the player's own tags or everybody's. It fills the screen from a height downwards.</summary>
internal sealed class TagSelectManager : Node
{
    private const float Gap = 12;

    private readonly TabType _tab;
    private readonly Action<int>? _arrived;
    private readonly UiList _list;
    private readonly Node _notice;
    private List<OnlineTagDto> _tags = [];

    /// <param name="arrived">Is told the number of tags when the server has answered or failed.</param>
    public TagSelectManager(float top, TabType tab, Action<int>? arrived = null) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (_tab, _arrived) = (tab, arrived);
        if (tab == TabType.TagOwner)
        {
            Add(new UiText(360, top + 22, Localization.Label("tag.kept"), 20, Tone.Soft, TextAlign.Centre, max: 656));
            top += 44;
        }
        _list = Add(new UiList(0, top, App.CanvasWidth, App.CanvasHeight - top));
        _notice = Add(new Node(0, top + 8, App.CanvasWidth, 330));
        SetItem();
    }

    /// <summary>The tag that was opened last, for whoever comes back from it.</summary>
    private static int LastOpened { get; set; }

    private void SetItem()
    {
        _notice.DestroyChildren();
        _notice.Add(new UiLoading(310, 120, 100, 100, TextSource.Empty) { Bare = true, Name = "tag.loading" });
        if (_tab == TabType.TagOwner) OnlineTag.GetOnlineTagOwnerList(Arrive, () => Arrive(null));
        else OnlineTag.GetOnlineTagAllList(Arrive, () => Arrive(null));
    }

    private void Arrive(OnlineTagJson? reply)
    {
        if (!Alive) return;
        _tags = reply is null ? [] : TagLogs.Visible(reply);
        if (reply is null) Say("tag.list.failed", "tag.list.failed.text", "tag.list.retry", Icon.Retry, SetItem);
        else GenerateItem();
        if (SceneChanger.LastSceneName == Scene.OnlineKansouGame) _list.CentreRow(_tags.FindIndex(static tag => tag.id == LastOpened));
        LastOpened = 0;
        _arrived?.Invoke(_tags.Count);
    }

    private void GenerateItem()
    {
        _notice.DestroyChildren();
        float offset = _list.Offset;
        _list.Show(_tags.Count, index => TagSelectItem.RowHeight + Gap + (index == _tags.Count - 1 ? 34 : 0), Row);
        _list.Offset = offset;
        if (_tags.Count > 0) return;
        Say(_tab == TabType.TagOwner ? "tag.none.own" : "tag.none.all", "tag.none.text", "tag.none.games", Icon.Scroll, () =>
        {
            AddActivitiesData(ActionType.EmptinessButton, _tab, 0);
            RecordHistory.OpenOnlineRecordScene();
        });
    }

    private void Say(string title, string text, string offer, Icon icon, Action taken)
    {
        _notice.DestroyChildren();
        var card = _notice.Add(new UiCard(32, 0, 656, 330));
        card.Add(new UiText(328, 62, Localization.Label(title), 30, align: TextAlign.Centre, font: Font.SerifBold, max: 592));
        card.Add(new UiParagraph(32, 106, 592, Localization.Label(text), 23, 36, Tone.Mid, TextAlign.Centre));
        card.Add(new UiButton(128, 206, 400, 92, Localization.Label(offer), ButtonKind.Primary, icon, 28) { Clicked = taken });
    }

    private Node Row(int index)
    {
        var tag = _tags[index];
        // The list cuts off at its edge, so the row keeps room for its shadow and its focus ring.
        var row = new Node(32, 0, 656, TagSelectItem.RowHeight + 16);
        row.Add(new TagSelectItem(tag, () => NGSend(tag)) { Y = 8, Clicked = () => RecordShow(tag) });
        return row;
    }

    private void NGSend(OnlineTagDto tag) => new TagReportDialog(tag, () =>
    {
        _tags.Remove(tag);
        GenerateItem();
    }).OpenOnce();

    private void RecordShow(OnlineTagDto tag) => OnlineKansouGameController.Fetch(this, tag.play_id ?? "", tag.platform, tag.order_id, row =>
    {
        if (!OnlineKansouGameController.Open(row, tag: tag)) return;
        LastOpened = tag.id;
        AddActivitiesData(ActionType.PlayKifu, _tab, _tags.Count);
    });
}
