/*
 * Offers every frame in the master list and puts the chosen one to use. Open rebuilds the tiles
 * each time, so that ownership is current, and starts with no choice. A tap runs SelectCard, which
 * holds the id; ChangeCard then hands it on, updates the card that the dialog was made for and
 * closes.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Ui;

namespace Shogi.Game.Shop;

/// <summary>Lets the player choose another frame for a card.</summary>
public sealed class BattleCardChangeDialog : ColumnDialog
{
    private readonly CardFrame _cardFrame;
    private readonly FrameGrid _grid;
    private readonly UiButton _change;
    private BattleCardNode[] _cardLists = [];
    /// <summary>
    /// -1 stands for no choice, and SelectCard disables the change button for it.
    /// </summary>
    private int _selectedCardId = -1;

    public BattleCardChangeDialog(CardFrame cardFrame) : base(Localization.Label("frames.title"))
    {
        _cardFrame = cardFrame;
        Body.Y -= 16;
        _grid = Body.Put(new FrameGrid(Sheet.Width));
        _change = new UiButton(Localization.Label("frames.change"), ButtonKind.Primary, height: 92) { Clicked = ChangeCard };
        Body.Put(new UiAcross(new UiButton(0, 0, 224, 92, Localization.Label("common.close")) { Clicked = Close }, _change), gap: 12);
    }

    public override void Open()
    {
        var owned = BattleCardMaster.Owned;
        _cardLists = [.. BattleCardMaster.CardMasterDataList.Select(frame => new BattleCardNode(frame, owned.Contains(frame.Id)) { Clicked = () => SelectCard(frame.Id) })];
        _grid.Show(_cardLists);
        SelectCard(-1);
        base.Open();
    }

    public void SelectCard(int id)
    {
        _selectedCardId = id;
        _change.Enabled = id != -1;
        foreach (var tile in _cardLists) tile.Chosen = tile.DataId == id;
    }

    public void ChangeCard()
    {
        if (_selectedCardId == -1) return;
        // This stores the id and updates the server; the card on screen is a separate object and
        // has to be told by itself.
        BattleCardFrameGetDialog.ChangeCard(_selectedCardId);
        _cardFrame.SetFrame(_selectedCardId);
        Close();
    }
}
