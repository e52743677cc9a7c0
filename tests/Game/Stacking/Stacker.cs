using Shogi.Game.Stacking;

namespace Shogi.Game.Tests.Stacking;

/// <summary>Plays the stacking game without a screen.</summary>
internal static class Stacker
{
    public static StackShogiGameController Begin(int seed, params StackShogiPieceType[] only)
    {
        var game = new StackShogiGameController(new Random(seed));
        if (only.Length > 0) game.Offer(only);
        game.InitializeState();
        game.EndInitialize();
        return game;
    }

    public static void Offer(this StackShogiGameController game, params StackShogiPieceType[] only)
    {
        foreach (float[] table in game.Lottery.Tables)
            for (int at = 0; at < table.Length; at++) table[at] = only.Contains((StackShogiPieceType)(at + 1)) ? 1 : 0;
    }

    /// <summary>Lets go and waits for the next piece or the end; gives the seconds that took.</summary>
    public static double Drop(this StackShogiGameController game, float x)
    {
        game.MovePiece(x);
        game.ReleasePiece();
        double seconds = 0;
        for (; game.currentState is StackShogiState.IsReleasing or StackShogiState.HasGrounded; seconds += 1 / 60.0)
        {
            Assert.True(seconds < 20, "The piece never came down");
            game.Step(1 / 60.0);
        }
        return seconds;
    }

    public static void Pass(this StackShogiGameController game, double seconds, int frames = 60)
    {
        for (int frame = 0; frame < Math.Round(seconds * frames); frame++) game.Step(1.0 / frames);
    }

    /// <summary>A tower built with care: of a few places each piece gets the lowest where it comes to rest and nothing falls.</summary>
    public static List<float> Careful(int seed, int count)
    {
        List<float> drops = [];
        for (var game = Begin(seed); drops.Count < count;)
        {
            var below = game.Tower!.Played;
            foreach (float x in Enumerable.Range(-8, 17).Select(static step => step * .17f)
                .OrderBy(x => below.Where(piece => Math.Abs(piece.X - x) < .6f).Max(static piece => (float?)piece.Y) ?? 0))
            {
                game = Replay(seed, [.. drops, x]);
                if (!game.IsRunning || !game.Tower!.IsAsleep) continue;
                drops.Add(x);
                break;
            }
            Assert.True(game.IsRunning && game.Tower!.IsAsleep, $"No place holds piece {drops.Count + 1}");
        }
        return drops;
    }

    /// <summary>Every piece has five seconds to come to rest.</summary>
    public static StackShogiGameController Replay(int seed, IEnumerable<float> drops)
    {
        var game = Begin(seed);
        foreach (float x in drops) game.Pass(5 - game.Drop(x));
        return game;
    }
}
