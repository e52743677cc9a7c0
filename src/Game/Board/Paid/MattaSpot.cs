namespace Shogi.Game.Board;

/// <summary>Where take-backs are asked for.</summary>
public enum MattaSpot
{
    Normal,

    /// <summary>A mating problem, which has limits of its own.</summary>
    Stage,
    NormalKansou,
    OnlineKansou,
}
