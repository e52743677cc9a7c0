namespace Shogi.Server.Hub;

/// <summary>How the clocks of a room run, in seconds.</summary>
/// <param name="Start">What each clock begins with.</param>
internal sealed record TimeRule(TimeLimitType Type, int Number, int Start)
{
    public int PerMove => Type == TimeLimitType.HaveTime ? 0 : Number;

    /// <param name="baseTime">For the rule whose number is only what a move adds.</param>
    public static TimeRule Of(TimeLimitType type, int number, int baseTime) => new(type, number, type switch
    {
        TimeLimitType.PerOneMovePlus => baseTime,
        TimeLimitType.HaveTime => number * 60,
        _ => number,
    });

    /// <summary>The clock of a player who has moved with so much left.</summary>
    public double AfterMove(double left) => Type == TimeLimitType.OneMoveTime ? Number : left + PerMove;
}
