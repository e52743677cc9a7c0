/*
 * Checks the prize rates that a server announces against what it really hands out. Several players
 * draw at the same time through Draw, counting each prize by its item id in one shared dictionary,
 * and each returns the rates it was told before drawing. Compare then sets the counts against the
 * rates, by prize for the chi-square and the largest deviation, and by rarity for the printed
 * shares.
 */
using System.Collections.Concurrent;
using Shogi.Server.Tests;
using Shogi.Wire;

namespace Shogi.Bench;

/// <summary>A million draws from a server process, ten a call, against the rates that it tells games.</summary>
internal sealed class OddsBenchmark : IBenchmark
{
    /// <summary>
    /// Each of the four players makes 25,000 calls of ten draws, so 250,000 draws.
    /// </summary>
    private const int Draws = 1_000_000, Players = 4;

    public string Name => "odds";

    public void Run()
    {
        var folder = Directory.CreateTempSubdirectory("shogi-odds-");
        try { Task.Run(() => Compare(folder.FullName)).GetAwaiter().GetResult(); }
        finally { folder.Delete(recursive: true); }
    }

    private static async Task Compare(string folder)
    {
        using var server = new ServerProcess(folder);
        await server.Start();
        var drawn = new ConcurrentDictionary<int, int>();
        // All players ask the same server for its rates, so the first answer stands for the rest.
        var told = (await Task.WhenAll(Enumerable.Range(0, Players).Select(_ => Draw(server.Address, drawn))))[0];
        if (drawn.IsEmpty)
        {
            Console.WriteLine("Today no gacha is held: these are the days of its exchange");
            return;
        }
        // The sum of what was really drawn, not Draws, is the base, so the comparison also holds
        // if a player stopped early.
        double all = drawn.Values.Sum(), chiSquare = 0, worst = 0;
        foreach (var prize in told.gachaProvisionPercentDtoList!)
        {
            // With a rate of 2 % and 1,000,000 draws, 20,000 are expected. If 20,150 came, off is
            // 150, which adds 1.125 to the chi-square and is 0.015 points off the rate. A prize
            // that was never drawn counts as 0.
            double expected = all * prize.percent / 100, off = drawn.GetValueOrDefault(prize.item_id) - expected;
            (chiSquare, worst) = (chiSquare + off * off / expected, Math.Max(worst, Math.Abs(off) / all * 100));
        }
        foreach (var share in told.rarityList!)
        {
            int count = told.gachaProvisionPercentDtoList.Where(prize => prize.rarity == share.rarity).Sum(prize => drawn.GetValueOrDefault(prize.item_id));
            Console.WriteLine($"rarity {share.rarity}: told {share.percent} %, drawn {count / all * 100:F3} %");
        }
        Console.WriteLine($"{all:N0} draws of {drawn.Count} prizes: none is more than {worst:F3} points off its rate; "
            + $"chi-square {chiSquare:F1} at {told.gachaProvisionPercentDtoList.Count - 1} degrees of freedom");
    }

    private static async Task<GachaEventJson> Draw(Uri server, ConcurrentDictionary<int, int> drawn)
    {
        var player = await ScriptedAccount.Register(server, "bench");
        var events = await player.Call<UserEventMasterJson>(server, "/UserEvent/GetUserEventMaster", ("active_type", -1), ("app_ver", "5.9.0"));
        for (int call = 0; call < Draws / 10 / Players; call++)
        {
            var reply = await player.Call<GachaResultJson>(server, "/Gacha/DrawGacha", ("count", 10), ("gold", 9999), ("ticket", 0), ("isFree", 0), ("gachaticket", 9999));
            // An empty answer ends this player's draws. If that happens to all of them at the
            // first call, the dictionary stays empty and Compare says so.
            if (reply.gachaResults is not { Count: > 0 } items) break;
            // The players run in parallel on one dictionary, so the count has to be raised
            // atomically.
            foreach (var item in items) drawn.AddOrUpdate(item.item_id, 1, static (_, count) => count + 1);
        }
        return events.gachaEventJson!;
    }
}
