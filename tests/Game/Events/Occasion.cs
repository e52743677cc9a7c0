using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Server.Tests;
using Shogi.Stage;

namespace Shogi.Game.Tests.Events;

/// <summary>A day of the calendar with a player on it, whose games are noted on the server without being played.</summary>
internal static class Occasion
{
    public static readonly DateTime Drawers = new(2026, 4, 15, 12, 0, 0), Fountain = new(2026, 4, 28, 12, 0, 0), DrawersEnd = new(2026, 4, 27);

    public static long Me => GameTest.Server.Query<long>("select id from accounts where generate_id = @GenerateId", new { SaveData.GenerateId }).Single();

    public static (int Koban, int Sakin, int Tickets) Purse => (SaveData.Diamond, SaveData.Sakin, SaveData.AvatarTicket);

    /// <summary>Sets the server's clock and the machine's. If a game is open, its player has had that day's greetings.</summary>
    public static void At(DateTime time)
    {
        GameTest.Server.Now = time;
        DateTimeConverter.Machine = () => time;
        GameTest.PassGreetings();
    }

    public static Headless StartAt(DateTime time, IPreferences? profile = null)
    {
        At(time);
        var game = GameTest.Start(profile ?? GameTest.KnownPlayer());
        game.WaitFor(static () => UserEventManager.UserEventShown);
        game.Wait(.6);
        return game;
    }

    /// <summary>Ends the game with whatever replies are on their way, and starts it again at a time.</summary>
    public static Headless RestartAt(this Headless game, DateTime time)
    {
        game.Quit();
        GameServer.AwaitRequests();
        game.Dispose();
        GameTest.Forget();
        return StartAt(time, game.App.Preferences);
    }

    public static void Revisit(this Headless game)
    {
        LoginTimer.TitleLoadMasterCoolTime = 0;
        game.App.Scenes.Load(Scene.Title);
        game.Wait(.1);
        game.Settle();
        game.Wait(.6);
    }

    public static void OpenBanner(this Headless game, string name)
    {
        game.WaitFor(() => game.App.Scenes.Root!.Tree().Any(node => node.Name == $"banner.{name}" && node.ActiveInTree && node.Parent!.X == 0), 20);
        game.Tap($"banner.{name}");
        game.Settle();
        game.Wait(.6);
    }

    /// <summary>Waits for a dialog that shows something, and closes it.</summary>
    public static void Dismiss(this Headless game, string what)
    {
        game.WaitFor(() => game.Shows(what), 8, $"for {what}");
        game.Wait(.3);
        game.Tap("common.close");
        game.Wait(.6);
    }

    public static void WatchClip(this Headless game)
    {
        game.Tap("event.double");
        game.Tap("event.clip.watch");
        game.WaitFor(static () => AdReward.Instance.IsShowing);
        game.WaitFor(static () => !AdReward.Instance.IsShowing, 15);
        game.Settle();
    }

    /// <summary>Gives the fountain's total before the last of them.</summary>
    public static int Games(long account, Outcome outcome, int count = 1) => GameTest.Server.Do(server => server.Games(account, outcome, count));

    /// <summary>Another player, who has reported some wins to ranking and cup.</summary>
    public static long Rival(string name, int wins, string country = "Japanese", string look = "", int rank = 0, int frame = 1) => GameTest.Server.Do(async server =>
    {
        var rival = await ScriptedAccount.Register(server.Address, name, rank, MyPageData.RankMaster[rank].rate + 12);
        long account = (await server.Query<long>("select id from accounts where generate_id = @Id", new { rival.Id })).Single();
        await server.Execute("update profiles set icon = @look, battle_card = @frame where account_id = @account", new { look, frame, account });
        await server.Games(account, Outcome.Won, wins);
        await rival.Call<Wire.RankingJson>(server.Address, "/Ranking/InsertRankingList2", ("user_name", name), ("country", country));
        await rival.Call<Wire.UserCupEventJson>(server.Address, "/CupEvent/UpdateUserData",
            ("event_id", Server.Events.Period.OfMonth(server.Now).Number), ("user_name", name), ("avatar", look));
        return account;
    });

    /// <summary>The player's own wins, reported as a game would.</summary>
    public static void Win(this Headless game, int count)
    {
        Games(Me, Outcome.Won, count);
        RankingManager.RankingScorePlusCheck(true);
        CupEventManager.ReportGame(Outcome.Won, 60);
        game.Settle();
    }

    /// <summary>What follows a game that the server has noted; the answer says whether it is over.</summary>
    public static Func<bool> Judge(this Headless game, Outcome outcome)
    {
        bool over = false;
        UserEventGameJudge.EventJudge(outcome, Games(Me, outcome), () => over = true);
        game.Settle();
        game.Wait(.4);
        return () => over;
    }

    /// <summary>Leaves only these rewards in the chest, by their place in the event's list, in the last drawers.</summary>
    public static void Leave(params int[] rewards)
    {
        int id = DrawerBox.NowUserEventMaster!.event_id;
        SaveData.NewEventGetRecord(id, string.Concat(Enumerable.Range(0, 25).Select(index => rewards.Contains(index) ? "0_" : "1_")));
        SaveData.NewEventSlotRecord(id, string.Concat(Enumerable.Range(0, 25).Select(index => index < 25 - rewards.Length ? "1_" : "0_")));
    }
}
