using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>The gacha on the title: its beginning and its end, and what it has to tell. Its dialogs wait until no other is open.</summary>
public sealed class GachaEventManager : Component
{
    private readonly Queue<Func<DialogOpenClose?>> _dialogs = [];
    private bool _hasTurn;

    /// <summary>The gacha that can be drawn, as the last visit of the title has learned.</summary>
    public static GachaOffer? Held { get; private set; }

    /// <summary>It runs, and the player hasn't looked at it yet.</summary>
    public static bool IsNew => Held is not null && !SaveData.HasCheckedGacha;

    /// <summary>The banner or the mark is another.</summary>
    public event Action? Changed;

    /// <summary>Until the gacha ends, from the time of the fetch.</summary>
    public TimeSpan Rest { get; private set; }

    /// <summary>The title's other dialogs have had their turn. It keeps its own from now on, since a lost draw may arrive at any time.</summary>
    public void TakeTurn(Action next)
    {
        _hasTurn = true;
        next();
    }

    public void Clear()
    {
        if (Held is null) return;
        Held = null;
        Changed?.Invoke();
    }

    public void Initialize(GachaEventJson gacha, MstGachaEventDto row, DateTime serverTime)
    {
        (Held, Rest) = (new GachaOffer(gacha, row), row.gacha_end_datetime - serverTime);
        var last = DateTimeConverter.StringToDateTime(SaveData.LastLoginDateTimeInGachaEvent);
        if (last != default && last <= row.start_datetime)
        {
            (SaveData.HasCheckedGacha, SaveData.GachaHistory) = (false, "");
            TurnTicketsIntoZevovu();
        }
        GachaController.NoteVisit(serverTime);
        SaveData.RevolutionBonus = gacha.revolution_bonus;
        _dialogs.Enqueue(Tutorial);
        Changed?.Invoke();
    }

    public void EndGachaEvent(GachaEventJson gacha, MstGachaEventDto row)
    {
        TurnTicketsIntoZevovu();
        SaveData.RevolutionBonus = gacha.revolution_bonus;
        _dialogs.Enqueue(() => SaveData.RevolutionBonus < row.exchange_revolution
            ? null
            : new SelectRevolutionBonusDialog(new GachaOffer(gacha, row), new GachaCounter(Node, _ => _dialogs.Enqueue(KeptResult))));
    }

    protected override void Start()
    {
        _dialogs.Enqueue(KeptResult);
        new GachaController((outcome, results) =>
        {
            if (outcome == GachaController.Outcome.Drawn) _dialogs.Enqueue(KeptResult);
            if (outcome == GachaController.Outcome.Exchanged) _dialogs.Enqueue(() => GachaCounter.DialogOf(results[0]));
        }).Resume();
    }

    protected override void Step()
    {
        if (_dialogs.Count > 0 && !DialogOpenClose.IsAnyOpen && _hasTurn) _dialogs.Dequeue()()?.OpenOnce();
    }

    private static DialogOpenClose? KeptResult()
    {
        if (GachaController.KeptResult is not { Count: > 0 } kept) return null;
        GachaController.ResetSaveData();
        return new GachaResultDialog(kept);
    }

    private static DialogOpenClose? Tutorial()
    {
        if (SaveData.TotalLogin <= ServerSave.DisplayGachaTutorialDayFromFirstLogin || SaveData.HasDisplayedGachaTutorial != 0 || SaveData.HasPlayedFreeGacha != 0) return null;
        SaveData.HasDisplayedGachaTutorial = 1;
        SaveData.Store.FlushSoon();
        var dialog = new ColumnDialog(Localization.Label("gacha.tutorial"));
        dialog.Body.Put(GachaArt.BoxOnDisc());
        dialog.Body.Paragraph(Localization.Label("gacha.tutorial.text"));
        dialog.Body.Buttons(
            new UiButton(Localization.Label("shop.wear.no")) { Clicked = dialog.Close },
            new UiButton(Localization.Label("gacha.toGacha"), ButtonKind.Primary) { Clicked = static () => SceneChanger.SceneChangeStart(Scene.AvatarShop) });
        return dialog;
    }

    private void TurnTicketsIntoZevovu()
    {
        int count = SaveData.GachaTicket;
        if (count <= 0) return;
        Balances.Spend(ItemType.GachaTicket, count, default, () =>
        {
            Balances.Grant(ItemType.Zevovu, count, new Reason((int)GameHistory.ZevovuGetType.TransiteGachaTicket));
            return true;
        });
        _dialogs.Enqueue(() => new PrizeDialog(Localization.Label("gacha.tickets"), [new Prize(ItemType.Zevovu, count)]));
    }
}
