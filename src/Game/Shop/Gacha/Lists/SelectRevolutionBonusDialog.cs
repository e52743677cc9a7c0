/*
 * Lets the player trade bonus points for one prize. A row's button opens the question, and
 * confirming it sends the exchange through the counter. The counter's Ended event then comes back
 * to Follow, which decides whether the question and this sheet close.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>The gold and rainbow prizes, of which bonus points buy any one.</summary>
internal sealed class SelectRevolutionBonusDialog : ListSheet
{
    private readonly GachaOffer _gacha;
    private readonly GachaCounter _counter;
    private DialogOpenClose? _question;

    public SelectRevolutionBonusDialog(GachaOffer gacha, GachaCounter counter) : base(Localization.Label("gacha.bonus"), 142, ButtonKind.Normal)
    {
        (_gacha, _counter) = (gacha, counter);
        Sheet.Add(new UiText(328, 112, Localization.GetText("gacha.bonus.text", Price, SaveData.RevolutionBonus), 22, Tone.Soft, TextAlign.Centre, max: Inside));
        // Relies on rarity numbers that rise with the class: with a gold_rarity of 2, prizes of
        // rarity 2 and 3 stay and 1 is left out.
        var choices = gacha.Prizes.Where(entry => entry.Prize.rarity >= gacha.Row.gold_rarity).ToList();
        List.Show(choices.Count, PartRow.Step, i => Row(choices[i].Prize, choices[i].Part));
        // The counter is handed in and may outlive this sheet, so the handler comes off again on
        // closing.
        counter.Ended += Follow;
        Closed += () => counter.Ended -= Follow;
    }

    private int Price => _gacha.Row.exchange_revolution;

    private PartRow Row(GachaProvisionPercentDto prize, AvatarMaster part)
    {
        var row = new PartRow(part, part.IsOwned ? Localization.GetText("gacha.bonus.owned") : "", _gacha.Row.ClassOf(prize.rarity));
        row.Add(new UiButton(Inside - 152, 6, 148, 72, Localization.Label("gacha.bonus.choose"), part.IsOwned ? ButtonKind.Normal : ButtonKind.Reward, size: 24)
        {
            Name = $"choose{part.id}",
            Enabled = SaveData.RevolutionBonus >= Price,
            Clicked = () =>
            {
                // An earlier call that is still open is resumed first, and then the exchange goes
                // out only if that one ends in Void.
                _question = new ExchangeRevolutionDialog(_gacha.ResultOf(prize, part), Price, () =>
                    _counter.AfterOpenCall(() => _counter.Call(controller => controller.Exchange(_gacha.Row, prize))));
                _question.OpenOnce();
            },
        });
        return row;
    }

    /// <summary>After a failure both stay for another try, which may be under way already.</summary>
    private void Follow(GachaController.Outcome outcome)
    {
        // Void has to keep both open: when a resumed call ends so, Ended fires just before the
        // counter sends the exchange asked for here.
        if (outcome is GachaController.Outcome.Failed or GachaController.Outcome.Void) return;
        if (_question is { Alive: true }) _question.Close();
        Close();
    }
}
