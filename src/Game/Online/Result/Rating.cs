using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Online;

/// <summary>The arithmetic of ratings, in whole numbers.</summary>
public static class Rating
{
    /// <summary>What passes from the loser to the winner: 16, and one more or less for every 25 points between them.</summary>
    public static int Change(Outcome outcome, int mine, int enemy, bool handicap)
    {
        long lead = handicap ? 0 : (long)enemy - mine;
        return outcome switch
        {
            Outcome.Won => (int)Math.Clamp((1600 + 4 * lead) / 100, 1, 31),
            Outcome.Lost => -(int)Math.Clamp((1600 - 4 * lead) / 100, 1, 31),
            _ => 0,
        };
    }

    /// <summary>Both ratings after a game. The opponent's is only what this side reckons, to be shown.</summary>
    /// <param name="mine">Rating and number of games before.</param>
    public static (int Mine, int Enemy) After(Outcome outcome, (int Rate, int Games) mine, (int Rate, int Games) enemy, bool handicap)
    {
        int change = Change(outcome, mine.Rate, enemy.Rate, handicap);
        int own = Held(mine.Rate + change + RateChange.Bonus(outcome, mine.Rate, enemy.Rate, mine.Games));
        return (own, Held(enemy.Rate - change + RateChange.Bonus(Mirrored(outcome), enemy.Rate, own, enemy.Games)));

        static int Held(int rate) => Math.Clamp(rate, 0, SaveData.MaxRate);
    }

    /// <summary>The same game as the opponent sees it.</summary>
    public static Outcome Mirrored(Outcome outcome) => outcome switch { Outcome.Won => Outcome.Lost, Outcome.Lost => Outcome.Won, _ => outcome };
}
