/*
 * Builds a card of the size the banner slot uses, with a one-line text above and a wrapping text
 * below. It starts inactive, so it stays out of sight until its owner switches Active on.
 */
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Stands where the events would be while the joined server doesn't answer.</summary>
internal sealed class AwayBanner : UiCard
{
    private const float Left = 20;

    public AwayBanner() : base(0, 0, BannerSlideController.BannerWidth, BannerSlideController.BannerHeight)
    {
        Active = false;
        Add(new UiText(Left, 32, ServerAway.Which, 22, Tone.Text, font: Font.SansBold, max: Width - 2 * Left) { Fit = TextFit.OneLine });
        Add(new UiText(Left, 82, ServerAway.WayOut, 20, Tone.Mid, max: Width - 2 * Left) { Fit = TextFit.Wrap, LineHeight = 27 });
    }
}
