/*
 * Holds the name tables, scene names and one GameSetting that screens reach through the single
 * instance. The tables are static and need no instance. A stored number picks an entry, so the
 * Japanese, English and Chinese versions of a table must keep the same order and length.
 */
using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>What the game's screens share for the life of the process.</summary>
public sealed class ShogiSingleton
{
    /// <summary>Number of computer levels, counted from the entry level.</summary>
    public const int CpuLevelMax = 17;

    // Indexed by player type + 1.
    public static readonly string[] playerStrings = ["対人", "レベル入門", .. Levels("レベル")];
    /// <summary>
    /// Type -1 gives "VS", 0 "Beginner", 1 "Level 1" and 15 "Level 15".
    /// </summary>
    public static readonly string[] enplayerStrings = ["VS", "Beginner", .. Levels("Level ")];
    public static readonly string[] cnplayerStrings = ["对人", "入门等级", .. Levels("等级")];

    // Indexed by the setting of the computer clock.
    public static readonly string[] timeLimitStringsJP = ["なし", "30秒", "60秒"];
    public static readonly string[] timeLimitStringsEN = ["None", "30 sec", "60 sec"];
    public static readonly string[] timeLimitStringsCN = ["无", "30秒", "60秒"];

    /// <summary>
    /// TacticsGameSetting saves the index, so reordering entries would change what existing saves
    /// mean.
    /// </summary>
    public static readonly string[] cpuTacticsStrings = ["居飛車", "居飛車穴熊"];
    public static readonly string[] encpuTacticsStrings = ["Static Rook", "Static Rook Bear-in-the-hole"];
    public static readonly string[] cncpuTacticsStrings = ["居飛車", "居飛車穴熊"];

    private ShogiSingleton()
    {
    }

    public enum SceneName
    {
        Title, NormalTikyokuSetup, NormalGame, Setting, Record, KifuPlay, KifuplaySetUp, Help, TumeshogiSetUp,
        TumeshogiGame, StageSelect, KifuPlaySetUpDevelopMode, KansouGame, OnlineGame, MyPage, OnlineRecord, OnlineKansouGame, SenkeiRanking,
        OnlineSenkeiKifu, AvatarChange, AvatarShop, OnlineRanking, AvatarTry, StackShogi, Maintenance, _Start, JosekiLearn,
    }

    /// <summary>
    /// Static initialisers run from top to bottom, so the tables are filled before GameSetting is
    /// built.
    /// </summary>
    public static ShogiSingleton instance { get; } = new();

    public GameSetting gameSetting { get; } = new();

    public void SleepSetting(bool notSleep) => App.Current.Host.KeepAwake = notSleep;

    /// <summary>
    /// The 15 is a count, which here is also the last level.
    /// </summary>
    private static IEnumerable<string> Levels(string name) => Enumerable.Range(1, 15).Select(level => name + level);
}
