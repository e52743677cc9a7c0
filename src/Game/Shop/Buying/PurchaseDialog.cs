using Shogi.Game.Art;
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
        Sheet.Add(new Picture(32, 398, 576, 126, DrawBill));
        _buy = Sheet.Add(new UiButton(32, 536, 576, 92, "", ButtonKind.Primary, size: 28));
        Sheet.Add(new UiButton(32, 640, 576, 72, Localization.Label(refuseKey), ButtonKind.Quiet, size: 24)
        {
            Clicked = () =>
            {
                Close();
                Refused?.Invoke();
            },
        });
    }

    public Action? Refused { get; init; }

    public void Open(string title, Offer offer, Outfit outfit, Action buy)
    {
        (_offer, TitleText!.Text) = (offer, title);
        outfit.ShowOn(_figure);
        ShowTiles();
        (_buy.Enabled, _buy.Text) = (offer.IsCovered, Localization.Label(offer.IsCovered ? _buyKey : "refused.short"));
        _buy.Clicked = () =>
        {
            Close();
            buy();
        };
        Open();
    }

    private void ShowTiles()
    {
        _tiles.DestroyChildren();
        int count = _offer.Parts.Count;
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
        const float total = 40, held = 106, first = 320, second = 480;
        float koban = _offer.Tickets is null ? second : first;
        canvas.FillRound(SKRect.Create(box.Width, 2 * total), 12, Palette.GoldTint);
        canvas.Write(Localization.GetText("shop.total"), 28, total, 24, Palette.GoldDeep, font: Font.SerifBold);
        canvas.Write(Localization.GetText("shop.held"), 28, held, 20, Palette.InkSoft);
        canvas.Price(ItemType.Diamond, _offer.Diamonds, koban, total, 32, _offer.IsCovered ? Palette.Ink : Palette.Shu);
        canvas.Price(ItemType.Diamond, Balances.Of(ItemType.Diamond), koban, held, 20, Palette.InkSoft);
        if (_offer.Discount > 0) SetCard.DrawDiscount(canvas, _offer.Discount, first + 20, total);
        if (_offer.Tickets is not { } tickets) return;
        canvas.Price(ItemType.AvatarTicket, tickets, second, total, 32, Palette.Ink);
        canvas.Price(ItemType.AvatarTicket, Balances.Of(ItemType.AvatarTicket), second, held, 20, Palette.InkSoft);
    }
}
