/*
 * Loads the tags for one tab, shows them as rows and drops those that get reported. SetItem asks
 * the server, and both answer and failure end in Arrive, where null stands for failure;
 * GenerateItem then builds rows or a notice from _tags. Opening a row fetches its game and notes
 * the tag in the static LastOpened, which outlives this list and lets a later one scroll back to
 * it.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Records;

/// <summary>A tab of the record screen with the player's own tags or everybody's.</summary>
public sealed class TagSelectManager : ServerList
{
    private const float Gap = 12, KeptLine = 44;

    private readonly TabType _tab;
    private readonly Action<int> _arrived;
    private List<OnlineTagDto> _tags = [];

    /// <param name="arrived">Is told the number of tags when the server has answered or failed.</param>
    public TagSelectManager(float top, TabType tab, Action<int> arrived) : base(tab == TabType.TagOwner ? top + KeptLine : top)
    {
        (_tab, _arrived) = (tab, arrived);
        // At 26 - 44 = -18 the line stands above the list's own top, in the strip gained by moving
        // the list down.
        if (tab == TabType.TagOwner) Add(new UiText(360, 26 - KeptLine, Localization.Label("tag.kept"), 20, Tone.Soft, TextAlign.Centre, max: 656));
        SetItem();
    }

    /// <summary>The tag that was opened last, for whoever comes back from it.</summary>
    private static int LastOpened { get; set; }

    private void SetItem()
    {
        ShowLoading();
        if (_tab == TabType.TagOwner) OnlineTag.GetOnlineTagOwnerList(Arrive, () => Arrive(null));
        else OnlineTag.GetOnlineTagAllList(Arrive, () => Arrive(null));
    }

    private void Arrive(OnlineTagJson? reply)
    {
        // The answer may come after the list is gone; then nothing is touched and arrived is not
        // called.
        if (!Alive) return;
        _tags = reply is null ? [] : TagLogs.Visible(reply);
        if (reply is null) ShowFailure("tag.list.failed", SetItem);
        else GenerateItem();
        if (SceneChanger.LastSceneName == Scene.OnlineKansouGame) Rows.CentreRow(_tags.FindIndex(static tag => tag.id == LastOpened));
        LastOpened = 0;
        _arrived(_tags.Count);
    }

    private void GenerateItem()
    {
        // Kept over the rebuilding, so that the list stays where it was when a reported tag drops
        // out.
        float offset = Rows.Offset;
        if (_tags.Count > 0) ShowRows(_tags.Count, static _ => TagSelectItem.RowHeight + Gap, Row);
        else ShowNotice(new(
            Localization.Label(_tab == TabType.TagOwner ? "tag.none.own" : "tag.none.all"), Localization.Label("tag.none.text"),
            new UiButton(Localization.Label("tag.none.games"), ButtonKind.Primary, Icon.Scroll) { Clicked = TagKifuDataNoneButton }));
        Rows.Offset = offset;
    }

    private void TagKifuDataNoneButton()
    {
        AddActivitiesData(ActionType.EmptinessButton, _tab, 0);
        RecordHistory.OpenOnlineRecordScene();
    }

    private Node Row(int index)
    {
        // The callbacks hold the tag and not the index, because a removal shifts the indexes
        // behind it.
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
        // A game that did not open is neither remembered for the way back nor counted as played.
        if (!OnlineKansouGameController.Open(row, tag: tag)) return;
        LastOpened = tag.id;
        AddActivitiesData(ActionType.PlayKifu, _tab, _tags.Count);
    });
}
