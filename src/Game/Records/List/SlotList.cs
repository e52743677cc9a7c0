/*
 * Lists the filled record slots, with one of them chosen and expanded to show its tools. The state
 * is the slot numbers, the chosen slot and its loaded record; Refresh reads them anew and rebuilds
 * the rows and buttons from them. Choosing, renaming, deleting and buying more room all change
 * something first and then call Refresh. Rows are addressed by index, but records by slot number,
 * and _slots translates between the two.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using static Shogi.Game.Records.KifuLocalUserDataManager;

namespace Shogi.Game.Records;

/// <summary>The games kept on this machine, with everything that can be done with them. It fills the record screen from a height downwards.</summary>
internal sealed class SlotList : Node
{
    private const float Gap = 10, Bottom = 1140;

    private readonly UiText _counter;
    private readonly UiButton _extend, _replay;
    private readonly UiList _list;
    private readonly Node _none;
    private readonly KifuLocalDetailDialog _detail;
    private readonly RenameDialog _rename;
    private readonly ExportDialog _export;
    private readonly MessageDialog _delete;
    /// <summary>
    /// Slot numbers in row order. The row callbacks index into it, so the rows must be rebuilt
    /// whenever it is replaced.
    /// </summary>
    private int[] _slots = [];

    /// <summary>The chosen slot, 0 for none.</summary>
    private int _chosen;

    /// <summary>The game in the chosen slot: the only one that is played through.</summary>
    private KifuData? _record;

    /// <param name="chosen">The slot to begin with.</param>
    public SlotList(float top, int chosen) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        var label = Add(new UiText(32, top + 38, Localization.Label("records.slots"), 22, Tone.Soft));
        // The text is a function, so it follows _slots and the maximum only when Refresh asks the
        // counter to refresh.
        _counter = Add(new UiText(
            44 + label.Layout.Width, top + 35, new TextSource(() => string.Create(CultureInfo.InvariantCulture, $"{_slots.Length}/{SaveData.UserKifuMax}")), 32,
            font: Font.SerifBold));
        _extend = Add(new UiButton(468, top, 220, 72, Localization.Label("records.extend"), icon: Icon.Plus, size: 24));
        _list = Add(new UiList(0, top + 80, App.CanvasWidth, Bottom - top - 80));
        _none = Add(NoRecords(top + 88));
        _replay = Add(new UiButton(32, 1152, 656, 92, Localization.Label("records.replay"), ButtonKind.Primary, Icon.Play, 30) { Clicked = Replay });
        _detail = Add(new KifuLocalDetailDialog(Add(new SenkeiBoardDialog()).Open));
        _rename = Add(new RenameDialog(RenameChosen));
        _export = Add(new ExportDialog());
        _delete = Add(new MessageDialog(
            Localization.Label("records.delete.title"), Localization.Label("records.delete.text"),
            new(Localization.Label("common.cancel")), new(Localization.Label("records.delete.yes"), ButtonKind.Danger, DeleteChosen)));
        _extend.Clicked = Add(new ExtensionDialog { Bought = Refresh }).Open;
        // The choice must be set before Refresh, which loads its record and sizes its row, and
        // centring needs the rows that Refresh makes.
        _chosen = chosen;
        Refresh();
        _list.CentreRow(Array.IndexOf(_slots, _chosen));
    }

    private static NoticeCard NoRecords(float y) => new(
        Localization.Label("records.none"), Localization.Label("records.none.text"),
        new UiButton(Localization.Label("records.none.play"), ButtonKind.Primary, Icon.Play) { Clicked = KifuPlaySetUpManager.ToNormal })
    {
        Y = y,
    };

    /// <summary>
    /// The order matters: Row and the height function read _slots, _chosen and _record, so these
    /// are set before the list is shown.
    /// </summary>
    private void Refresh()
    {
        _slots = [.. FilledSlots];
        _record = KifuLoad(_chosen);
        // The scroll position is kept across the rebuild, so that a rename or a new choice doesn't
        // throw the player to another place.
        float offset = _list.Offset;
        // The chosen row takes 190 + 10 = 200 and another 106; the last one gets 10 more, so 210
        // or 116.
        _list.Show(_slots.Length, index => (_slots[index] == _chosen ? KifuItem.TallHeight : KifuItem.ShortHeight) + Gap + (index == _slots.Length - 1 ? Gap : 0), Row);
        _list.Offset = offset;
        _counter.Refresh();
        _extend.Enabled = CanExtend;
        _none.Active = _slots.Length == 0;
        _list.Active = _replay.Active = _slots.Length > 0;
        _replay.Enabled = _record is not null;
    }

    /// <summary>
    /// Builds a row of one card, and for the chosen slot four tools on it. The card must stay the
    /// first child, because Choose focuses Children[0].
    /// </summary>
    private Node Row(int index)
    {
        int slot = _slots[index];
        // The chosen row uses the record that Refresh has loaded; the others take theirs from
        // KifuListed.
        var record = slot == _chosen ? _record : KifuListed(slot);
        // The list cuts off at its edge, so the row keeps room for its shadow and its focus ring.
        var row = new Node(32, 0, 656, (slot == _chosen ? KifuItem.TallHeight : KifuItem.ShortHeight) + 8);
        var item = row.Add(new KifuItem(slot, record, slot == _chosen) { Y = 8, Clicked = () => Choose(index) });
        if (slot != _chosen) return row;
        UiButton.ShareSize(
            Tool(0, "records.detail", Icon.List, () => _detail.Open(slot)),
            Tool(1, "records.rename", Icon.Pen, () => _rename.Open(record!.title ?? "")),
            Tool(2, "records.export", Icon.Share, () => _export.Open(KifuExport.OfLocal(record!))),
            Tool(3, "records.delete", Icon.Trash, _delete.Open));
        return row;

        // Four tools fill the card's width: they start at 14, 173.3, 332.6 and 491.9, and the last
        // ends near 642, which leaves 14 at the right as well. Without a readable record only
        // deletion is enabled; the other uses rely on that or on the slot alone.
        UiButton Tool(int place, string text, Icon icon, Action use) => item.Add(
            new UiButton(14 + place * 159.3f, 100, 150, 76, Localization.Label(text), icon: icon, size: 21)
            {
                Clicked = use,
                Enabled = record is not null || icon == Icon.Trash,
            });
    }

    private void Choose(int index)
    {
        if (_slots[index] == _chosen) return;
        // Read before Refresh, which replaces the row that was pressed; the focus then goes to the
        // new card in the same visible or hidden manner.
        bool byKeys = App.Current.Input.FocusVisible;
        _chosen = _slots[index];
        Refresh();
        if (_list.Row(index) is not { } row) return;
        _list.BringIntoView(row);
        App.Current.Input.SetFocus(row.Children[0], byKeys);
    }

    private void Replay() => KifuPlaySetUpManager.KifuPlayGo(_chosen);

    private void RenameChosen(string title)
    {
        Rename(_chosen, title);
        Refresh();
    }

    private void DeleteChosen()
    {
        Delete(_chosen);
        // Another record has moved into the slot; nobody has chosen that one.
        _chosen = 0;
        Refresh();
    }
}
