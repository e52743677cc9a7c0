/*
 * Plays the seasonal events on a day when they run: drawers, fountain, cup, ranking and the
 * reminders that an event is ending. Page starts the game on that day, lets the page's action
 * bring up its screen, waits and takes the picture. The helpers Chest, Poured and Crowded first
 * prepare the save or the server and return the game, so that a banner or a judged game can be
 * chained to them. They run after the start, so what the game has already read must be refreshed
 * by them.
 */
using Shogi.Game.Events;
using Shogi.Game.Store;
using Shogi.Game.Tests.Events;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using static Shogi.Game.Tests.Events.Occasion;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Drawers, fountain, cup and ranking.</summary>
public class EventSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("events-title", Drawers, static _ => { }),
        Page("events-title-picture", Drawers, static _ => { }, picture: "news_shogi_day"),
        Page("events-title-fountain", Fountain, static _ => { }),
        Page("events-drawers", Drawers, static game => Chest(game)),
        Page("events-drawers-help", Drawers, static game => Chest(game, "Icon.Help")),
        Page("events-exchange", Drawers, static game => Chest(game, "drawers.exchange", Localization.GetText("1504", 5), "drawers.open")),
        Page("events-exchange-short", Drawers, static game => Chest(game, "drawers.exchange", Localization.GetText("1504", 10))),
        Page("events-exchange-got", Drawers, static game => Chest(game, "drawers.exchange", Localization.GetText("1504", 5), "drawers.open").Wait(2)),
        Page("events-win", Drawers, static game => game.Judge(Outcome.Won)),
        Page("events-win-got", Drawers, static game =>
        {
            Leave(13, 14);
            game.Judge(Outcome.Won);
            game.Tap("drawer.25");
            game.Wait(2);
        }),
        Page("events-fountain", Fountain, static game => Poured(game, 7).OpenBanner("fountain")),
        Page("events-fountain-done", Fountain, static game => Poured(game, 9).OpenBanner("fountain")),
        Page("events-fountain-help", Fountain, static game =>
        {
            // Poured has to run first, since it closes the dialog that would otherwise stand
            // before the banner.
            Poured(game, 3).OpenBanner("fountain");
            game.Tap("Icon.Help");
        }),
        Page("events-fountain-win", Fountain, static game => Poured(game, 3).Judge(Outcome.Won), .15),
        Page("events-fountain-near", Fountain, static game => Poured(game, 7).Judge(Outcome.Lost)),
        Page("events-fountain-lap", Fountain, static _ => new FountainLapDialog(ShishiodoshiEventManager.State!.Event).OpenOnce(), 2.08),
        Page("events-cup", Drawers, static game => Crowded(game).OpenBanner("cup")),
        Page("events-cup-empty", Drawers, static game => game.OpenBanner("cup")),
        Page("events-cup-help", Drawers, static _ => new CupEventHelpDialog().OpenOnce()),
        Page("events-cup-change", Drawers, static game =>
        {
            Crowded(game);
            // This dialog is made and destroyed without being opened, so only what its making
            // leaves behind counts. The second one follows four more wins, 16 in all instead of
            // 12, and so has a change to show.
            new CupEventPointChangeDialog(60).Destroy();
            game.Win(4);
            new CupEventPointChangeDialog(60).OpenOnce();
        }),
        Page("events-cup-prize", Drawers, static game =>
        {
            // The rivals and the wins have to be there before the reward is asked for.
            Crowded(game);
            CupEventManager.OpenRewardDialog(true, null);
        }),
        Page("events-ranking", Drawers, static game => Ranking(Crowded(game))),
        Page("events-ranking-month", Drawers, static game => Ranking(Crowded(game), "ranking.Month2")),
        Page("events-ranking-empty", Drawers, static game => Ranking(game)),
        Page("events-ranking-past", Drawers, static game => Ranking(game, "ranking.Generation")),
        Page("events-ranking-card", Drawers, static game => Ranking(Crowded(game), "Mika")),
        .. Enum.GetValues<EventEndingSoonDialog.EventType>().Select(static kind =>
            Page($"events-reminder-{(int)kind}", Drawers, _ => Remind(kind))),
        Page("events-reminder-picture", Drawers, static _ => Remind(EventEndingSoonDialog.EventType.Box), picture: "news_shogi_day"),
    ];

    /// <summary>
    /// Prepares a chest with seven opened drawers, opens its banner and then taps the given names
    /// in order. Without taps it stays on the chest itself.
    /// </summary>
    private static Headless Chest(Headless game, params string[] taps)
    {
        SaveData.Diamond = 40;
        // Loads the box before drawers are opened in it.
        DrawerBox.DataLoad();
        foreach (int drawer in (int[])[2, 6, 11, 14, 17, 20, 23]) DrawerBox.Open(drawer);
        // Set a second time so that the page begins with 40, whatever opening the drawers did to
        // the amount.
        SaveData.Diamond = 40;
        game.OpenBanner("drawers");
        foreach (string tap in taps) game.Tap(tap);
        return game;
    }

    /// <summary>
    /// The number of wins chooses the state of the fountain: 3 is early, 7 is near the end and 9 is
    /// done. A win judged afterwards comes on top, so 3 becomes 4.
    /// </summary>
    private static Headless Poured(Headless game, int wins)
    {
        Rival("Haru", 17);
        Games(Me, Outcome.Won, wins);
        // The games were written behind the running game's back; the visit makes it notice them,
        // and its message is then dismissed.
        game.Revisit();
        game.Dismiss("fountain.got");
        return game;
    }

    /// <summary>
    /// Fills the standings with rivals of different languages, with and without an avatar of their
    /// own, and two of them level at 15. The player's 12 wins come last, when the rivals are
    /// already there.
    /// </summary>
    private static Headless Crowded(Headless game)
    {
        Rival("銀冠の翁", 24, "Japanese", "89_1_6_41_0_0_1_1_1_-1_0_", 33, 5);
        Rival("Haru", 21, "English", "228_2_6_87_0_0_1_1_2_-1_0_", 27, 4);
        Rival("こまち", 19, "Japanese", "265_1_1_118_0_48_1_1_1_-1_0_", 23, 3);
        Rival("と金太郎", 15);
        Rival("Mika", 15, "English");
        Rival("小林子", 11, "Chinese");
        game.Win(12);
        return game;
    }

    /// <summary>
    /// A null tap keeps the view that the scene opens with. Tapping "Mika" works only after
    /// Crowded, which puts her on the list.
    /// </summary>
    private static void Ranking(Headless game, string? tap = null)
    {
        game.App.Scenes.Load(Scene.OnlineRanking);
        game.Wait(.3);
        if (tap is not null) game.Tap(tap);
    }

    /// <summary>
    /// The end is set 30 hours after the day on which the reminder pages start, so the time left is
    /// the same in every run.
    /// </summary>
    private static void Remind(EventEndingSoonDialog.EventType kind) => new ReminderSheet(kind, Drawers.AddHours(30), "655_658", static () => { }).OpenOnce();

    /// <param name="picture">Of the drawers' own.</param>
    private static ScreenPage Page(string name, DateTime day, Action<Headless> go, double wait = .9, string picture = "") => new(name, camera =>
    {
        // Must happen before the start, as the game reads this content from the server. The
        // picture is slipped in before the version, giving "picture": "news_shogi_day", "version"
        // and leaving the rest as it was.
        if (picture != "") GameTest.Server.EditContent("events/drawers.json", text => text.Replace("\"version\"", $"\"picture\": \"{picture}\", \"version\""));
        using var game = StartAt(day, camera.Player());
        SaveData.UserName = camera.Dress.PlayerName;
        go(game);
        // Most pages are still after .9 seconds; .15 and 2.08 catch a moment within a movement.
        game.Wait(wait);
        camera.Take(game);
    });
}
