namespace Shogi.Game.Online;

/// <summary>How far a game against a person has come on this screen.</summary>
public enum MatchPhase
{
    /// <summary>The hub hasn't said yet that both players are ready.</summary>
    Waiting,

    /// <summary>The players' cards are shown.</summary>
    Introducing,
    Playing,

    /// <summary>The game is over, but the hub hasn't told the result yet.</summary>
    Claiming,
    Ended,

    /// <summary>The line was lost for good, and the game with it.</summary>
    CutOff,
}
