/*
 * Times the save data store against a real profile in a temporary folder. It first fills the
 * profile with 100 long records and 3000 counters, then times reads, in-memory changes, full
 * flushes and the frame that starts a background write. Finally it counts the file writes that a
 * burst of changes causes.
 */
using System.Diagnostics;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Bench;

internal sealed class StoreBenchmark : IBenchmark
{
    public string Name => "store";

    public void Run()
    {
        var folder = Directory.CreateTempSubdirectory("shogi-store");
        using (var profile = new FilePreferences(folder.FullName))
        {
            SaveData.Open(profile);
            for (int slot = 1; slot <= 100; slot++) SaveData.UserKifuRecord(slot, new string('歩', 1000));
            for (int id = 0; id < 3000; id++) SaveData.SenkeiCountSaveRecord(id, id);

            long sum = 0;
            // The reads add to a sum that is kept alive below, so the compiler cannot drop them as
            // unused.
            Measure("read a setting", 5_000_000, () => sum += SaveData.LooksOfKoma);
            Measure("read a counted value", 5_000_000, () => sum += SaveData.SenkeiCountLoad(77));
            Measure("change a setting", 5_000_000, () => SaveData.Diamond++);
            Measure("write the whole profile to the disk", 50, () =>
            {
                SaveData.Diamond++;
                profile.Flush();
            });
            // Only starting the write is timed; the flush that completes it runs between rounds
            // with the watch stopped.
            Measure("frame that starts a write", 50, () =>
            {
                SaveData.Diamond++;
                profile.FlushSoon();
                profile.Step(0);
            }, () => profile.Flush());

            int before = profile.WriteCount;
            for (int id = 0; id < 100; id++) SaveData.SetCpuSenkeiCount(id, id + 1);
            profile.Step(0);
            profile.Flush();
            Console.WriteLine($"file writes for 100 changed values: {profile.WriteCount - before}");
            GC.KeepAlive(sum);
        }
        // Replaces the disposed profile, so later use of the store does not reach it or the
        // deleted folder.
        SaveData.Open(new MemoryPreferences());
        folder.Delete(recursive: true);
    }

    private static void Measure(string what, int times, Action work, Action? between = null)
    {
        // A tenth of the rounds runs untimed as a warm-up: 5 before 50.
        for (int i = 0; i < times / 10; i++) work();
        between?.Invoke();
        var spent = new Stopwatch();
        if (between == null)
        {
            spent.Start();
            for (int i = 0; i < times; i++) work();
        }
        else
        {
            for (int i = 0; i < times; i++)
            {
                spent.Start();
                work();
                spent.Stop();
                between();
            }
        }
        double microseconds = spent.Elapsed.TotalMicroseconds / times;
        Console.WriteLine(microseconds < 1 ? $"{what}: {microseconds * 1000:0} ns" : $"{what}: {microseconds:0} µs");
    }
}
