using Shogi.Game.Store;

namespace Shogi.Game.Backend;

/// <summary>The prompt after some visits of the title, once a run at most.</summary>
public sealed class RateDialogTitle() : RatePrompt(ServerSave.RateDialogTitleJP4, ServerSave.RateDialogMessageJP4, ServerSave.RateDialogRateButtonJP4)
{
    private static bool TitleRateShownFlg;

    /// <summary>Counts the visit too, even when the prompt has been answered for good.</summary>
    public static bool IsShowRate()
    {
        if (ServerSave.TitleRateDialogActive == 0 || TitleRateShownFlg) return false;
        SaveData.TitleAppRateCount++;
        return CanRate && SaveData.AppRateFlg == 0 && SaveData.TitleAppRateCount >= ServerSave.TitleRateDialogShowCount;
    }

    public override void Open()
    {
        TitleRateShownFlg = true;
        base.Open();
    }

    protected override void CountAnew() => SaveData.TitleAppRateCount = 0;
}
