using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

// What is kept of a game while nobody knows whether it goes on.
public sealed partial class GameController
{
    /// <summary>Files a game that the last run of the app left unfinished as lost. Called once, at start-up.</summary>
    public static void FileInterruptedGame()
    {
        if (SaveData.GamePause.Length == 0) return;
        foreach (var game in TaikyokuLogManager.Read(SaveData.GamePause).Take(1))
        {
            Log.Info("中断データ適用");
            TaikyokuLogManager.SetKyokumenLogData(game);
            if (game.playerType == PlayerType.Player) continue;
            SaveData.CpuCountAll++;
            SaveData.CpuCountInterrupted++;
            SaveData.CpuWinConsective = 0;
        }
        GamePauseDelete();
    }

    private static void GamePauseDelete()
    {
        if (SaveData.GamePause.Length == 0) return;
        SaveData.GamePause = "";
        SaveData.Store.FlushSoon();
    }

    private void OnPaused()
    {
        FinishEnding();
        if (!gameEnd) GamePauseSet();
    }

    private void GamePauseSet()
    {
        bool computerFirst = playerTypes[0] != PlayerType.Player;
        SaveData.GamePause = TaikyokuLogManager.Write(new TaikyokuLogData(
            DateTimeConverter.DateTimeNow(), playerTypes[computerFirst ? 0 : 1], computerFirst ? 1 : 0, TaikyokuLogData.LOSE));
        Log.Info("GamePause: " + SaveData.GamePause);
    }
}
