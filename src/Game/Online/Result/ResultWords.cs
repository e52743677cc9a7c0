/*
 * Builds the line by picking a phrase for the reason and putting it, with the number of moves,
 * into the text for a draw or for a win.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Online;

/// <summary>How a game ended, in one line with the winner's name.</summary>
internal static class ResultWords
{
    public static string Of(OnlineGameController game)
    {
        // The verdict must have been given by now; without one this throws.
        var verdict = game.Verdict!.Value;
        // The absence arm comes first because it ignores the reason: an opponent who was away is
        // named as the cause whatever the verdict says.
        string reason = Localization.GetText(verdict.Reason switch
        {
            _ when game.EnemyWasAway => "match.by.absence",
            EndReason.Mate => "match.by.mate",
            EndReason.Resignation => "match.by.resignation",
            EndReason.TimeUp => "match.by.time",
            EndReason.Repetition => "match.by.repetition",
            EndReason.PerpetualCheck => "match.by.checks",
            _ => "match.by.limit",
        });
        return verdict.Winner is not { } winner ? Localization.GetText("match.drawn", game.log.Count, reason)
            : Localization.GetText("match.won", game.log.Count, reason, winner == game.PersonSide ? SaveData.UserName : game.Enemy.name);
    }
}
