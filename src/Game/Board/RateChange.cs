namespace Shogi.Game.Board;

/// <summary>How an online game changes a rating.</summary>
public static class RateChange
{
    private const int FirstGames = 3, EarlyGames = 19, FirstBonus = 200, EarlyBonus = 100;

    /// <param name="result">0 won, 1 lost, 2 draw.</param>
    /// <param name="games">Online games played before; the first ones lift a winner faster.</param>
    public static int Of(int result, int mine, int enemy, bool handicap, int games)
    {
        float difference = handicap ? 0 : (enemy - mine) * .04f;
        float change = result switch
        {
            0 => Math.Clamp(16 + difference, 1, 31),
            1 => -Math.Clamp(16 - difference, 1, 31),
            _ => 0,
        };
        int bonus = result != 0 || games > EarlyGames ? 0
            : games <= FirstGames ? FirstBonus
            : enemy >= mine + EarlyBonus ? EarlyBonus
            : 0;
        return (int)MathF.Round(change, MidpointRounding.ToEven) + bonus;
    }
}
