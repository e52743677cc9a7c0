/*
 * Times the frames of the stacking game with a tall pile of pieces, first from near and then
 * zoomed out. Play waits for the title, loads the scene, and fixes the lottery before it starts
 * the game. It then places the pieces itself through the tower's CurrentPiece and Release, without
 * waiting for frames between them. Frames goes on dropping pieces while it collects the work of
 * each frame.
 */
using System.Collections;
using Shogi.Game.Stacking;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>Sixty pieces in a real window, all of them in sight and in motion.</summary>
internal sealed class StackingBenchmark : IBenchmark
{
    private const int Pieces = 60;

    public string Name => "stacking";

    public void Run() => GameWindow.Run(Play);

    private static IEnumerator Play(App app, WindowHost host)
    {
        yield return Wait.Until(() => app.Scenes.Active == Scene.Title);
        app.Scenes.Load(Scene.StackShogi);
        // Reaches into the loaded scene for its one game; Single throws if there is not exactly
        // one.
        var game = app.Scenes.Root!.Tree().OfType<StackShogiScreen>().Single().Game;
        // Promoted pieces neither merge nor fall apart.
        foreach (float[] table in game.Lottery.Tables)
            for (int at = 0; at < table.Length; at++) table[at] = at >= (int)StackShogiPieceType.Ou ? 1 : 0;
        // Follows the change of the tables, so that the measured game begins with them.
        game.InitializeState();
        yield return Wait.Until(() => game.IsRunning);
        var tower = game.Tower!;
        // Lays the pieces out in 15 rows of four: piece 5 gets x = 1 * 0.88 - 1.32 = -0.44 and y =
        // 0.55 + 1 * 1.04 = 1.59. The division is between integers, so four neighbours share a
        // height. Release drops the current piece, and a new one has to be made before the next
        // round can place it.
        for (int piece = 0; piece < Pieces; piece++)
        {
            (tower.CurrentPiece.X, tower.CurrentPiece.Y, tower.CurrentPiece.Angle) = (piece % 4 * .88f - 1.32f, .55f + piece / 4 * 1.04f, 0);
            tower.Release();
            tower.InstanitiatePiece(piece);
        }
        yield return Frames("from near");
        game.ZoomOut();
        yield return Frames("from afar");

        IEnumerator Frames(string how)
        {
            List<double> times = [];
            // Pieces fall at frames 0, 30, 60 and 90, so each call adds four, and the second view
            // is measured with more pieces than the first.
            for (int frame = 0; frame < 120; frame++)
            {
                // One more piece now and then keeps the whole tower awake.
                if (frame % 30 == 0)
                {
                    tower.CurrentPiece.Y -= .5f;
                    tower.Release();
                    tower.InstanitiatePiece(Pieces);
                }
                yield return null;
                // Takes the work done in the frame, not the time between frames, so waiting for
                // the display does not count.
                times.Add(host.Work.TotalMilliseconds);
            }
            times.Sort();
            Console.WriteLine($"a frame with {tower.Played.Count} pieces {how}: {times[times.Count / 2]:F1} ms, nine of ten under {times[times.Count * 9 / 10]:F1} ms");
        }
    }
}
