/*
 * Guards the link between the properties of SaveData and ServerSave and the keys they are stored
 * under. Reflection finds the properties and the indexed write and read pairs, Sample makes a
 * value for each, and all are written before any is read. The other tests fix the starting values
 * of a new profile, the spelling of keys that existing saves use, and how values outside their
 * range are read. Properties whose setters limit or combine values are listed in Special and left
 * out of the general pass.
 */
using System.Reflection;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Store;

public class SaveTableTests : GameTest
{
    private static readonly Type[] Tables = [typeof(SaveData), typeof(ServerSave)];

    /// <summary>Values with limits or put together from others. They have tests of their own.</summary>
    private static readonly string[] Special =
    [
        "GenerateId", "Server", "HaveUsedDefaultKoma", "LanguageKey", "LooksOfBoard", "LooksOfKoma", "OnlineBattleLog", "OnlineIcon", "OnlineRank", "SetStageClear", "TeaiSetting",
    ];

    /// <summary>Writes every value there is before it reads the first, so a key that two of them share or that one misspells shows.</summary>
    [Fact]
    public void EveryValueHasAPlaceOfItsOwn()
    {
        // The key is the read to be done later and the value is what it must return. Every
        // iteration creates a delegate of its own, so no entry replaces another, and the growing
        // count numbers the samples.
        var expected = new Dictionary<Func<object?>, object>();
        foreach (var table in Tables)
        {
            foreach (var value in table.GetProperties().Where(value => value is { CanRead: true, SetMethod.IsPublic: true } && !Special.Contains(value.Name)))
            {
                // The present value matters for switches, since Sample turns them over. If two
                // switches shared a key, the second would turn the first back, and the later
                // comparison would fail.
                var sample = Sample(value.PropertyType, expected.Count, value.GetValue(null));
                value.SetValue(null, sample);
                expected[() => value.GetValue(null)] = sample;
            }
            foreach (var (write, read) in Families(table))
            {
                // The numbers 1 and 11 expose keys that run together or ignore their index. Number
                // indexes become 1001, 1002 and 1011, and a method with several indexes gets the
                // same number for each.
                foreach (int index in new[] { 1, 2, 11 })
                {
                    object?[] indexes = [.. read.GetParameters().Select(parameter => Sample(parameter.ParameterType, index, null))];
                    var sample = Sample(read.ReturnType, expected.Count, read.Invoke(null, indexes));
                    // The value to store is the last parameter, after the indexes that the reader
                    // takes as well.
                    write.Invoke(null, [.. indexes, sample]);
                    expected[() => read.Invoke(null, indexes)] = sample;
                }
            }
        }
        // Without this floor the comparison below would also pass if reflection found nothing.
        Assert.True(expected.Count > 300);
        // Keys and values of an unchanged dictionary come in the same order, so each read meets
        // its own sample.
        Assert.Equal(expected.Values, expected.Keys.Select(read => read()));
    }

    [Fact]
    public void NewProfileStartsWithTheseValues()
    {
        // Nothing is written before these reads, so they show the fallbacks. Changing one alters
        // what players see who have never stored that value.
        Assert.Equal(
            (-1, -2, 2, 8, 5, -1, 1, 0, true, false),
            (SaveData.LanguageKey, SaveData.BGConf, SaveData.BegConf1Target, SaveData.OnlineWaintingLevel, SaveData.PriceHint, SaveData.HintOnePlay,
                SaveData.laterPlayerGS, SaveData.firstPlayerGS, SaveData.OnlineSenkeiEffect, SaveData.OfflineSenkeiEffect));
        Assert.Equal(
            (-1, 5, "0_0_0_0,0_0_0_0,0_0_0_0,0_0_0_0", "0001/01/01 0:00:00", "0_0_0_0", default),
            (SaveData.DailyTsumeSetting, SaveData.TsumeFavoriteInduction, SaveData.DailyMissionData, SaveData.DMEndDateTime,
                SaveData.RewardedBeginnerMissionData, SaveData.WeeklyReportDateTime));
        Assert.Equal(
            (250, 250, 1, -1, 1, 3, 1, "1", 1, 10, "", 0),
            (SaveData.OnlineRate, SaveData.OnlineBestRate, SaveData.OnlineServerVersion, SaveData.MatchingRankMin, SaveData.Zevovu, SaveData.KomaochiReward,
                SaveData.OnlineIconSexType, SaveData.HaveBattleCards, SaveData.SetteingBattleCardID, SaveData.UserKifuMax, SaveData.GenerateId, SaveData.Diamond));
        Assert.Equal((28800, "3_7_10_15", 40), (ServerSave.ServerDivineCoolTime, ServerSave.ShowOnlineInductionLevel, ServerSave.MinimumGettingKomaochiRewardMoveCount));
    }

