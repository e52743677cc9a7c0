using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.LocalGame;

/// <summary>What the play history hears of a game on this machine.</summary>
internal static class GameReports
{
    public static void SendKifu(FinishedGame game)
    {
        var record = game.Kifu;
        GameHistory.InsertKifu(KifuUtility.KifuToString(record.kifu), record.level, record.result, record.count, record.time,
            record.order, record.unique, record.oute_count, game.MattaCount, game.DeepestMate, game.Checkmate, 0, "", record.teai);
    }

    public static void ResultDataSend(FinishedGame game)
    {
        var record = game.Kifu;
        GameHistory.InsertGameNormal(record.level, CPUTimer.TimeLimit, record.result, record.count, record.time, record.unique, 0, "", record.teai,
            game.Ibisha, string.Join(',', game.Openings));
    }
}
