using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>What the buttons of the gacha's page do.</summary>
internal sealed class GachaShopViewManager : Component
{
    private readonly GachaCounter _counter;

    /// <param name="shop">All that a performance covers.</param>
    public GachaShopViewManager(GachaOffer gacha, Node shop)
    {
        Gacha = gacha;
        _counter = new GachaCounter(shop, results => new GachaPerformance(results, gacha.Row.promote_effect_percent, shop).OpenOnce());
        _counter.Ended += _ => Changed?.Invoke();
        SaveData.HasCheckedGacha = true;
    }

    public enum Offering { FreeDraw, PaidDraws, Exchange }

    /// <summary>Counts, points or parts may be others.</summary>
    public event Action? Changed;

    public GachaOffer Gacha { get; }

    public int PointsMissing => Gacha.Row.exchange_revolution - SaveData.RevolutionBonus;

    public Offering Offers => SaveData.HasPlayedFreeGacha == 0 ? Offering.FreeDraw : PointsMissing > 0 ? Offering.PaidDraws : Offering.Exchange;

    public int VideosLeft => Math.Max(0, Gacha.Row.video_gacha_count - SaveData.DrawFreeGachaCount);

    public string VideosLeftText => Localization.GetText("900", VideosLeft, Gacha.Row.video_gacha_count);

    public void FreeGachaButton() => _counter.AfterOpenCall(() => Draw(1, DrawGachaType.FirstFree));

    public void ConfirmDialogButton(int count) => _counter.AfterOpenCall(() =>
    {
        if (!Gacha.IsHeld && !GachaController.Covers(GachaController.CalculateGachaCost(Gacha.Row, count))) MessageDialog.NoticeOf("gacha.ended").OpenOnce();
        else new GachaConfirmDialog(Gacha.Row, count, () => Draw(count, DrawGachaType.UseCurrency)).OpenOnce();
    });

    public void FreeVideoGachaButton() => _counter.AfterOpenCall(() => new GachaConfirmDialog(VideosLeftText, () =>
    {
        // The operator may have added a part while the game ran, and a draw that brings what isn't known is lost.
        MasterDataController.Load();
        AdReward.Instance.RewardStart(() =>
        {
            Draw(1, DrawGachaType.FreeVideo);
            GameHistory.InsertVideo(GameHistory.VideoType.FreeGacha);
        });
    }).OpenOnce());

    public void RevolutionButton() => _counter.AfterOpenCall(() => new SelectRevolutionBonusDialog(Gacha, _counter).OpenOnce());

    public void DebugFreeGacha()
    {
        SaveData.HasPlayedFreeGacha = 0;
        Changed?.Invoke();
    }

    // A reply to an earlier screen may have been booked since the page was built.
    protected override void Start() => _counter.AfterOpenCall(() => Changed?.Invoke());

    private void Draw(int count, DrawGachaType type) => _counter.Call(controller => controller.DrawGacha(Gacha.Row, count, type));
}
