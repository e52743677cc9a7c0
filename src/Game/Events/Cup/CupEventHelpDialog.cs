/*
 * Builds the rules and a list of prizes from the cup and the reward bands that CupEventManager
 * holds, so a cup must be loaded before this dialog is made.
 */
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>The cup's rules and prizes.</summary>
public sealed class CupEventHelpDialog : ColumnDialog
{
    private const float RowHeight = 76, MostRows = 6.5f;

    public CupEventHelpDialog() : base(Localization.Label("cup.title"))
    {
        var (cup, bands) = (CupEventManager.cupEventDto!, CupEventManager.cupEventRewardDtoList);
        Body.Paragraph(Localization.Label("1443", cup.win_point, cup.lose_point, cup.draw_point, cup.need_turns), 23);
        // The list grows with its bands up to 6.5 rows, where the half row hints at more below: 4
        // bands take 306, 10 bands 496.
        Body.Put(new UiList(0, 0, Body.Width, Math.Min(bands.Count, MostRows) * RowHeight + 2)).Show(bands.Count, RowHeight, index => new PrizeRow(
            bands[index].rank switch { 0 => Localization.GetText("1446"), 1 => Places.Of(1), var rank => Localization.GetText("1456", rank) },
            new Prize(ItemType.Diamond, bands[index].item_volume)));
        Body.Paragraph(Localization.Label("cup.rules", cup.need_matches), 20, Tone.Soft);
        Body.Put(CloseButton(height: 88)).Attach<FirstFocus>();
    }
}
