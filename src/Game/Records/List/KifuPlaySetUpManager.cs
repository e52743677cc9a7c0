using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>The record screen, where a game is picked to be replayed. It keeps count of what is done there, for the play history.</summary>
public static class KifuPlaySetUpManager
{
    public enum TabType
    {
        Cpu,
        Online,
        TagOwner,
        TagAll,
    }

    public enum ActionType
    {
        /// <summary>The screen was opened on a tab.</summary>
        Transition,
        PlayKifu,

        /// <summary>A tab without records was chosen.</summary>
        Emptiness,

        /// <summary>What an empty tab offers was used.</summary>
        EmptinessButton,
    }

    /// <summary>The counts have not been sent in this run.</summary>
    private static bool SendActivitiesData { get; set; } = true;

    public static void Start() => Kyokumen.SetTeaiStatus(false, 0);

    /// <summary>Replays the record of a slot.</summary>
    public static void KifuPlayGo(int slot)
    {
        if (KifuLocalUserDataManager.KifuLoad(slot) is not { } record) return;
        AddActivitiesData(ActionType.PlayKifu);
        KifuPlay.Open(record, slot);
    }

    /// <summary>From an empty list to a game against the computer.</summary>
    public static void ToNormal() => ToGame(TabType.Cpu, 0);

    /// <summary>From an empty list to an online game.</summary>
    public static void ToOnline() => ToGame(TabType.Online, 1);

    /// <summary>Once in a run: what earlier runs have counted.</summary>
    public static void SendActivities()
    {
        if (!SendActivitiesData) return;
        SendActivitiesData = false;
        if (SaveData.KifuSetUpActivitiesData.Length == 0) return;
        GameHistory.InsertKifuSetUpActivitiesHistory(SaveData.KifuSetUpActivitiesData);
        SaveData.KifuSetUpActivitiesData = "";
    }

    /// <summary>
    /// The text is the time of the first activity, "@", and entries "action,tab,times,records" joined by "_", in the order of action and tab.
    /// </summary>
    /// <param name="records">How many the tab shows; those in the slots unless it is given. Only the first time counts.</param>
    public static void AddActivitiesData(ActionType action, TabType tab = TabType.Cpu, int? records = null)
    {
        string[] parts = SaveData.KifuSetUpActivitiesData.Split('@', 2);
        List<int[]> entries = [];
        foreach (string entry in parts.ElementAtOrDefault(1)?.Split('_') ?? [])
        {
            if (Numbers.Split(entry, ',') is not { Length: 4 } numbers)
            {
                Log.Error("棋譜選択画面動向確認用データが不正");
                return;
            }
            entries.Add(numbers);
        }
        int at = entries.FindIndex(entry => entry[0] > (int)action || (entry[0] == (int)action && entry[1] >= (int)tab));
        if (at >= 0 && entries[at][0] == (int)action && entries[at][1] == (int)tab) entries[at][2]++;
        else entries.Insert(at < 0 ? entries.Count : at, [(int)action, (int)tab, 1, records ?? SaveData.UserKifuCount]);
        string since = parts.Length > 1 ? parts[0] : DateTimeConverter.DateTimeNow().ToString(DateTimeConverter.StandardCultureInfo);
        SaveData.KifuSetUpActivitiesData = since + "@" + string.Join('_', entries.Select(static entry => Numbers.Join(',', entry)));
    }

    private static void ToGame(TabType tab, int mode)
    {
        AddActivitiesData(ActionType.EmptinessButton, tab, 0);
        TitleState.TitleGameModeType = mode;
        SceneChanger.SceneChangeStart(Scene.NormalTikyokuSetup);
    }
}
