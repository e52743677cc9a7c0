using Shogi.Rules;
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Values that are counted, limited or put together.
public static partial class SaveData
{
    /// <summary>150 above the threshold of the highest rank.</summary>
    public const int MaxRate = 2800;

    private const int BattleLogLength = 10;
    private const int Disconnected = 3;

    /// <summary>Told of every rating that is set.</summary>
    public static event Action<int>? RateChanged;

    public static int OnlineRate
    {
        get => Int("OnlineRateSave", 250);
        set
        {
            int rate = Math.Max(0, Math.Min(value, MaxRate));
            SetEarned("OnlineRateSave", rate);
            RateChanged?.Invoke(rate);
        }
    }

    /// <summary>The rating of a transferred save, taken as it is and told to nobody.</summary>
    public static int OnlineRateTakeover { set => SetEarned("OnlineRateSave", value); }

    public static int OnlineBattleLogIndex { get => Int("OnlineBattleLogIndexSave"); set => Set("OnlineBattleLogIndexSave", value); }

    /// <summary>Reads the last ten results, each followed by ","; setting one appends it. A result is rank_code.</summary>
    public static string OnlineBattleLog
    {
        get
        {
            int index = OnlineBattleLogIndex;
            return string.Concat(Enumerable.Range(1, BattleLogLength).Select(i => OnlineBattleLogLoad(index - BattleLogLength + i) + ","));
        }
        set
        {
            OnlineBattleLogIndex++;
            OnlineBattleLogRecord(OnlineBattleLogIndex, value);
        }
    }

    /// <summary>Disconnections among the last ten games.</summary>
    public static int OnlineDisconnectCountNow =>
        OnlineBattleLog.Split(',').Count(entry => entry.Split('_') is [_, var code, ..] && StringHandler.ToInt(code) == Disconnected);

    /// <summary>The avatar of the chosen body type.</summary>
    public static string OnlineIcon
    {
        get => OnlineIconSexType switch { 1 => OnlineIconMale, 2 => OnlineIconFemale, _ => OnlineIconWholeBody };
        set
        {
            switch (OnlineIconSexType)
            {
                case 1: OnlineIconMale = value; break;
                case 2: OnlineIconFemale = value; break;
                default: OnlineIconWholeBody = value; break;
            }
        }
    }

    /// <summary>The opening played most; transferred saves carry it under a key of its own.</summary>
    public static int OnlineTactics
    {
        get
        {
            Set("OnlineTacticsSave", SenkeiIDBest);
            return Int("OnlineTacticsSave");
        }
    }

    /// <summary>Id of the opening played most often online, 0 without any. The first in the table wins a tie.</summary>
    public static int SenkeiBest => SenkeiData.All.Select(static row => row.Id).Where(static id => SenkeiCountLoad(id) > 0).DefaultIfEmpty().MaxBy(SenkeiCountLoad);

    /// <summary>A save from elsewhere may claim any extension, and every slot is looked into.</summary>
    public static int UserKifuMax => UserKifuMaxFix + Math.Clamp(KifuExtention, 0, KifuExtentionMax);
    public static int UserKifuCount => Enumerable.Range(1, UserKifuMax).Count(slot => UserKifuLoad(slot) != "");

    /// <summary>The highest stage solved in a set of mating problems.</summary>
    public static int GetStageClear(int difficulty) => Int(StageClearKey(difficulty));

    public static void SetStageClear(int difficulty, int stage) => SetEarned(StageClearKey(difficulty), stage);

    public static List<DateTime> LoadIncorrectStageDateHistory() => IncorrectStageDateHistory == ""
        ? []
        : [.. StringHandler.SplitDatasByUnderBar(IncorrectStageDateHistory).Select(DateTimeConverter.StringToDateTime)];

    public static void SaveIncorrectStageDateHistory(DateTime date)
    {
        var dates = LoadIncorrectStageDateHistory();
        dates.Add(date);
        IncorrectStageDateHistory = StringHandler.JoinDatasToUnderBar(dates.TakeLast(MaxSaveIncorrectStage));
        Store.FlushSoon();
    }

    private static string StageClearKey(int difficulty) => difficulty switch
    {
        1 => "StageClearNormal",
        2 => "StageClearHard",
        3 => "StageClearMaster",
        _ => "StageClear",
    };
}
