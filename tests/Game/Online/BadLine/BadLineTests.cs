/*
 * Plays many online games at once through a proxy that disturbs the line, while the hub is killed
 * and started again, and then compares the server's database with what the players booked. Gather
 * starts the hub and registers the players in pairs, and Play steps them on one thread until they
 * are done. Each side of a game books it, so two rows stand for one game, and counts are halved or
 * doubled accordingly.
 */
using System.Diagnostics;
using System.Globalization;
using Dapper;
using Microsoft.Data.Sqlite;
using Shogi.Rules;
using Shogi.Server.Tests;
using Shogi.Stage;

namespace Shogi.Game.Tests.Online;

/// <summary>Games over a line that is cut, delayed and stalled, to a hub that is killed. <c>tests/Game/bad-line</c> plays 500.</summary>
public class BadLineTests : GameTest
{
    /// <summary>
    /// The first kill comes as soon as one game is booked, the next ones after more than 50 and
    /// more than 100 games.
    /// </summary>
    private const int GamesBetweenKills = 50;

    [Fact]
    public void BothSidesAndTheRecordAgreeAndNothingIsBookedTwice()
    {
        int games = int.Parse(Environment.GetEnvironmentVariable("SHOGI_BAD_LINE") ?? "8", CultureInfo.InvariantCulture);
        var folder = Directory.CreateTempSubdirectory("shogi-line-");
        // Play puts its own loop in place of this context, so it is kept here and restored even
        // when the test fails.
        var outer = SynchronizationContext.Current;
        try
        {
            using var server = new ServerProcess(folder.FullName);
            using var proxy = new BadProxy(server.Address.Port);
            var players = Gather(server, proxy, pairs: Math.Min(games, 24));

            int kills = Play(server, players, games);

            // The hub is stopped before the database is read, so nothing can be written during the
            // comparison. Without pooling the file is let go on closing, and the folder can be
            // deleted.
            server.Kill();
            using var database = new SqliteConnection($"Data Source={folder.GetFiles("*.db").Single().FullName};Pooling=false");
            var stored = database.Query<LinePlayer.Booking>("select play_id as PlayId, play_order as Side, result as Result, reason as Reason, kifu as Kifu from online_records").ToList();
            Assert.Empty(server.Errors.Concat(players.SelectMany(static player => player.Faults)));
            // Sorted as text, the two lists match only if the bookings agree in number and
            // content; a game booked twice on one side would show.
            Assert.Equal(Sorted(stored), Sorted(players.SelectMany(static player => player.Books)));
            // There may be more games than asked for, since those under way when the goal is
            // reached can still end.
            Assert.InRange(stored.Count / 2, games, int.MaxValue);
            Console.WriteLine(
                $"{stored.Count / 2} games ({string.Join(", ", stored.CountBy(static game => (EndReason)game.Reason).Select(static end => $"{end.Value / 2} {end.Key}"))}), " +
                $"{stored.Sum(static game => game.Kifu.Length) / 2 / KifuUtility.MoveLength} moves, {proxy.Cuts} cuts, {proxy.Stalls} stalls, {kills} kills of the hub, " +
                $"{players.Sum(static player => player.Restarts)} restarts of a player, {players.Sum(static player => player.Comebacks)} comebacks");
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outer);
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Numbers 0 and 1 form pair 0, 2 and 3 pair 1, and the even one hosts. Task.Run keeps the
    /// awaits off the caller's context, which is blocked until they are done.
    /// </summary>
    private static LinePlayer[] Gather(ServerProcess server, BadProxy proxy, int pairs) => Task.Run(async () =>
    {
        await server.Start();
        return await Task.WhenAll(Enumerable.Range(0, 2 * pairs).Select(async number =>
            new LinePlayer(await ScriptedAccount.Register(server.Address, $"P{number}"), server, proxy.Address, number / 2, hosts: number % 2 == 0)));
    }).GetAwaiter().GetResult();

    private static List<string> Sorted(IEnumerable<LinePlayer.Booking> books) => [.. books.Select(static book => book.ToString()).Order(StringComparer.Ordinal)];

    /// <summary>All players share one loop, as the parts of one game do. Gives the number of kills.</summary>
    private static int Play(ServerProcess server, LinePlayer[] players, int games)
    {
        var loop = new MainThread();
        SynchronizationContext.SetSynchronizationContext(loop);
        var (restart, kills, booked, sinceBooking) = (Task.CompletedTask, 0, 0, Stopwatch.StartNew());
        while (!players.All(static player => player.IsDone) || !restart.IsCompleted)
        {
            loop.Drain();
            int now = players.Sum(static player => player.Books.Count);
            // The watch restarts with each new booking, so the limit of 120 seconds is for a
            // standstill and not for the whole run.
            if (now != booked) sinceBooking.Restart();
            booked = now;
            Assert.True(sinceBooking.Elapsed.TotalSeconds < 120, $"Nothing goes on: {string.Join("; ", players.Where(static player => !player.IsDone))}");
            foreach (var player in players)
            {
                player.Tired = booked >= 2 * games;
                player.Step();
            }
            // No kill happens while the hub is still starting or once enough games are booked, so
            // the last games can finish.
            if (booked / 2 > kills * GamesBetweenKills && booked < 2 * games && restart.IsCompleted)
            {
                kills++;
                server.Kill();
                restart = Task.Run(server.Start);
            }
            Thread.Sleep(5);
        }
        // A failed start also counts as completed, and its exception comes out only here.
        restart.GetAwaiter().GetResult();
        return kills;
    }
}
