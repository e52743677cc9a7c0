namespace Shogi.Tools.TsumeComposer;

/// <summary>Composes for hours in the background and steps aside while anyone measures speed.</summary>
internal static class Production
{
    /// <summary>How many of each length are wanted before the best are chosen, and how many climbs make a block of work.</summary>
    private static readonly (int Moves, int Wanted, int Climbs)[] Plan = [(1, 12000, 300), (3, 48000, 60), (5, 44000, 20)];

    public static void Run(string folder, int threads, TimeSpan time)
    {
        var pools = Plan.Select(plan => new Pool(folder, plan.Moves)).ToArray();
        var end = DateTime.UtcNow + time;
        var workers = Enumerable.Range(0, threads).Select(_ => new Thread(() => Work(pools, end)) { Priority = ThreadPriority.Lowest }).ToList();
        workers.ForEach(worker => worker.Start());
        workers.ForEach(worker => worker.Join());
        foreach (var (plan, pool) in Plan.Zip(pools))
            Console.WriteLine($"{plan.Moves} moves: {pool.Problems.Count} problems");
    }

    private static void Work(Pool[] pools, DateTime end)
    {
        while (DateTime.UtcNow < end)
        {
            // The length that is furthest behind comes next.
            var behind = Enumerable.Range(0, pools.Length).MinBy(i => (double)pools[i].Problems.Count / Plan[i].Wanted);
            if (pools[behind].Problems.Count >= Plan[behind].Wanted)
                return;
            var block = pools[behind].Take();
            var problems = new List<string>();
            for (var i = 0; i < Plan[behind].Climbs; i++)
            {
                Pause.WhileMeasuring();
                var seed = (ulong)Plan[behind].Moves << 48 | (ulong)block << 16 | (uint)i;
                if (new Composer(Plan[behind].Moves, new Dice(seed).Next()).Compose(out var sfen) != null)
                    problems.Add(sfen);
            }
            pools[behind].Add(block, problems);
        }
    }
}
