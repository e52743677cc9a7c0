using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Backend;

/// <summary>Asks once, after a game that wasn't won, whether the player enjoys shogi. Yes leads to the rating, no to a word to the makers.</summary>
public sealed class SecondRateDialog : ColumnDialog
{
    public SecondRateDialog() : base(PromptText.Of(secondRateMeesageString, "enjoy.title")) => Body.Buttons(
        new UiButton(PromptText.Of(secondRateButtonNoString, "enjoy.no")) { Clicked = Dialognegative1 },
        new UiButton(PromptText.Of(secondRateButtonYString, "common.yes"), ButtonKind.Primary) { Clicked = DialogPositive1 });

    public static int ServerSecondRateUseFlg { get; set; } = 1;
    public static int ServerSecondRateCountMax { get; set; } = 10;
    public static string secondRateMeesageString { get; set; } = "";
    public static string secondRateButtonYString { get; set; } = "";
    public static string secondRateButtonNoString { get; set; } = "";

    /// <summary>True when it is due, which it never is again.</summary>
    public static bool Initialize(bool win)
    {
        if (win || SaveData.SecondAppRateCount < ServerSecondRateCountMax || ServerSecondRateUseFlg == 0 || SaveData.SecondAppRateFlg == 1) return false;
        SaveData.SecondAppRateFlg = 1;
        return true;
    }

    private void DialogPositive1()
    {
        Close();
        if (RatePrompt.CanRate) new RateDialog().OpenOnce();
    }

    private void Dialognegative1()
    {
        Close();
        new CommentDialog().OpenOnce();
    }
}
