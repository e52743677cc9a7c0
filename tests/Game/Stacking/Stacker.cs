using Shogi.Game.Art.Sprites;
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

    /// <summary>As a careful person aims: into the deepest hollow that has something on both sides.</summary>
    public static float Hollow(this StackShogiGameController game)
    {
        var played = game.Tower!.Played;
        return Enumerable.Range(-26, 53).Select(static step => step * .05f).Where(IsHeld).DefaultIfEmpty(played.Count > 0 ? played.MaxBy(static piece => piece.Y)!.X : 0)
            .MinBy(x => Landing(x) + .25f * Math.Abs(x));

        float On(StackShogiPiece piece, float x) => Math.Abs(piece.X - x) is var apart and < .9f ? piece.Y + MathF.Sqrt(.81f - apart * apart) : 0;
        float Landing(float x) => played.Select(piece => On(piece, x)).Append(.45f).Max();
        bool IsHeld(float x) => Landing(x) is var y && (y == .45f || played.Where(piece => On(piece, x) > y - .15f).Select(piece => Math.Sign(piece.X - x)).Distinct().Count() > 1);
    }
}