    [Fact]
    public void KeysAreThoseOfOlderSaves()
    {
        // The raw keys are spelled out on purpose, because renaming one would lose what is already
        // saved. Indexes follow the name, joined by an underscore, as in 2_15.
        SaveData.Store.SetText("DailyTsumeSave2024_3_5", "1_62");
        SaveData.Store.SetInt("OnlineIconBuySave2_15", 1);
        SaveData.Store.SetInt("cpALaJ8zRUU67", 9);
        SaveData.Store.SetText("qpdaKu8Sqrgf", "638451936000000000");
        SaveData.Store.SetText("VK.User.GenerateId.Key", "someone");
        Assert.Equal(
            ("1_62", 1, 9, new DateTime(2024, 3, 5), "someone"),
            (SaveData.DailyTsumeLoad("2024_3_5"), SaveData.OnlineIconBuyLoad(2, 15), SaveData.GetCpuHishaSuziCount(SaveData.HishaSuziType.Other),
                SaveData.WeeklyReportDateTime, SaveData.GenerateId));
    }

    [Theory]
    [InlineData("LanguageKeySave", nameof(SaveData.LanguageKey), -1, 2)]
    [InlineData("KomaLanguageKeySave", nameof(SaveData.LooksOfKoma), 0, 4)]
    [InlineData("HaveUsedDefaultKomaKey", nameof(SaveData.HaveUsedDefaultKoma), 0, 4)]
    [InlineData("LooksOfBoardKey", nameof(SaveData.LooksOfBoard), 0, 2)]
    [InlineData("TeaiSettingSave", nameof(SaveData.TeaiSetting), 0, 17)]
    [InlineData("OnlineRankSave", nameof(SaveData.OnlineRank), 0, 33)]
    public void ChoicesStayInTheirTables(string key, string name, int fallback, int last)
    {
        var choice = typeof(SaveData).GetProperty(name)!;
        // Tries both ends of the table and the numbers beyond them. For LanguageKey the last
        // choice is 2, so 3 reads as -1, and so do the negative numbers.
        foreach (int stored in new[] { int.MinValue, -2, 0, last, last + 1 })
        {
            SaveData.Store.SetInt(key, stored);
            Assert.Equal(stored >= 0 && stored <= last ? stored : fallback, choice.GetValue(null));
        }
        choice.SetValue(null, 1);
        Assert.Equal(1, SaveData.Store.GetInt(key));
    }

    [Theory]
    [InlineData("2")]
    [InlineData("-1")]
    [InlineData("yesterday")]
    [InlineData("99999999999999999999")]
    [InlineData("9223372036854775807")]
    public void DamagedValuesReadAsNothing(string damage)
    {
        SaveData.Store.SetText("qpdaKu8Sqrgf", damage);
        // The text holds ticks, so "2" is a valid moment. The others are negative, not a number,
        // too big for a long, or a long that lies past the last date; all of them give the default
        // date.
        Assert.Equal(damage == "2" ? new DateTime(2) : default, SaveData.WeeklyReportDateTime);
        SaveData.Store.SetInt("8VAbnGQQ0ZVi", 2);
        SaveData.Store.SetText("DiamondSave", damage);
        // A switch stored as 2 reads as off although a new profile starts with it on, and a plain
        // number isn't accepted as a diamond count either.
        Assert.Equal((false, 0), (SaveData.OnlineSenkeiEffect, SaveData.Diamond));
    }

    /// <summary>
    /// Finds the reader by swapping part of the writer's name, so UserKifuRecord leads to
    /// UserKifuLoad. A swap that matches nothing returns the writer itself, which has to be
    /// skipped. First throws when no reader exists, so a new writer needs a name that fits this
    /// scheme or an entry in Special.
    /// </summary>
    private static IEnumerable<(MethodInfo Write, MethodInfo Read)> Families(Type table) =>
        from write in table.GetMethods(BindingFlags.Public | BindingFlags.Static)
        where !write.IsSpecialName && !write.IsGenericMethod && write.ReturnType == typeof(void) && write.GetParameters().Length > 1 && !Special.Contains(write.Name)
        let readers = new[] { write.Name.Replace("Set", "Get"), write.Name.Replace("SaveRecord", "Load"), write.Name.Replace("Record", "Load"), write.Name.Replace("GameRecord", "GameLoad") }
        let read = readers.Select(name => table.GetMethod(name)).First(method => method != null && method != write)
        select (write, read);

    /// <summary>
    /// Numbers start at 1000 to stay clear of small fallbacks such as 5. Dates differ by single
    /// ticks, so a value stored in whole seconds would fail. The last case works for enums, even
    /// with undefined numbers, and throws for other types.
    /// </summary>
    private static object Sample(Type type, int number, object? now) => type switch
    {
        _ when type == typeof(int) => number + 1000,
        _ when type == typeof(float) => number + .5f,
        _ when type == typeof(string) => "text" + number,
        _ when type == typeof(bool) => now is not true,
        _ when type == typeof(DateTime) => new DateTime(2024, 3, 5).AddTicks(number),
        _ => Enum.ToObject(type, number),
    };
}
