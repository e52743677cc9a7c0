using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Asks before an item is spent. Who has none is shown the shop, and comes back here with the purchase.</summary>
internal sealed class ZevovuUseDialog : ColumnDialog
{
    private readonly OnlineGameController _game;
    private readonly ZevovuShopDialog _shop;
    private readonly UiButton _use;

    public ZevovuUseDialog(OnlineGameController game) : base(Localization.Label("zevovu.use"))
    {
        _game = game;
        var row = Body.Put(new Picture(0, 0, 0, 116, static (canvas, _) =>
        {
            canvas.FillCircle(66, 58, 56, Palette.FujiTint);
            canvas.Owl(66, 58, 76);
        })
        { KeepPicture = true });
        row.Add(new UiText(0, 0, Localization.Label("zevovu.use.text"), 24, Tone.Mid) { Fit = TextFit.Wrap, LineHeight = 36 }).SetBox(146, 0, Body.Width - 146, 116);
        _use = new UiButton(TextSource.Empty, ButtonKind.Primary) { Name = "zevovu.confirm", Clicked = ZevovuUseButton };
        Body.Buttons(new UiButton(Localization.Label("board.promote.cancel")) { Clicked = Close }, _use);
        _shop = Add(new ZevovuShopDialog());
        _shop.Shop.Bought += _shop.Close;
        Run(Watch());
    }

    private static bool HasOne => Balances.Covers(ItemType.Zevovu, 1);

    public override void Open()
    {
        if (_game.Zevovu.Ask()) base.Open();
    }

    private void ZevovuUseButton()
    {
        if (!HasOne) _shop.Open();
        else if (_game.Zevovu.Use()) Close();
    }

    /// <summary>The clock runs on behind the dialog. When it is too late for help, the board comes back for the last seconds.</summary>
    private IEnumerator Watch()
    {
        for (bool? had = null; ;)
        {
            yield return Wait.Until(() => IsOpen);
            if (had != HasOne) _use.Text = Localization.Label((had = HasOne) == true ? "zevovu.use.yes" : "zevovu.use.buy");
            if (_game.Zevovu.CanUse) continue;
            if (_game.IsMyTurn) _game.Zevovu.Ask();
            _shop.Close();
            Close();
        }
    }
}
