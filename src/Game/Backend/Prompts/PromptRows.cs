/*
 * Registers handlers under 1, 3 and 21 that copy a settings row into the static values of the
 * prompt classes. Connect itself changes no value; that happens when a handler is given its row.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Backend;

/// <summary>The rows of the server's settings that steer the prompts.</summary>
public static class PromptRows
{
    public static void Connect()
    {
        GeneralRows.Others[1] = static row =>
        {
            // A row with fewer than two Ints or three Texts is skipped whole, so the earlier
            // values stay. A null message becomes empty, for which the dialog shows its own
            // wording.
            if (row is { Ints: [var show, var force, ..], Texts: [var version, var japanese, var english, ..] })
                MarketInduction.DataSet(version ?? "", japanese ?? "", english ?? "", show, force);
        };
        GeneralRows.Others[3] = static row =>
        {
            row.Int(1, static value => SecondRateDialog.ServerSecondRateUseFlg = value);
            row.Int(2, static value => SecondRateDialog.ServerSecondRateCountMax = value);
            row.Text(1, static text => SecondRateDialog.secondRateMeesageString = text);
            row.Text(2, static text => SecondRateDialog.secondRateButtonYString = text);
            row.Text(3, static text => SecondRateDialog.secondRateButtonNoString = text);
        };
        GeneralRows.Others[21] = static row =>
        {
            row.Int(1, static value => UpdateContentsDialog.IsOn = value == 1);
            row.Text(1, static text => UpdateContentsDialog.VerString = text);
            row.TextOf((int)Language.NowLanguage, 2, static text => UpdateContentsDialog.MessageString = text);
        };
    }
}
