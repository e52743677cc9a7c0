/*
 * Asks whether to spend bonus points on one part, and leaves the spending to the action it is
 * handed.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>The question before bonus points are spent: the part worn, and its card, which shows what the player would get.</summary>
internal sealed class ExchangeRevolutionDialog : ColumnDialog
{
    /// <summary>
    /// Kept because its animation starts only in Open, after the constructor.
    /// </summary>
    private readonly GachaItemIcon _icon;

    /// <summary>
    /// The confirming button runs exchange without closing the dialog. SelectRevolutionBonusDialog
    /// closes it when the outcome is neither Failed nor Void.
    /// </summary>
    public ExchangeRevolutionDialog(GachaResult result, int price, Action exchange) : base(result.Part.GetNameInOneLine(), 640)
    {
        var both = Body.Put(new Node(0, 0, 576, 276));
        Outfit.Of(result.Part).ShowOn(both.Add(new FigureOnDisc(156, 138, 128, .9f)));
        _icon = both.Add(new GachaItemIcon(440, 138, result, 1));
        Body.Paragraph(Localization.GetText(result.IsNew ? "gacha.bonus.ask" : "gacha.bonus.ask.owned", price, result.Zevovu));
        Body.Buttons(
            new UiButton(Localization.Label("common.cancel")) { Clicked = Close },
            new UiButton(Localization.Label("gacha.bonus.yes"), ButtonKind.Primary) { Clicked = exchange });
    }

    public override void Open()
    {
        base.Open();
        _icon.StartZevovuAnimation(after: .5);
    }
}
