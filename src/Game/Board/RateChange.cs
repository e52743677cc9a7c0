using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>How an online game changes a rating.</summary>
public static class RateChange
{
    private const int FirstGames = 3, EarlyGames = 19, FirstBonus = 200, EarlyBonus = 100;

    /// <param name="games">Online games played before; the first ones lift a winner faster.</param>
    public static int Of(Outcome result, int mine, int enemy, bool handicap, int games)
    {
        float difference = handicap ? 0 : (enemy - mine) * .04f;
        float change = result switch
        {
            Outcome.Won => Math.Clamp(16 + difference, 1, 31),
            Outcome.Lost => -Math.Clamp(16 - difference, 1, 31),
            _ => 0,
        };
        return (int)MathF.Round(change, MidpointRounding.ToEven) + Bonus(result, mine, enemy, games);
    }

    /// <summary>What a newcomer gets on top of a win.</summary>
    public static int Bonus(Outcome result, int mine, int enemy, int games) => result != Outcome.Won || games > EarlyGames ? 0
        : games <= FirstGames ? FirstBonus
        : enemy >= mine + EarlyBonus ? EarlyBonus
        : 0;

    /// <summary>How much of a change that has been booked was such a bonus: its whole hundreds, since no game is worth more than 31 by itself.</summary>
    public static int BonusWithin(int change) => change / EarlyBonus * EarlyBonus;
}
