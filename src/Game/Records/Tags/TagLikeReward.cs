/*
 * Works out how much sakin the likes on the player's tags have earned and pays it out on request.
 * Start settles a hand-over that is still open before it asks for the list; OnlineTagLikeCheck
 * turns the list into tagLikeGetCoinNum, which raises Changed. OnlineTagLikeGet sends the
 * collection through the static Receipt, whose grant adds the amount to the balance.
 */
using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The sakin for likes that the player's tags have got. The title looks for them on each visit.</summary>
public sealed class TagLikeReward : Component
{
    private const string Amount = "sakin";

    /// <summary>
    /// The amount travels with the call as text, so a collection resumed later needs no figure from
    /// this component.
    /// </summary>
    private static readonly HandOver<OnlineTagJson> Receipt = new("tag likes", static (_, call) =>
        Balances.Grant(ItemType.Sakin, int.Parse(call[Amount], CultureInfo.InvariantCulture), new Reason((int)GameHistory.SakinGetType.TagLike)))
    {
        IsOwed = static _ => true,
    };

    /// <summary>The sakin that wait.</summary>
    public int tagLikeGetCoinNum
    {
        get;
        private set
        {
            field = value;
            if (Node.Alive) Changed?.Invoke();
        }
    }

    public event Action? Changed;

    /// <summary>Collects what waits and shows it.</summary>
    public void OnlineTagLikeGet()
    {
        int amount = tagLikeGetCoinNum;
        if (amount <= 0) return;
        // Set to 0 before sending, so a second call while the answer is pending stops at the check
        // above.
        tagLikeGetCoinNum = 0;
        LoadingOverlay.Instance.Active = true;
        Receipt.Send(Url.OnlineTag("UpdateOnlineTagLikeGET"), [OnlineTag.Owner], _ =>
        {
            LoadingOverlay.Instance.Active = false;
            Log.Info("付箋のいいね入手に成功しました");
            if (Node.Alive) new PrizeDialog(Localization.Label("tag.paid"), [new(ItemType.Sakin, amount) { Sign = '+' }], Localization.Label("tag.paid.text")).OpenOnce();
        }, static () =>
        {
            LoadingOverlay.Instance.Active = false;
            Log.Warning("付箋のいいね送信に失敗しました");
            UiToast.Fail("tag.paid.failed");
        }, [(Amount, amount)]);
    }

    protected override void Start()
    {
        // The server pays what it has listed last, so no new list may come between a collection and its answer.
        if (!Receipt.IsOpen) OnlineTagLikeCheck();
        else Receipt.Resume(_ =>
        {
            UiToast.Show(Localization.Label("tag.paid.late"));
            OnlineTagLikeCheck();
        });
    }

    private void OnlineTagLikeCheck()
    {
        if (!Node.Alive || !ServerSave.IsOnlineTagUse || SaveData.TagSaveCount == 0) return;
        OnlineTag.GetOnlineTagOwnerLikeList(reply =>
        {
            // A tag with 7 likes of which 5 are paid counts 2; one with more paid than liked
            // counts 0 and takes nothing from the others.
            long likes = (reply.onlineTagList ?? []).Sum(static tag => Math.Max(0, (long)tag.like_count - tag.like_get));
            // Multiplied as double and clamped, so a huge product ends at int.MaxValue; 2 likes at
            // 10 each would make 20.
            tagLikeGetCoinNum = (int)Math.Clamp((double)likes * ServerSave.OnlineTagLikeGetNum, 0, int.MaxValue);
            Log.Info($"付箋いいねの取得に成功しました: {tagLikeGetCoinNum}");
        }, static () => Log.Warning("付箋いいねの取得に失敗しました"));
    }
}
