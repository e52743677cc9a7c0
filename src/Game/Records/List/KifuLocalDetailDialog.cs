/*
 * Loads a slot's game and turns it into the values that the base dialog's Open shows, choosing the
 * winner's name and side on the way; a slot that gives no game opens nothing.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Records;

/// <summary>The details of the game in a slot.</summary>
internal sealed class KifuLocalDetailDialog(Action<int> showOpening) : GameDetailDialog
{
    public void Open(int slot)
    {
        if (KifuLocalUserDataManager.KifuLoadDirect(slot) is not { } game) return;
        string user = game.player1Name ?? RecordWords.User, opponent = game.player2Name ?? RecordWords.Opponent(game.level);
        int side = game.order == 0 ? 0 : 1;
        // The winner is named with their own side: with order 0 and result 1, the opponent is
        // named with side 1.
        string result = game.result switch
        {
            0 => Localization.GetText("1432", user, PlayerNames.Side(side, game.teai)),
            2 => Localization.GetText("records.drawn"),
            _ => Localization.GetText("1432", opponent, PlayerNames.Side(1 - side, game.teai)),
        };
        Open(RecordWords.Date(game.insertDatetime), opponent, result, game.count, Math.Max(0, game.time), game.senkeiUsedIDList ?? [], showOpening);
    }
}
