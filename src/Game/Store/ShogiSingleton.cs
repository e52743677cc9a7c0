using System.Collections;
using Shogi.Game.AI;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>What the game's screens share for the life of the process.</summary>
public sealed class ShogiSingleton
{
    /// <summary>Number of computer levels, counted from the entry level.</summary>
    public const int CpuLevelMax = 17;

    // Indexed by player type + 1.
    public static readonly string[] playerStrings = ["対人", "レベル入門", .. Levels("レベル")];
    public static readonly string[] enplayerStrings = ["VS", "Beginner", .. Levels("Level ")];
    public static readonly string[] cnplayerStrings = ["对人", "入门等级", .. Levels("等级")];

    // Indexed by the setting of the computer clock.
    public static readonly string[] timeLimitStringsJP = ["なし", "30秒", "60秒"];
    public static readonly string[] timeLimitStringsEN = ["None", "30 sec", "60 sec"];
    public static readonly string[] timeLimitStringsCN = ["无", "30秒", "60秒"];

    public static readonly string[] cpuTacticsStrings = ["居飛車", "居飛車穴熊"];
    public static readonly string[] encpuTacticsStrings = ["Static Rook", "Static Rook Bear-in-the-hole"];
    public static readonly string[] cncpuTacticsStrings = ["居飛車", "居飛車穴熊"];

    private const int LinesPerFrame = 150;
    private const string BookFile = "books/bookDB.txt";

    private ShogiSingleton()
    {
    }

    public enum SceneName
    {
        Title, NormalTikyokuSetup, NormalGame, Setting, Record, KifuPlay, KifuplaySetUp, Help, TumeshogiSetUp,
        TumeshogiGame, StageSelect, KifuPlaySetUpDevelopMode, KansouGame, OnlineGame, MyPage, OnlineRecord, OnlineKansouGame, SenkeiRanking,
        OnlineSenkeiKifu, AvatarChange, AvatarShop, OnlineRanking, AvatarTry, StackShogi, Maintenance, _Start, JosekiLearn,
    }

    public static ShogiSingleton instance { get; } = new();

    public GameSetting gameSetting { get; } = new();

    /// <summary>The lines of every opening book. <see cref="Start"/> takes the game's own when there is none.</summary>
    public IReadOnlyList<IReadOnlyList<string>> jousekiData { get; set; } = [];

    /// <summary>The whole opening book can be used.</summary>
    public bool jousekiLoaded { get; private set; }

    /// <summary>Called once, as soon as the stage runs.</summary>
    public void Start()
    {
        SleepSetting(gameSetting.notSleep);
        if (jousekiData.Count == 0 && Assets.Has(BookFile)) jousekiData = [File.ReadAllLines(Assets.PathOf(BookFile))];
        App.Current.Routines.Start(JousekiDataLoad(), () => true);
    }

    public void SleepSetting(bool notSleep) => App.Current.Host.KeepAwake = notSleep;

    /// <summary>Gathers the moves of every position. A line with "sfen " names the position of the lines after it.</summary>
    public IEnumerator JousekiDataLoad()
    {
        var book = new Dictionary<string, List<string>>(StringComparer.Ordinal);
        OpeningBookManager.bookDbDictionary = book;
        List<string>? moves = null;
        int read = 0;
        foreach (var line in jousekiData.SelectMany(lines => lines))
        {
            OpeningBook.Add(book, line, ref moves);
            if (++read % LinesPerFrame == 0) yield return null;
        }
        jousekiLoaded = true;
        Log.Info("定跡データのロード完了");
    }

    private static IEnumerable<string> Levels(string name) => Enumerable.Range(1, 15).Select(level => name + level);
}
