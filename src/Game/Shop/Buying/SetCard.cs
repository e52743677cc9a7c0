/*
 * Shows the set that the AvatarSetDialog is on and follows it through two events. Changed runs
 * Show, which takes the current set and refreshes offer, figure, tiles, price and button; Faded
 * dims the page node and the avatar together. The card keeps no page number: its arrows and buy
 * button only call the dialog. DrawDiscount also serves the purchase dialog's bill.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The set whose turn it is: worn, part by part, and with its price.</summary>
internal sealed class SetCard : UiCard
{
    private const int Slots = 6;

    private readonly AvatarSetDialog _sets;
    private readonly FigureOnDisc _figure;
    private readonly UiText _name;
    private readonly AvatarCatalogItem[] _tiles;
    private readonly Picture _price;
    private readonly UiButton _buy;
    private Offer _offer = new([], 0, null);

    public SetCard(float x, float y, AvatarSetDialog sets) : base(x, y, 656, 372, 20)
    {
        _sets = sets;
        _figure = Add(new FigureOnDisc(164, 156, 120, .88f));
        var page = Add(new Node(0, 0, Width, Height));
        _name = page.Add(new UiText(308, 36, "", 28, font: Font.SerifBold, max: 326) { Fit = TextFit.OneLine });
        _tiles = [.. Enumerable.Range(0, Slots).Select(i => page.Add(new AvatarCatalogItem(308 + i % 3 * 102, 66 + i / 3 * 98, 94, 90) { Flat = true }))];
        _price = page.Add(new Picture(16, 304, 284, 52, DrawPrice));
        // The buy button and the arrows hang on the card itself and not on page, so they don't
        // fade with the set.
        _buy = Add(new UiButton(308, 274, 298, 78, "", ButtonKind.Primary) { Clicked = sets.BuyButton });
        Add(new Arrow(4, Icon.Back) { Name = "sets.previous", Clicked = sets.PreviousPage, Active = sets.HasPages });
        Add(new Arrow(Width - 4, Icon.Right) { Name = "sets.next", Clicked = sets.NextPage, Active = sets.HasPages });
        sets.Changed += Show;
        sets.Faded += alpha => page.Alpha = _figure.Avatar.Alpha = alpha;
    }

    public static void DrawDiscount(SKCanvas canvas, int percent, float x, float middle)
    {
        canvas.FillRound(SKRect.Create(x - 54, middle - 16, 108, 32), 16, Palette.Shu);
        canvas.Write($"{percent}% OFF", x, middle, 20, Palette.White, TextAlign.Centre, Font.SansBold, 100);
    }

    private void Show()
    {
        var set = _sets.Current;
        _offer = Offer.Of(set);
        Outfit.Of(set).ShowOn(_figure);
        _name.Text = set.GetName();
        // Zip ends with the shorter sequence, and a null entry hides its tile, so a gap leaves the
        // other parts in their slots.
        foreach (var (tile, part) in _tiles.Zip(set.avatarMasterList))
        {
            tile.Active = part is not null;
            if (part is not null) tile.Initialize(part, shop: true, buttonOff: true, soldFlg: part.MayBeWorn, sample: true);
        }
        // One part left to buy is enough for the button and the price; with none left the price
        // goes and the button says that the set is owned.
        _buy.Enabled = _price.Active = _offer.Parts.Any(static part => part.CanBeBought);
        _buy.Text = Localization.Label(_buy.Enabled ? "shop.set.buy" : "shop.set.owned");
        _price.Invalidate();
    }

    private void DrawPrice(SKCanvas canvas, SKRect box)
    {
        if (_offer.Discount > 0) DrawDiscount(canvas, _offer.Discount, 88, box.MidY);
        // The discount badge covers 34 to 142, so the price moves from 148 to 212 to stand clear
        // of it.
        canvas.Price(ItemType.Diamond, _offer.Diamonds, _offer.Discount > 0 ? 212 : 148, box.MidY, 34, Palette.Ink);
    }

    private sealed class Arrow : Button
    {
        private const float Radius = 26;

        private readonly Icon _icon;

        /// <summary>
        /// The first argument is the circle's centre: at 4 the button, 52 wide, starts at -22 and
        /// overhangs the card's left edge.
        /// </summary>
        public Arrow(float middle, Icon icon) : base(middle - Radius, 140, 2 * Radius, 2 * Radius) => (_icon, TouchMargin) = (icon, 10);

        public override bool Repeats => true;

        protected override float KeptMargin => 12;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.ShadowRound(Box, Radius, 2, 3.5f, .22);
            canvas.FillCircle(Radius, Radius, Radius, Pressed ? Palette.WashiDeep : Hovered ? Palette.White : Palette.Paper);
            canvas.StrokeCircle(Radius, Radius, Radius, Palette.Rgb(0xB7A78B), 1.5f);
            Icons.Draw(canvas, _icon, Radius, Radius, 26, Palette.Ai, 2.4f);
            if (FocusSeen) canvas.FocusRing(Box, Radius);
        }
    }
}
