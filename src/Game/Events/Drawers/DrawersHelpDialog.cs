/*
 * Lists the event's period, message, prizes and notes in one column, marking from DrawerBox what
 * has already been received.
 */
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>What the event is about, and all that lies in its drawers.</summary>
public sealed class DrawersHelpDialog : ColumnDialog
{
    public DrawersHelpDialog(UserEventMaster row) : base(row.text_title)
    {
        DrawerBox.DataLoad();
        int[] given = DrawerBox.GetDataArray;
        Body.Line(row.text_period is { Length: > 0 } period ? period : EventPeriod.Of(row).ToString(), 21, Tone.Soft);
        Body.Paragraph(row.text_message, 23);
        // One index serves both lists, so GetDataArray must keep the order of
        // NowUserEventRewardList and be no shorter; any value but 0 marks a prize as received.
        Body.Put(PrizeTile.Grid([.. DrawerBox.NowUserEventRewardList.Select(DrawerBox.PrizeOf)], index => given[index] != 0));
        if (DrawerBox.CompleteReward is { } last) Body.Put(new PrizeRow(Localization.Label("drawers.all"), DrawerBox.PrizeOf(last), received: DrawerBox.RestNum == 0), 8);
        Body.Paragraph(row.text_attention, 20, Tone.Soft, gap: 12);
        Body.Put(CloseButton(height: 88)).Attach<FirstFocus>();
    }
}
