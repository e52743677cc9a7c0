using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using Outcome = Shogi.Game.Shop.GachaController.Outcome;

namespace Shogi.Game.Shop;

/// <summary>Makes a screen's calls to the gacha: covers the screen while it waits, and says what came of it.</summary>
/// <param name="drawn">Shows a draw.</param>
internal sealed class GachaCounter(Node screen, Action<IReadOnlyList<GachaResult>> drawn)
{
    /// <summary>A call has ended, however, and the screen is still there.</summary>
    public event Action<Outcome>? Ended;

    public static DialogOpenClose DialogOf(GachaResult exchanged) => exchanged.IsNew && AvatarChangeDialog.CanPutOn(exchanged.Part)
        ? new AvatarChangeDialog().Initialize(exchanged.Part)
        : exchanged.IsNew ? new PrizeDialog(Localization.Label("gacha.bonus"), [new Prize(exchanged.Part)], Localization.Label("gacha.bonus.effect"))
        : new PrizeDialog(Localization.Label("gacha.bonus"), [new Prize(ItemType.Zevovu, exchanged.Zevovu)]);

    public void Call(Action<GachaController> call)
    {
        LoadingOverlay.Instance.Active = true;
        call(new GachaController(Show));
    }

    /// <summary>Fetches what an earlier call still owes. False when there is none, and something new can be asked for.</summary>
    public bool Resume()
    {
        if (!GachaController.HasOpenCall) return false;
        Call(static controller => controller.Resume());
        return true;
    }

    private void Show(Outcome outcome, IReadOnlyList<GachaResult> results)
    {
        LoadingOverlay.Instance.Active = false;
        if (!screen.Alive) return;
        Ended?.Invoke(outcome);
        switch (outcome)
        {
            case Outcome.Drawn: drawn(results); break;
            case Outcome.Exchanged:
                if (results[0].IsNew) SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
                DialogOf(results[0]).OpenOnce();
                break;
            case Outcome.EventEnded: MessageDialog.NoticeOf("gacha.ended").OpenOnce(); break;
            case Outcome.UsedUp: UiToast.Fail("gacha.usedUp"); break;
            case Outcome.Failed when GachaController.HasOpenCall:
                MessageDialog.Notice(Localization.Label("gacha.waiting"), ServerAway.Explain("gacha.waiting.text")).OpenOnce();
                break;
            default: MessageDialog.NoticeOf("gacha.failed").OpenOnce(); break;
        }
    }
}
