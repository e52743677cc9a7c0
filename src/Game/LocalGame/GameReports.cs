using Shogi.Game.Backend;
using Shogi.Rules;
using Shogi.Stage;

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

    /// <summary>Notes on this machine that a game against a level of the computer was begun ("play") or won ("win").</summary>
    public static void NoteLevel(string what, int level)
    {
        if (level < 0) return;
        string name = FormattableString.Invariant($"{what}_cpu_{level}");
        Log.Info(name);
        EventFile.Note(name);
    }
}
