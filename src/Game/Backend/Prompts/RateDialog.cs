using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Backend;

/// <summary>The prompt after some games.</summary>
public sealed class RateDialog() : RatePrompt(ServerSave.RateDialogTitleJP, ServerSave.RateDialogMessageJP, ServerSave.RateDialogRateButtonJP)
{
    /// <summary>Counts a finished game, and gives the prompt that is due after it, for the screen to open over its result.</summary>
    public static Func<DialogOpenClose>? RateCheck(bool won)
    {
        SaveData.AppRateCount++;
        SaveData.SecondAppRateCount++;
        if (CanRate && SaveData.AppRateFlg == 0 && SaveData.AppRateCount >= ServerSave.RateDialogShowCount) return static () => new RateDialog();
        return SaveData.FirstAppRateFlg == 0 && SecondRateDialog.Initialize(won) ? static () => new SecondRateDialog() : null;
    }

    protected override void CountAnew() => SaveData.AppRateCount = 0;
}
