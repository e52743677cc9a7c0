/*
 * Plays a hundred games in one window, each with two moves by the player, a resignation and a
 * restart at another level, and prints the memory at intervals. Each step waits for a visible sign
 * that the one before it has taken effect, since a click sent too early could miss its target.
 */
using System.Collections;
using Shogi.Game.LocalGame;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>A hundred short games in a real window, against a weak, a middling and a strong level by turns. Memory must stay flat, and under 450 MB.</summary>
internal sealed class MemoryBenchmark : IBenchmark
{
    private static readonly int[] Levels = [1, 8, 12];

    public string Name => "memory";

    public void Run() => GameWindow.Run(static (app, _) => Play(app));

    private static IEnumerator Play(App app)
    {
        yield return GameWindow.Settle();
        yield return GameWindow.Click("title.computer", "setup.start");
        for (int game = 1; game <= 100; game++)
        {
            app.Clock.Scale = 6;
            // No book knows these, so the computer has to think.
            foreach (var (from, to) in ((string, string)[])[("9i", "9h"), ("1i", "1h")])
            {
                yield return GameWindow.Await("BoardView", "still");
                yield return GameWindow.Click(from, to);
                // An empty square shows that the move was accepted; only then does waiting for a
                // still board make sense.
                yield return GameWindow.Await(from, "empty");
            }
            yield return GameWindow.Await("BoardView", "still");
            yield return GameWindow.Click("board.resign", "play.resign.yes");
            yield return GameWindow.Await("play.again");
            if (game is 1 or 5 || game % 10 == 0)
            {
                // The working set also holds native memory, so the heap is told apart from it. No
                // collection is forced, as that would change what is measured.
                Console.WriteLine($"after {game} games: {Environment.WorkingSet / 1_000_000} MB, of which {GC.GetGCMemoryInfo().TotalCommittedBytes / 1_000_000} MB "
                    + $"are the runtime's heap and {GC.GetTotalMemory(forceFullCollection: false) / 1_000_000} MB its objects; "
                    + $"collections have held it up for {GC.GetTotalPauseDuration().TotalMilliseconds:F0} ms in all");
            }
            // Sets the level for the next game: after game 1 it is 8 + 1, after game 2 it is 12 +
            // 1, after game 3 it is 1 + 1.
            TaikyokuSetUpManager.CPUlevelChenge(Levels[game % Levels.Length] + 1);
            yield return GameWindow.Click("play.again");
            // The lance left 9i in the last game, so seeing it there again proves that the new
            // board is up.
            yield return GameWindow.Await("9i", "L");
        }
    }
}
