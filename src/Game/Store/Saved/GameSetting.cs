/*
 * Gives the boards typed access to settings that SaveData keeps as plain numbers. Switches are
 * written as 1 or 0, levels pass through unchanged, and players are cast to and from PlayerType.
 * The teaching mode, the kifu autoplay mode and the tactics settings live in this object instead
 * and are not written to the store here.
 */
namespace Shogi.Game.Store;

/// <summary>The game's settings as the boards read them; each goes to the store at every access.</summary>
public sealed class GameSetting
{
    public TacticsGameSetting tacticsGameSetting { get; } = new();
    public bool kifuAutoPlayMode { get; set; }

    /// <summary>The teaching mode of the game being played.</summary>
    public bool shidouMode { get; set; }

    /// <summary>Who plays side 0 and side 1 of a game on this machine.</summary>
    public PlayerType firstPlayer { get => Known(SaveData.firstPlayerGS, PlayerType.Cpu0); set => SaveData.firstPlayerGS = (int)value; }
    /// <summary>
    /// Falls back to Cpu1 where firstPlayer falls back to Cpu0.
    /// </summary>
    public PlayerType laterPlayer { get => Known(SaveData.laterPlayerGS, PlayerType.Cpu1); set => SaveData.laterPlayerGS = (int)value; }

    public int hintAILevel { get => SaveData.hintAILevelGS; set => SaveData.hintAILevelGS = value; }
    public int kentouAILevel { get => SaveData.kentouAILevelGS; set => SaveData.kentouAILevelGS = value; }
    public int kaisetsuAILevel { get => SaveData.kaisetsuAILevelGS; set => SaveData.kaisetsuAILevelGS = value; }
    /// <summary>
    /// Only a stored 1 reads as true, here and in the other switches.
    /// </summary>
    public bool movesMark { get => SaveData.movesMarkGS == 1; set => SaveData.movesMarkGS = value ? 1 : 0; }
    public bool notSleep { get => SaveData.notSleepGS == 1; set => SaveData.notSleepGS = value ? 1 : 0; }
    public bool outeLinePrint { get => SaveData.outeLinePrintGS == 1; set => SaveData.outeLinePrintGS = value ? 1 : 0; }
    public int goAbleMark { get => SaveData.goAbleMarkGS; set => SaveData.goAbleMarkGS = value; }
    public bool soundBGM { get => SaveData.soundBGMGS == 1; set => SaveData.soundBGMGS = value ? 1 : 0; }
    public bool soundKoma { get => SaveData.soundKomaGS == 1; set => SaveData.soundKomaGS = value ? 1 : 0; }
    public int moveSpeed { get => SaveData.moveSpeedGS; set => SaveData.moveSpeedGS = value; }
    public bool situationGauge { get => SaveData.situationGageGS == 1; set => SaveData.situationGageGS = value ? 1 : 0; }

    /// <summary>
    /// Guards against numbers that name no member: -1 to 17 are defined, so a stored 18 gives the
    /// fallback. The number itself is saved, so a member inserted in the middle of PlayerType would
    /// change the meaning of existing saves.
    /// </summary>
    private static PlayerType Known(int stored, PlayerType fallback) => Enum.IsDefined((PlayerType)stored) ? (PlayerType)stored : fallback;
}
