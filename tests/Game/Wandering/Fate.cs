/*
 * Sets up players and strikes the running world with random events: weather, jumps in time,
 * restarts, new players and operator changes. NextPlayer furnishes a profile and starts the world
 * with it; Step then decides whether something happens, lets Draw or Turn return a name with an
 * action, records the name and runs the action. Choices come from the one dice object, so adding,
 * removing or reordering a draw changes everything that follows it in a seeded run.
 */
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Wandering;

/// <summary>Decides who the wanderer is, and what befalls them between two steps.</summary>
/// <param name="pace">About so many steps lie between two strokes.</param>
internal sealed class Fate(Random dice, World world, Inspector inspector, int pace)
{
    /// <summary>What an operator may switch on: row and column of the settings.</summary>
    private static readonly (int Row, string Column)[] Switches =
        [(1, "int1"), (3, "int1"), (4, "int1"), (9, "int2"), (18, "int2"), (21, "int1"), (24, "int5"), (32, "int1"), (32, "int2"), (35, "int1"), (37, "int2")];

    private static readonly int[] WrongDays = [1, 14, 365, 26_000, -1, -30, -9000];

    /// <summary>
    /// Nine numbers cover three kinds of player in three languages; the start within that cycle is
    /// random.
    /// </summary>
    private int _players = dice.Next(9);

    public Dictionary<string, int> Strokes { get; } = [];

    /// <summary>A new player, a seasoned one and a rich one by turns, each in every language.</summary>
    public static void Furnish(IPreferences profile, int number)
    {
        // The profile must be opened first, because the SaveData values set below go into it.
        // Number 5, for example, is a rich player (5 % 3 = 2) with language 1 (5 / 3 % 3).
        SaveData.Open(profile);
        SaveData.LanguageKey = number / 3 % 3;
        if (number % 3 == 0) return;
        foreach (var (key, value) in OldProfileTests.Read().All)
        {
            if (value is int count) profile.SetInt(key, count);
            else if (value is string text) profile.SetText(key, text);
        }
        // Set a second time, since the copied profile may have brought its own language.
        SaveData.LanguageKey = number / 3 % 3;
        (SaveData.TermsOfServiceCheck, SaveData.OnlineRate, SaveData.OnlineRank, SaveData.OnlineCountAll) = (1, 1495, MyPageData.RateToRankIndex(1495), 30);
        (SaveData.StageSelectTutorial, SaveData.InstallTime, SaveData.CPUTimeLimit) = (1, "2026/01/10 12:00:00", number % 2 * 30);
        if (number % 3 == 2) (SaveData.Diamond, SaveData.Sakin, SaveData.Zevovu, SaveData.AvatarTicket, SaveData.GachaTicket) = (9000, 900, 40, 30, 30);
    }

    public void NextPlayer()
    {
        Furnish(world.Profile = new Profile(), _players++);
        world.Start();
    }

    /// <summary>
    /// With a pace of 40 the chance is 1 in 40, 1 in 80 during a game on the hub, and 1 in 20 in
    /// bad weather. Nothing happens once the game has quit.
    /// </summary>
    public void Step()
    {
        // Bad weather doesn't last, and games on the hub get a chance to end.
        if (world.Game.HasQuit || dice.Next(world.Sky != World.Weather.Fine ? pace / 2 : OnlineManager.Match is null ? pace : 2 * pace) != 0) return;
        var (what, stroke) = world.Sky != World.Weather.Fine && dice.Next(4) > 0 ? Turn(World.Weather.Fine) : Draw();
        // Noted before the stroke runs, so the record names it even if it throws.
        inspector.Note(what);
        Strokes[what] = Strokes.GetValueOrDefault(what) + 1;
        world.Game.AwaitWork();
        stroke();
    }

