/*
 * Frames a ZevovuShopManager and a close button, and passes itself as the screen on which the
 * purchase question opens.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Economy;

/// <summary>The packs of Zevovu over any screen.</summary>
public sealed class ZevovuShopDialog : UiDialog
{
    public ZevovuShopDialog() : base(32, 112, 656, 1056, Localization.Label("zevovu.shop"))
    {
        Shop = Sheet.Add(new ZevovuShopManager(32, 96, this));
        Sheet.Add(new UiButton(32, 932, 592, 92, Localization.Label("common.close")) { Clicked = Close });
        Closed += () =>
        {
            // The question is closed along with its dialog.
            if (Alive) Shop.Cancel();
        };
    }

    public ZevovuShopManager Shop { get; }
}
