/*
 * Turns an online game into the texts and numbers of the detail dialog, with both players read
 * through RecordedPlayer. A negative play time is shown as 0, and an opponent who is gone appears
 * without a rank.
 */
using System.Globalization;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The details of an online game. Each of its openings leads to the games played with it.</summary>
internal sealed class KifuDetail : GameDetailDialog
{
    public void Open(OnlineRecordDto game)
    {
        var (owner, opponent) = (RecordedPlayer.Owner(game), RecordedPlayer.Opponent(game));
        // In a draw this picks the opponent, but the name goes unused, since the result text tests
        // for 2 first.
        var winner = owner.Result == 0 ? owner : opponent;
        Open(
            RecordWords.ServerDate(game.insert_datetime, Protocol.TimePattern),
            opponent.IsGone ? opponent.Name : $"{opponent.Name}　{opponent.Rank.Name}",
            owner.Result == 2 ? ResultSign.Word(2) : Localization.GetText("1432", winner.Name, PlayerNames.Side(winner.Side, game.komaoti_type)),
            game.play_count, Math.Max(0, game.play_time), Numbers.Split(game.senkei_id ?? "", ',') ?? [],
            static id => RecordHistory.Open(OnlineRecordData.OfOpening(id)));
    }
}