    private (string, Action) Draw()
    {
        var today = world.Now.Date;
        if (OnlineManager.IsMatching && dice.Next(4) == 0) return ("walks out of a game", () => world.ComeBack(world.Now.AddSeconds(dice.Next(400))));
        // The first matching arm wins. Since 28 and above are taken earlier, the arm for Away sees
        // only 23 to 27 and replaces present and operator there. The sleeps reckon from tomorrow:
        // on 31 January the month's end is 1 March, not 1 February.
        return dice.Next(32) switch
        {
            < 2 => Turn(World.Weather.Away),
            < 6 => Turn(World.Weather.Slow),
            < 8 => Turn(World.Weather.Maintenance),
            < 11 => ("sleeps until midnight", () => world.Sleep(JustBefore(today.AddDays(2)))),
            // The events change on Mondays, cup and ranking with the month.
            < 13 => ("sleeps until the week ends", () => world.Sleep(JustBefore(today.AddDays(8 - (int)today.AddDays(1).DayOfWeek + 1)))),
            13 => ("sleeps until the month ends", () => world.Sleep(JustBefore(today.AddDays(2 - today.AddDays(1).Day).AddMonths(1)))),
            < 17 => ("comes back another day", () => world.ComeBack(world.Now.AddHours(dice.Next(8, 72)))),
            17 => ("the process ends", () => world.Start(orderly: false)),
            18 => ("the window's button", Close),
            < 22 => ("another player", NextPlayer),
            22 => ("dozes", () => world.Pass(70)),
            >= 28 => SetClock(),
            _ when world.Sky == World.Weather.Away => Turn(World.Weather.Fine),
            < 25 => ("a present", static () => GameTest.Server.Command("present", "all", "koban", "10", "For you")),
            _ => ("the operator changes settings", Operate),
        };
    }

    /// <summary>Forwards or back, and the next time right again; half of the times between two runs.</summary>
    private (string, Action) SetClock()
    {
        // A wrong clock is always put right before it can go wrong in another way.
        var error = TimeSpan.FromDays(world.ClockError == default ? WrongDays[dice.Next(WrongDays.Length)] : 0);
        bool restarts = dice.Next(2) == 0;
        return ($"the clock is wrong by {error.Days} days{(restarts ? " at the next start" : "")}", Set);

        void Set()
        {
            // The error is set before the restart, so the new run starts with it.
            world.SetClock(error);
            if (restarts) world.Start();
        }
    }

    /// <summary>
    /// Takes off 0 to 39 seconds, so the time itself can also come out.
    /// </summary>
    private DateTime JustBefore(DateTime time) => time.AddSeconds(-dice.Next(40));

    private (string, Action) Turn(World.Weather sky) => ($"the server is {sky}", () => world.Turn(sky));

    private void Close()
    {
        if (world.Game.App.MayClose()) world.Game.Quit();
    }

    private void Operate()
    {
        // The dice are thrown before Repeatable is asked, so both kinds of world use up the same
        // number of draws.
        GameTest.Server.Execute("update accounts set debug = @debug", new { debug = dice.Next(3) == 0 && !world.Repeatable });
        GameTest.Server.Setting(1, "string1", dice.Next(3) == 0 ? "5.9.1" : "5.9.0");
        GameTest.Server.Setting(1, "string4", "https://shogi.example/");
        GameTest.Server.Setting(1, "string5", dice.Next(2) == 0 ? "help@shogi.example" : "");
        GameTest.Server.Setting(3, "int2", 1);
        GameTest.Server.Setting(21, $"string{dice.Next(2, 5)}", "New");
        GameTest.Server.Setting(38, "string1", "0_1_2_3_7_10_15");
        // A text already edited no longer holds the searched values, so repeating this changes
        // nothing.
        GameTest.Server.EditContent("events/fountain.json", static text => text.Replace("\"lap\": 120", "\"lap\": 4").Replace("\"leastShare\": 5", "\"leastShare\": 1"));
        foreach (var (row, column) in Switches) GameTest.Server.Setting(row, column, dice.Next(3) == 0 ? 1 : 0);
    }
}
