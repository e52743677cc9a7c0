using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;

namespace Shogi.Game.Shell;

/// <summary>The gift of the last fortune. It has been granted before it is shown.</summary>
public sealed class DivineRewardDialog(UiButton? offer = null)
    : PrizeDialog(Localization.Label("fortune.gift"), [Gift], Localization.GetText("1310", GiftName), offer)
{
    /// <summary>The player has followed a suggestion before seeing the gift.</summary>
    public static bool IsPending { get; set; }

    private static Prize Gift => new(DailyFortune.Last.Gift.Item, DailyFortune.Last.Gift.Amount) { Sign = '+' };

    private static string GiftName => Localization.GetText(Gift.Item == ItemType.Sakin ? "211" : "16");

    /// <summary>Shows a gift that is pending on the next menu, never over a game or a problem.</summary>
    public static void SceneLoaded(string scene)
    {
        if (!IsPending || scene is not (Scene.NormalTikyokuSetup or Scene.StageSelect or Scene.Title)) return;
        IsPending = false;
        var video = VideoButton();
        var dialog = new DivineRewardDialog(DailyFortune.CanDouble ? video : null);
        video.Clicked = () => VideoShow(dialog.Close);
        dialog.OpenOnce();
    }

    /// <summary>Tells what a clip would bring, and asks.</summary>
    public static void OfferVideo(Action doubled)
    {
        var question = new ColumnDialog(Localization.Label("fortune.double"), 640);
        question.Body.Put(new PrizeTile(0, 0, 136, 144, Gift));
        question.Body.Paragraph(Localization.Label("1279"));
        question.Body.Buttons(
            new UiButton(Localization.Label("common.cancel")) { Clicked = question.Close },
            new UiButton(Localization.Label("fortune.watch"), ButtonKind.Reward, Icon.Video) { Clicked = question.CloseAnd(() => VideoShow(doubled)) });
        question.OpenOnce();
    }

    internal static UiButton VideoButton() => new(Localization.Label("fortune.double"), ButtonKind.Reward, Icon.Video, height: 88);

    private static void VideoShow(Action doubled) => AdReward.Instance.RewardStart(() =>
    {
        if (!DailyFortune.Double()) return;
        doubled();
        new DivineRewardDialog().OpenOnce();
    });
}
