namespace Shogi.Game.AI;

/// <summary>What the players need of the board screens. Each starts harmless; the boards set it once, at start-up.</summary>
public static class AiHooks
{
    /// <summary>The next board applies the handicap.</summary>
    public static Func<bool> IsNormalGame { get; set; } = () => false;

    /// <summary>The handicap chosen, a number of <see cref="Rules.Kyokumen.TeaiName"/>.</summary>
    public static Func<int> TeaiConfig { get; set; } = () => 0;

    /// <summary>A mating problem is on the board.</summary>
    public static Func<bool> TumeshogiMode { get; set; } = () => false;

    /// <summary>The handicap of the game that starts now.</summary>
    internal static int Handicap => IsNormalGame() ? TeaiConfig() : 0;
}
