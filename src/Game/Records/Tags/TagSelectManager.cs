using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Records;

/// <summary>A tab of the record screen with the player's own tags or everybody's. It fills the screen from a height downwards.</summary>
public sealed class TagSelectManager : Node
{
    private const float Gap = 12, Air = 8;

    private readonly TabType _tab;
    private readonly Action<int>? _arrived;
    private readonly UiList _list;
    private readonly Node _notice;
    private List<OnlineTagDto> _tags = [];

    /// <param name="arrived">Is told the number of tags when the server has answered or failed.</param>
    public TagSelectManager(float top, TabType tab, Action<int>? arrived = null) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (_tab, _arrived) = (tab, arrived);
        // The list cuts off at its edge, so a row keeps room above it for its shadow and its focus ring.
        top -= Air;
        if (tab == TabType.TagOwner)
        {
            Add(new UiText(360, top + 26, Localization.Label("tag.kept"), 20, Tone.Soft, TextAlign.Centre, max: 656));
            top += 44;
        }
        _list = Add(new UiList(0, top, App.CanvasWidth, App.CanvasHeight - top) { Margin = 34 });
        _notice = Add(new Node(0, top + Air, App.CanvasWidth, 0));
        SetItem();
    }

    /// <summary>The tag that was opened last, for whoever comes back from it.</summary>
    private static int LastOpened { get; set; }

    private void SetItem()
    {
        _notice.DestroyChildren();
        _notice.Add(new UiLoading(250, 252, 220, 190, Localization.Label("common.loading")));
        if (_tab == TabType.TagOwner) OnlineTag.GetOnlineTagOwnerList(Arrive, () => Arrive(null));
        else OnlineTag.GetOnlineTagAllList(Arrive, () => Arrive(null));
    }

    private void Arrive(OnlineTagJson? reply)
    {
        if (!Alive) return;
        _tags = reply is null ? [] : TagLogs.Visible(reply);
        if (reply is null) Say("tag.list.failed", "browser.failed.text", "browser.retry", Icon.Retry, SetItem);
        else GenerateItem();
        if (SceneChanger.LastSceneName == Scene.OnlineKansouGame) _list.CentreRow(_tags.FindIndex(static tag => tag.id == LastOpened));
        LastOpened = 0;
        _arrived?.Invoke(_tags.Count);
    }

    private void GenerateItem()
    {
        _notice.DestroyChildren();
        float offset = _list.Offset;
        _list.Show(_tags.Count, TagSelectItem.RowHeight + Gap, Row);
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
        _notice.Add(new NoticeCard(Localization.Label(title), Localization.Label(text), new UiButton(Localization.Label(offer), ButtonKind.Primary, icon) { Clicked = taken }));
    }

    private Node Row(int index)
    {
        var tag = _tags[index];
        var row = new Node(32, 0, 656, TagSelectItem.RowHeight + 2 * Air);
        row.Add(new TagSelectItem(tag, () => NGSend(tag)) { Y = Air, Clicked = () => RecordShow(tag) });
        return row;
    }

    private void NGSend(OnlineTagDto tag) => new TagReportDialog(tag, () =>
    {
        _tags.Remove(tag);
        GenerateItem();
    }).OpenOnce();

    private void RecordShow(OnlineTagDto tag) => GameFetch.OfSide(this, tag.play_id ?? "", tag.platform, tag.order_id, row =>
    {
        if (!OnlineKansouGameController.Open(row, tag: tag)) return;
        LastOpened = tag.id;
        AddActivitiesData(ActionType.PlayKifu, _tab, _tags.Count);
    });
}
