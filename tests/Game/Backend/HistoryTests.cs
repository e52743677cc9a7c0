/*
 * Checks the history that the game reports to its server: the names arguments travel under, which
 * events are reported at all, and the play time of a day. The tests call the reporting methods, or
 * the balances and timers that lead to them, and then read the rows the server has stored. The
 * last test follows a measurement that notes a player's return within a span of hours.
 */
using System.Text.Json.Nodes;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Backend;

public sealed class HistoryTests : GameTest
{
    [Fact]
    public void EveryReportArrivesWithEachArgumentUnderItsOwnName()
    {
        Server.Setting(35, "string1", "1");
        using var game = Start(KnownPlayer());
        // Parameters that the server stores under another name; the others must arrive under their
        // own.
        Dictionary<string, string> renamed = new() { ["isIbisha"] = "is_ibisha", ["senkeiData"] = "senkei_data", ["historyAIType"] = "other1" };
        HashSet<string> actions = [];
        // A report is recognised by its last parameter being called "failure", so a new one
        // written that way is tested without being listed here.
        foreach (var report in typeof(GameHistory).GetMethods().Where(static method => method.GetParameters() is [.., { Name: "failure" }]))
        {
            var parameters = report.GetParameters();
            // Each value carries its position, so that two swapped arguments show: the third
            // parameter gets -3 as a number or "歩 &=2" as text. The characters in the text also
            // test the escaping.
            object?[] values = [.. parameters.Select(static (parameter, i) => parameter.Name == "generate_id" ? SaveData.GenerateId
                : parameter.ParameterType == typeof(int) ? -1 - i : parameter.ParameterType == typeof(string) ? $"歩 &={i}"
                : parameter.Name == "cleared" ? new[] { true } : (object?)null)];
            // The table is emptied before each call, because Single below needs exactly one row.
            Server.Execute("delete from history");
            report.Invoke(null, values);
            var stored = JsonNode.Parse(Server.Query<string>("select fields from history").Single())!;
            actions.Add(Server.Query<string>("select action from history").Single());
            foreach (var (parameter, value) in parameters.Zip(values).Where(static pair => pair is { Second: int or string, First.Name: not "generate_id" }))
                Assert.Equal((report.Name, parameter.Name, value!.ToString()),
                    (report.Name, parameter.Name, stored[renamed.GetValueOrDefault(parameter.Name!, parameter.Name!)]?.ToString()));
            game.Settle();
        }
        // A set holds the actions, so two reports sharing an action by mistake would lower the
        // count.
        Assert.Equal(41, actions.Count);
    }

    [Fact]
    public void AFortuneIsReportedOnlyWhenWantedAndNotesOfAnyLengthAreTaken()
    {
        using var game = Start(KnownPlayer());
        string told = "";
        GameHistory.InsertDrawDivineHistory(1, 1, 1, 1, 1, _ => told += "fortune", () => told += "no fortune");
        SaveData.UseKansouData = new string('歩', 50_000);
        GameHistory.InsertNormalKansouHistory(_ => told += "notes", () => told += "no notes");
        game.Settle();
        // Neither callback of the fortune may run, while 50,000 characters of notes must get
        // through.
        Assert.Equal("notes", told);
    }

    [Fact]
    public void EveryChangeOfABalanceWithAReasonIsReported()
    {
        using var game = Start(KnownPlayer());
        SaveData.Zevovu = 0;
        foreach (var item in (ItemType[])[ItemType.Diamond, ItemType.Sakin, ItemType.Zevovu, ItemType.AvatarTicket, ItemType.GachaTicket])
        {
            // This grant has no reason and must leave no row, yet it counts: 1 and 9 make the 10
            // in "2 9 10", and spending 4 leaves the 6 in "1 4 6".
            Balances.Grant(item, 1, default);
            Balances.Grant(item, 9, new Reason(2));
            Balances.Spend(item, 4, new Reason(1, Level: 3, Moves: 20), static () => true);
        }
        Assert.All(["InsertDiamondGet", "InsertSakinGet", "InsertZevovuGet", "InsertAvatarTicketGetHistory", "InsertGachaTicketGetHistory"],
            static action => Assert.Equal(["2 9 10"], Server.History(action, "type_id", "get_num", "rest_num")));
        Assert.All(["InsertDiamondUse", "InsertDiamondUseSimple", "InsertSakinUse", "InsertZevovuUse"],
            static action => Assert.Equal(["1 4 6"], Server.History(action, "type_id", "use_num", "rest_num")));
        Assert.Equal(["ヒント 3 20"], Server.History("InsertDiamondUse", "type_name", "play_level", "play_count"));
    }

    [Fact]
    public void TheDayIsReportedOnLeavingAtMostEveryTenSeconds()
    {
        using var game = Start(KnownPlayer());
        // Pausing is what sends the day's row, so each call waits, leaves, comes back and returns
        // the rows stored so far.
        List<string> After(double seconds)
        {
            game.Wait(seconds);
            game.App.Pause();
            game.App.Resume();
            return Server.History("InsertOrUpdateUserDataDaily", "active_time", "active_count");
        }
        Assert.Empty(After(9));
        // The wait adds up to 10.2 seconds, reported as whole seconds.
        Assert.Equal(["10 1"], After(1.2));
        Assert.Equal(["10 1"], After(9));
        // Another 2 seconds would pass the next ten, but a player whose account is being deleted
        // is not reported.
        SaveData.DeleteAccountStatus = 1;
        Assert.Equal(["10 1"], After(2));
        SaveData.DeleteAccountStatus = 0;
        PlayerDataSend.TimerReset();
        // Forcing sends at once, whatever the interval, and after the reset the time starts from 0
        // again.
        PlayerDataSend.SendUserDataDaily(forced: true);
        Assert.Equal(["0 1"], After(0));
    }

    [Fact]
    public void ALongDayIsCountedToTheSecond()
    {
        var profile = KnownPlayer();
        // Near 80,000 a float moves in steps of about 0.008, so frame times added up in that type
        // would drift. The total must stay within a tenth of a second of the clock.
        profile.SetFloat("DailyActiveTimeSave", 80_000);
        using var game = Start(profile);
        game.Wait(60);
        PlayerDataSend.DataSave();
        Assert.Equal(80_000 + game.App.Clock.RealTime, SaveData.DailyActiveTime, .1);
    }

    /// <summary>
    /// The window opens after 8 hours and lasts 24, so it runs from 8 to 32 with both ends
    /// included.
    /// </summary>
    [Theory]
    [InlineData(7.99, false)]
    [InlineData(8, true)]
    [InlineData(32, true)]
    [InlineData(32.01, false)]
    public void ComingBackIsNotedOnlyWithinItsWindow(double hours, bool noted)
    {
        var first = new DateTime(2026, 3, 1, 9, 0, 0);
        using var stage = new Stage.Headless(new(), new Profile());
        SaveData.Open(stage.App.Preferences);
        var probe = new ContinuousMeasurement(8, 24, "probe");
        foreach (double since in (double[])[0, hours])
        {
            DateTimeConverter.Machine = () => first.AddHours(since);
            // The first round only sets the starting time and the second one decides. FirstTime
            // must stay the first in either case.
            probe.Measure();
        }
        stage.Step();
        Assert.Equal((noted, noted, first), (probe.IsFinish, File.Exists(EventFile.Location), probe.FirstTime));
    }
}
