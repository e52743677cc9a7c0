/*
 * Lays out the gacha's page once and afterwards only switches what is shown. The constructor
 * attaches the manager, builds the title, the pick-up pages and the buttons, and hands the draw
 * buttons' clicks to the manager. Reload then reads the manager's state, first from the
 * constructor and later whenever Changed is raised. The free draw, the paid draws and the exchange
 * share one place on the page, and Offers decides which of them is active.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;
using static Shogi.Game.Shop.GachaShopViewManager;

namespace Shogi.Game.Shop;

/// <summary>The shop's other page: the gacha's picture, what is to be won and the ways to draw.</summary>
internal sealed class GachaPage : Node
{
    private readonly GachaShopViewManager _manager;
    private readonly UiButton _free, _one, _ten, _exchange, _video, _history, _rates;
    private readonly UiText _points;

    public GachaPage(GachaShopViewManager manager, Action toShop) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _manager = Attach(manager);
        var (gacha, row) = (manager.Gacha, manager.Gacha.Row);
        // This only picks the coin on the buttons' faces; the confirming dialog works out the cost
        // for itself. A draw type other than tickets shows diamonds.
        var coin = row.draw_type == GachaCost.ByGachaTickets ? ItemType.GachaTicket : ItemType.Diamond;
        Add(new GachaTitle(32, 212, gacha));
        Add(new UiSection(32, 510, Localization.Label("gacha.pickUp")));
        // A page needs four parts, as PickUpPage reads parts[0] to parts[3], so an incomplete last
        // group is dropped: 10 pick-ups give two pages and the last two aren't shown.
        Add(new PageController(32, 536, 656, 266)).SetPageObject([.. gacha.PickUps.Chunk(4).Where(static parts => parts.Length == 4).Select(PickUpPage)]);
        _points = Add(new UiText(360, 874, TextSource.Empty, 23, Ground.IsDark ? Palette.GoldOnDark : Palette.GoldDeep, TextAlign.Centre, Font.SansBold, 656));
        _free = Add(new UiButton(32, 902, 656, 124, Localization.Label("gacha.free"), ButtonKind.Primary, Icon.Gift, 34) { Clicked = manager.FreeGachaButton });
        _one = Add(new DrawButton(32, 256, "gacha.one", ButtonKind.Normal, 27, coin, row.one_draw_price) { Clicked = () => manager.ConfirmDialogButton(1) });
        _ten = Add(new DrawButton(304, 384, "gacha.ten", ButtonKind.Primary, 32, coin, row.ten_draw_price) { Clicked = () => manager.ConfirmDialogButton(10) });
        _exchange = Add(new UiButton(32, 902, 656, 124, Localization.Label("gacha.bonus"), ButtonKind.Primary, Icon.Star, 34) { Clicked = manager.RevolutionButton });
        _video = Add(new VideoButton(manager) { Clicked = manager.FreeVideoGachaButton });
        _history = new UiButton(Localization.Label("gacha.history"), ButtonKind.Normal, Icon.Clock, 24, 88) { Clicked = () => new GachaHistoryDialog(gacha).OpenOnce() };
        _rates = new UiButton(Localization.Label("gacha.rates"), ButtonKind.Normal, Icon.List, 24, 88) { Clicked = () => new ProvisionProbabilityDialog(gacha).OpenOnce() };
        Add(new UiAcross(_history, _rates, new UiButton(Localization.Label("gacha.toShop"), ButtonKind.Normal, Icon.Cart, 24, 88) { Clicked = toShop })).SetBox(32, 1154, 656, 88);
        // Reload touches the buttons and the points line, so it may run only once they all exist.
        // The direct call sets the first state without waiting for a change.
        manager.Changed += Reload;
        Reload();
    }

    public GachaShopViewManager Manager => _manager;

    /// <summary>
    /// The first part is shown large with its name, the other three small. An entry may be null;
    /// the name is then left empty.
    /// </summary>
    private static UiCard PickUpPage(AvatarMaster?[] parts)
    {
        var card = new UiCard(0, 0, 656, 266);
        card.Add(new Picture(20, 17, 232, 232, static (canvas, box) => canvas.GoldDisc(box.MidX, box.MidY, 116)));
        card.Add(new AvatarGachaItem(46, 40, 180, 180)).Initialize(parts[0]);
        card.Add(new UiText(453, 62, parts[0]?.GetNameInOneLine() ?? "", 28, Tone.Text, TextAlign.Centre, Font.SerifBold, 358) { Fit = TextFit.OneLine });
        // The tiles begin at 274, 396 and 518; the last ends at 632, which leaves 24 of the card's
        // 656.
        for (int i = 0; i < 3; i++)
        {
            var tile = card.Add(new Picture(274 + i * 122, 108, 114, 114, static (canvas, box) => canvas.FillRound(box, 12, Palette.Sunk)));
            tile.Add(new AvatarGachaItem(9, 9, 96, 96)).Initialize(parts[i + 1]);
        }
        return card;
    }

    private void Reload()
    {
        var offers = _manager.Offers;
        (_free.Active, _exchange.Active) = (offers == Offering.FreeDraw, offers == Offering.Exchange);
        _one.Active = _ten.Active = _points.Active = offers == Offering.PaidDraws;
        _history.Active = _rates.Active = offers != Offering.FreeDraw;
        _points.Text = Localization.GetText("1222", _manager.PointsMissing);
        // The clip's button stays on the page in every state and is only disabled when no clip is
        // left.
        _video.Enabled = _manager.VideosLeft > 0;
        // The count is read from the manager while the face is drawn and is not part of the
        // button's own text, so a new count needs a new drawing.
        _video.Invalidate();
    }

    private sealed class DrawButton(float x, float width, string key, ButtonKind kind, float size, ItemType coin, int price)
        : UiButton(x, 902, width, 124, Localization.Label(key), kind, size: size)
    {
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            canvas.Write(Text.ToString(), face.MidX, face.Top + 36, Size, colour, TextAlign.Centre, Font.SansBold, face.Width - 32);
            canvas.Price(coin, price, face.MidX, face.Top + 84, 26, colour);
        }
    }

    private sealed class VideoButton(GachaShopViewManager manager) : UiButton(32, 1042, 656, 88, Localization.Label("gacha.video"), ButtonKind.Reward)
    {
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            Icons.Draw(canvas, Icon.Video, 44, face.MidY, 34, colour, 2);
            canvas.Write(Text.ToString(), 76, face.MidY, Size, colour, font: Font.SansBold, max: 390);
            canvas.Write(manager.VideosLeftText, face.Right - 28, face.MidY, 22, colour, TextAlign.Right, Font.SansBold, 150);
        }
    }
}
