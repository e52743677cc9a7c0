using Shogi.Game.Shell;
using Shogi.Stage;

namespace Shogi.Game.Tests.Greetings;

internal static class Greeted
{
    /// <summary>Closes what comes, as an impatient player does with the back key, and tells what it was.</summary>
    public static List<string> CloseAll(this Headless game)
    {
        List<string> seen = [];
        for (game.Wait(.7); game.Top() is { } dialog; game.Wait(.7))
        {
            Assert.True(seen.Count < 20, "The pop-ups don't end: " + string.Join(' ', seen));
            seen.Add(dialog.GetType().Name);
            game.Press(Key.Escape);
        }
        return seen;
    }

    public static DivineManager Fortune(this Headless game) => game.Component<DivineManager>();

    /// <summary>Gives these numbers in turn, and for the roll of the suggestion always the same.</summary>
    internal sealed class Dice(float suggestion, params int[] numbers) : Random
    {
        private int _next;

        public override int Next(int maxValue) => numbers[_next++ % numbers.Length];

        public override float NextSingle() => suggestion;
    }
}
