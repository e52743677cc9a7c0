using Shogi.Game.Avatars;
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

    public static DialogOpenClose DialogOf(GachaResult exchanged)
    {
        var part = exchanged.Part;
        if (exchanged.IsNew && AvatarChangeDialog.CanPutOn(part)) return new AvatarChangeDialog().Initialize(part);
        return new PrizeDialog(Localization.Label("gacha.bonus"), [exchanged.IsNew ? new Prize(part) : new Prize(ItemType.Zevovu, exchanged.Zevovu)],
            exchanged.IsNew && part.Category == AvatarCategory.Effect ? Localization.Label("gacha.bonus.effect") : null);
    }

    public void Call(Action<GachaController> call) => Call(call, static () => MessageDialog.NoticeOf("gacha.failed").OpenOnce());

    /// <summary>Asks first what became of an earlier call. If it has come to something, that is shown; else the player gets what was asked for now.</summary>
    public void AfterOpenCall(Action next)
    {
        if (GachaController.HasOpenCall) Call(static controller => controller.Resume(), next);
        else next();
    }

    private void Call(Action<GachaController> call, Action onVoid)
    {
        LoadingOverlay.Instance.Active = true;
        call(new GachaController((outcome, results) => Show(outcome, results, onVoid)));
    }

    private void Show(Outcome outcome, IReadOnlyList<GachaResult> results, Action onVoid)
    {
        LoadingOverlay.Instance.Active = false;
        if (!screen.Alive) return;
        Ended?.Invoke(outcome);
        switch (outcome)
        {
            case Outcome.Void: onVoid(); break;
            case Outcome.Drawn: drawn(results); break;
            case Outcome.Exchanged:
                if (results[0].IsNew) SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
                DialogOf(results[0]).OpenOnce();
                break;
            case Outcome.EventEnded: MessageDialog.NoticeOf("gacha.ended").OpenOnce(); break;
            case Outcome.UsedUp: UiToast.Fail("gacha.usedUp"); break;
            case Outcome.Failed when GachaController.HasOpenCall:
                MessageDialog.Notice(Localization.Label("gacha.waiting"), ServerAway.Explain(GachaController.IsOpenCallFree ? "gacha.waiting.free" : "gacha.waiting.text")).OpenOnce();
                break;
            default: MessageDialog.NoticeOf("gacha.failed").OpenOnce(); break;
        }
    }
}
