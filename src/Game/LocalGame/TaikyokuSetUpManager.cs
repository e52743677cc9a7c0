using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>
/// The choices for the next game on this machine. The set-up screen and the result of the last game change the same ones, and every change is
/// stored at once.
/// </summary>
public static class TaikyokuSetUpManager
{
    private static int _lastLevel;

    /// <summary>0 when the person moves first, 1 when second.</summary>
    public static int senteType => SaveData.senteTypeOriginal == 1 ? 1 : 0;

    /// <summary>The computer's level from 0, the entry level, to 15; -1 for two persons.</summary>
    public static int cpuLevel => Math.Clamp(SaveData.cpuLevelOriginal, -1, (int)PlayerType.Cpu15);

    public static bool IsBetweenPersons => cpuLevel < 0;

    /// <summary>The computer opponent to come back to from a game between two persons.</summary>
    public static int LastLevel => IsBetweenPersons ? _lastLevel : cpuLevel;

    private static string[] TimeLimitNames => Language.Pick(ShogiSingleton.timeLimitStringsJP, ShogiSingleton.timeLimitStringsEN, ShogiSingleton.timeLimitStringsCN);

    // What the lists of both screens offer, in the language of now.
    public static TextSource[] LevelOptions => Options(ShogiSingleton.playerStrings.Length, static place => PlayerNames.Levels[place]);
    public static TextSource[] SideOptions => Options(2, SideName);
    public static TextSource[] TeaiOptions => Options(Kyokumen.TeaiNameMaxCount + 1, TeaiText);
    public static TextSource[] TimeLimitOptions => Options(ShogiSingleton.timeLimitStringsJP.Length, TimeLimitText);

    public static string TimeLimitText(int place) =>
        place == 0 ? TimeLimitNames[0] : Localization.GetText("setup.time.bonus", TimeLimitNames[place], CPUTimer.BonusTime);

    public static string TeaiText(int teai) => Localization.GetText(Kyokumen.TeaiNameStringKeyList[teai]);

    /// <summary>What a side is called with the handicap chosen now.</summary>
    public static string SideName(int side) => PlayerNames.Side(side, Kyokumen.SaveTeaiConfig);

    /// <summary>Chooses the opponent by its place in <see cref="PlayerNames.Levels"/>.</summary>
    public static void CPUlevelChenge(int place)
    {
        if (!IsBetweenPersons) _lastLevel = cpuLevel;
        SaveData.cpuLevelOriginal = place - 1;
        BattleSetUp();
    }

    public static void SenteTypeChenge(int side)
    {
        SaveData.senteTypeOriginal = side;
        BattleSetUp();
    }

    public static void TimeLimitChange(int place) => CPUTimer.TimeLimitSetting = place;

    public static void CpuTeaiDropdownChange(int teai) => Kyokumen.SaveTeaiConfig = teai;

    /// <summary>Seats the players of the next game.</summary>
    public static void BattleSetUp()
    {
        SaveData.battleTypeOriginal = IsBetweenPersons ? 1 : 0;
        var computer = (PlayerType)cpuLevel;
        var setting = ShogiSingleton.instance.gameSetting;
        (setting.firstPlayer, setting.laterPlayer) = senteType == 1 ? (computer, PlayerType.Player) : (PlayerType.Player, computer);
    }

    /// <summary>Puts the chosen handicap in force, as every start of a game does.</summary>
    public static void TeaiConfirm() => Kyokumen.SetTeaiStatus(true, Kyokumen.SaveTeaiConfig);

    private static TextSource[] Options(int count, Func<int, string> name) => [.. Enumerable.Range(0, count).Select(place => new TextSource(() => name(place)))];
}
