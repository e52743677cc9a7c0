using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>The prompt at certain counts of wins, only for players who began without any games.</summary>
public sealed class RateDialog2 : ColumnDialog
{
    public RateDialog2() : base(PromptText.Of(ServerSave.RateDialogTitleJP2, "rate.title"))
    {
        Body.Line(Localization.GetText("rate.wins", ServerSave.NewAppRateCount), 28, Palette.GoldDeep, Font.SerifBold);
        Body.Paragraph(PromptText.Of(ServerSave.RateDialogMessageJP2, "rate.wins.text"));
        Body.Buttons(
            new UiButton(Localization.Label("rate.no")) { Clicked = Close },
            new UiButton(PromptText.Of(ServerSave.RateDialogRateButtonJP2, "rate.yes"), ButtonKind.Primary) { Clicked = RatePositive });
    }

    /// <summary>Counts a win, and tells whether the prompt is due.</summary>
    /// <param name="allow">False when another prompt comes: a win at a listed count is then left for the next.</param>
    /// <param name="gamesInLog">Asked once in a lifetime.</param>
    public static bool Initialize(bool win, bool allow, Func<int> gamesInLog)
    {
        if (ServerSave.NewAppRateActive == 0 || !RatePrompt.CanRate) return false;
        if (SaveData.NewAppRateJudge == 0 && gamesInLog() > 1) ServerSave.NewAppRateFlg = 1;
        SaveData.NewAppRateJudge = 1;
        if (ServerSave.NewAppRateFlg == 1 || !win) return false;
        int count = ServerSave.NewAppRateCount + 1;
        Log.Info($"評価誘導カウント : {count}");
        bool listed = ServerSave.NewAppRateIntervalList.Split('_').Any(part => int.TryParse(part, CultureInfo.InvariantCulture, out int wins) && wins == count);
        if (allow || !listed) ServerSave.NewAppRateCount = count;
        SaveData.Store.FlushSoon();
        return listed && allow;
    }

    private void RatePositive()
    {
        ServerSave.NewAppRateFlg = 1;
        SaveData.Store.FlushSoon();
        Close();
        OpenUrl.StorePage();
    }
}
