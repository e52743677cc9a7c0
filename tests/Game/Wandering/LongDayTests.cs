/*
 * Runs one game through 24 simulated hours in a single loop. Every hour it visits all the screens,
 * plays a short game, idles in quarter-second frames until the hour is full, then compares the
 * clocks and records memory and running load. After the loop the last hours are held against the
 * early ones. The game's real time drives the machine's clock, and the server's time is copied
 * from it again and again.
 */
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Game.Tests.Events;
using Shogi.Game.Tests.LocalGame;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Wandering;

/// <summary>The game stays open for a day and a night: <c>tests/Game/shake day</c>.</summary>
public sealed class LongDayTests() : GameTest(greets: true)
{
    private const double Frame = .25, Megabyte = 1 << 20;

    private static readonly string[] Screens =
    [
        Scene.Title, Scene.AvatarShop, Scene.AvatarChange, Scene.MyPage, Scene.Record, Scene.KifuplaySetUp, Scene.StageSelect, Scene.Help, Scene.OnlineRanking,
        Scene.StackShogi, Scene.Setting, Scene.NormalTikyokuSetup,
    ];

    [Fact(Explicit = true)]
    public void TheClocksStayRightAndTheMemoryFlat()
    {
        var begin = Occasion.Drawers;
        using var game = Occasion.StartAt(begin);
        // Only stepped frames move this clock, so a day passes as fast as the frames can be
        // computed.
        DateTimeConverter.Machine = () => begin.AddSeconds(game.App.Clock.RealTime);
        GameMoveController.UsualPlayers = new FakePlayers();
        List<(double Heap, double Process, int Load)> hours = [];
        for (int hour = 1; hour <= 24; hour++)
        {
            // Every screen and a game; the rest of the hour passes on one of the screens, where nobody tells the time.
            foreach (string screen in Screens) Visit(game, screen);
            var table = game.Begin();
            for (int moves = 0; moves < 10 && !table.gameEnd; moves++)
            {
                // The wait also ends when the game does, hence the second look at gameEnd before a
                // move is played.
                game.WaitFor(() => table.gameEnd || (table.IsPersonToMove && !table.komaMoving && !table.animating), 30);
                if (!table.gameEnd) game.Play(table.lastTeBuf[0]);
            }
            table.Resignation();
            game.Wait(6);
            // Odd hours idle on the screen at hour / 2, so 1 gives index 0 and 23 gives 11; even
            // hours give 0, the title.
            Visit(game, Screens[hour % 2 * (hour / 2)]);
            for (; game.App.Clock.RealTime < hour * 3600; Server.Now = DateTimeConverter.DateTimeNow()) game.Step(Frame);

            var now = DateTimeConverter.DateTimeNow();
            double late = (now - LoginTimer.NowDateTime).TotalSeconds, early = (Occasion.DrawersEnd - now).TotalSeconds - EventTimers.UserEventRestTimer;
            // Memory and load are measured on the same screen every hour, or the hours could not
            // be compared.
            Visit(game, Scene.Setting);
            hours.Add((GC.GetTotalMemory(forceFullCollection: true) / Megabyte, Environment.WorkingSet / Megabyte, game.App.Load.Components + game.App.Load.Routines));
            Console.WriteLine($"hour {hour}: clock {late:0.0} s late, event {early:0.0} s short, heap {hours[^1].Heap:0.0} MB, process {hours[^1].Process:0} MB, {hours[^1].Load} running");
            Assert.All([late, early], static seconds => Assert.InRange(seconds, -3, 3));
        }
        // The fixture keeps the log, and the first hours fill the caches.
        Assert.InRange(hours[^1].Heap - hours[5].Heap, double.MinValue, 3);
        // The lowest of the last six hours against the highest of the first eight, so a single
        // peak late in the day does no harm.
        Assert.InRange(hours[^6..].Min(static hour => hour.Process) - hours[..8].Max(static hour => hour.Process), double.MinValue, 30);
        Assert.Equal((hours[5].Load, 2), (hours[^1].Load, SaveData.TotalLogin));
    }

    private static void Visit(Headless game, string screen)
    {
        Server.Now = DateTimeConverter.DateTimeNow();
        game.App.Scenes.Load(screen);
        game.Wait(1);
        game.App.Capture(360).Dispose();
    }
}
