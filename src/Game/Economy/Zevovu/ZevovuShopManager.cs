/*
 * Lays out the packs under a header with the owl and the two balances, and asks before each
 * purchase. A click on a pack runs Buy, which stores it in _chosen, fills in the question and
 * opens it; ConfirmButton then buys whatever _chosen holds. The question is a child of the screen
 * that was passed in, not of this node.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>The six packs of Zevovu with the question before a purchase, to be laid into any dialog or screen.</summary>
public sealed class ZevovuShopManager : Node
{
    private readonly ColumnDialog _confirm = new(Localization.Label("zevovu.buy"));
    private readonly Picture _picture;
    private readonly UiParagraph _question;
    /// <summary>
    /// Starts with the first pack so that the picture has one to draw before any was clicked.
    /// </summary>
    private ZevovuPack _chosen = ZevovuPack.All[0];

    /// <param name="screen">Covers the whole canvas; the question opens on it.</param>
    public ZevovuShopManager(float x, float y, Node screen) : base(x, y, 592, 808)
    {
        Add(new Picture(0, 0, Width, 204, static (canvas, box) => canvas.FillRound(box, 16, Palette.FujiTint)));
        Add(new OwlFigure(108, 104, 156));
        Add(new UiParagraph(252, 23, 320, Localization.Label("zevovu.motto"), 26, 38, Palette.Fuji, font: Font.SerifBold));
        Add(new BalancePill(252, 126, 166, ItemType.Diamond));
        Add(new BalancePill(428, 126, 148, ItemType.Zevovu));
        // Three to a row: pack 4 gets x 1 * 202 and y 232 + 1 * 298 = 530.
        foreach (var pack in ZevovuPack.All) Add(new ZevovuShop(pack.Index % 3 * 202, 232 + pack.Index / 3 * 298, pack) { Clicked = () => Buy(pack) });

        screen.Add(_confirm);
        _picture = _confirm.Body.Put(new Picture(0, 0, 260, 170, (canvas, box) =>
        {
            canvas.Scale(1.4f, 1.4f, box.MidX, box.MidY);
            canvas.OwlPack(_chosen.Index, box.MidX, box.MidY + 4);
        })
        { KeepPicture = true });
        _question = _confirm.Body.Paragraph(TextSource.Empty);
        _confirm.Body.Buttons(
            new UiButton(Localization.Label("common.cancel")) { Clicked = _confirm.Close },
            new UiButton(Localization.Label("zevovu.buy.yes"), ButtonKind.Primary) { Clicked = ConfirmButton });
    }

    public event Action? Bought;

    /// <summary>Takes the question away, for a screen that has to go on.</summary>
    public void Cancel() => _confirm.Close();

    private void Buy(ZevovuPack pack)
    {
        _chosen = pack;
        _question.Text = Localization.GetText("zevovu.buy.text", pack.Price, pack.Count, Balances.Of(ItemType.Diamond));
        // The picture reads _chosen while it is drawn, so it has to be told that the pack is
        // another one.
        _picture.Invalidate();
        _confirm.Open();
    }

    private void ConfirmButton()
    {
        _confirm.Close();
        // The purchase tests the balance itself, so koban spent while the question was open are
        // noticed here. On false nothing was charged, and Bought isn't raised.
        if (!_chosen.Buy())
        {
            UiToast.Fail("zevovu.buy.short");
            return;
        }
        UiToast.Show(Localization.GetText("zevovu.bought", _chosen.Count));
        Raise(Bought);
    }
}
