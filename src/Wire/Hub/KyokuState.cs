namespace Shogi.Wire;

public enum KyokuState
{
    /// <summary>The game begins when both players are ready.</summary>
    Ready,
    Playing,

    /// <summary>The other player is awaited, for a rematch or after a restart of the hub: ask again.</summary>
    NextKyokuWait,

    /// <summary>The game is over.</summary>
    Shukyoku,
}
