namespace Shogi.Game.Online;

/// <summary>Why a match can't go on.</summary>
public enum MatchEnd
{
    /// <summary>The hub can't be reached.</summary>
    NoLine,

    /// <summary>The password is in use by two others.</summary>
    Full,

    /// <summary>The game never began or was given up. Nobody has lost it.</summary>
    NoGame,

    /// <summary>The player has lost by staying away, and no screen is there to be told.</summary>
    Forfeited,

    /// <summary>The hub knows nothing of this seat.</summary>
    NoRoom,

    /// <summary>The hub holds this player for absent.</summary>
    NoResponse,

    /// <summary>The hub has refused a move of this player.</summary>
    MoveRefused,
}
