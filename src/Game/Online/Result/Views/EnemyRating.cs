/*
 * Puts three tiles in a row, where a vote swaps the first two for a thank-you and goes to the
 * server, while the third opens the report dialog it was handed and vanishes once that dialog
 * raises Sent.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>What the player can tell the server about the opponent, each once: good or bad, and a report.</summary>
internal sealed class EnemyRating : Node
{
    private const float Step = 104;

    public EnemyRating(float x, float y, string name, string playId, ReportNGUserDialog report) : base(x, y, ResultCard.CardWidth, 78)
    {
        // As wide as the two tiles it replaces: 2 * 104 - 8 is 200, and the second tile ends at
        // 104 + 96.
        var thanks = Add(new UiButton(0, 0, 2 * Step - 8, Height, Localization.Label("match.rated"), icon: Icon.Check, size: 21) { Enabled = false, Active = false });
        UiButton good = Add(Tile(0, "match.good", Icon.Good)), bad = Add(Tile(Step, "match.bad", Icon.Bad));
        (good.Clicked, bad.Clicked) = (() => Rate(true), () => Rate(false));
        var reporting = Add(Tile(2 * Step, "match.report", Icon.Alert));
        reporting.Clicked = report.Open;
        // Only a report that has arrived takes the tile away; after a cancelled or failed one it
        // can be opened again.
        report.Sent += () => reporting.Active = false;

        void Rate(bool well)
        {
            (good.Active, bad.Active, thanks.Active) = (false, false, true);
            // Both votes are already hidden here, so a second one can't follow.
            OnlineServer.SendRating(well, name, playId);
        }
    }

    private static UiButton Tile(float x, string key, Icon icon) => new(x, 0, 96, 78, Localization.Label(key), icon: icon, size: 19) { Stacked = true };
}
