/*
 * Asks for confirmation before a purchase. The constructor lays out the fixed controls without an
 * offer; Open then stores one, dresses the figure, rebuilds the tiles, words the buy button and
 * shows the dialog. Tiles and bill both read the stored offer, so it has to be set before anything
 * else.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The question before parts are bought: how they look worn, what they are, what they cost and what the player has.</summary>
internal sealed class PurchaseDialog : UiDialog
{
    private const float Side = 264;

    private readonly string _buyKey;
    private readonly FigureOnDisc _figure;
    private readonly Node _tiles;
    private readonly UiButton _buy;
    private Offer _offer = new([], 0, null);

    public PurchaseDialog(string buyKey, string refuseKey) : base(40, 270, 640, 740, "")
    {
        _buyKey = buyKey;
        _figure = Sheet.Add(new FigureOnDisc(176, 240, 128, .9f));
        _tiles = Sheet.Add(new Node(344, 108, Side, Side));
        Sheet.Add(new Picture(32, 398, 576, Bill.Height, DrawBill));
        _buy = Sheet.Add(new UiButton(32, 536, 576, 92, "", ButtonKind.Primary, size: 28));
        Sheet.Add(new UiButton(32, 640, 576, 72, Localization.Label(refuseKey), ButtonKind.Quiet, size: 24) { Clicked = CloseAnd(() => Refused?.Invoke()) });
    }

    public Action? Refused { get; init; }

    public void Open(string title, Offer offer, Outfit outfit, Action buy)
    {
        (_offer, TitleText!.Text) = (offer, title);
        outfit.ShowOn(_figure);
        ShowTiles();
        (_buy.Enabled, _buy.Text) = (offer.IsCovered, Localization.Label(offer.IsCovered ? _buyKey : "refused.short"));
        // Clicked is assigned, not added to, so the purchase of an earlier offer can't run again.
        _buy.Clicked = CloseAnd(buy);
        Open();
    }

    private void ShowTiles()
    {
        // The dialog is reused, so the tiles of the previous offer have to go first.
        _tiles.DestroyChildren();
        int count = _offer.Parts.Count;
        // Six parts take three columns: the step is (264 - 84) / 2 = 90 and the height 1 * 90 + 84
        // = 174, so top is 45. Nine fill the square exactly; a tenth would start a row below it.
        var (columns, size) = count switch { 1 => (1, 200f), <= 4 => (2, 128f), _ => (3, 84f) };
        float step = columns == 1 ? size : (Side - size) / (columns - 1), height = (count - 1) / columns * step + size;
        float left = columns == 1 ? (Side - size) / 2 : 0, top = (Side - height) / 2;
        foreach (var (i, part) in _offer.Parts.Index())
        {
            _tiles.Add(new AvatarCatalogItem(left + i % columns * step, top + i / columns * step, size, size) { Flat = true })
                .Initialize(part, shop: true, buttonOff: true, soldFlg: part.MayBeWorn, sample: true);
        }
    }

    private void DrawBill(SKCanvas canvas, SKRect box)
    {
        if (_offer.Tickets is { } tickets) Bill.Draw(canvas, box.Width, (ItemType.Diamond, _offer.Diamonds), (ItemType.AvatarTicket, tickets));
        else Bill.Draw(canvas, box.Width, (ItemType.Diamond, _offer.Diamonds));
        if (_offer.Discount > 0) SetCard.DrawDiscount(canvas, _offer.Discount, 340, Bill.TotalLine);
    }
}
