using System.Globalization;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Tsume;

/// <summary>How many players have come as far as the last stage of a page.</summary>
public sealed class StageCompletionRateManager
{
    private TsumeStageUserDataDto? _tables;

    public event Action? Arrived;

    /// <param name="tables">None while nobody has played on this server.</param>
    public void Initialize(TsumeStageUserDataDto? tables)
    {
        _tables = tables;
        Arrived?.Invoke();
    }

    public string TextOf(TsumeShogiStage last)
    {
        var rates = last.Difficulty switch
        {
            Difficulty.Easy => _tables?.stage_progress_1,
            Difficulty.Normal => _tables?.stage_progress_3,
            Difficulty.Hard => _tables?.stage_progress_5,
            _ => null,
        };
        int hundreds = (last.StageNumber + StageSelectManager.SplitNumber - 1) / StageSelectManager.SplitNumber;
        return rates is not null && hundreds < rates.Count
            ? Localization.GetText("1301", last.StageNumber, rates[hundreds].ToString("F3", CultureInfo.InvariantCulture))
            : Localization.GetText("1312");
    }
}
