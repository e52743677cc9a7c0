namespace Shogi.Server.Hosting;

/// <summary>How an action differs from the usual one, which a player in good standing calls about the own account.</summary>
[Flags]
internal enum Access
{
    Player = 0,

    /// <summary>Needs no secret, and so has no caller.</summary>
    Open = 1,

    /// <summary>Its field generate_id names the player asked about, who need not be the caller.</summary>
    AboutOthers = 2,

    /// <summary>For accounts that the operator has marked as a developer's.</summary>
    Debug = 4,

    /// <summary>Also for an account that the operator has blocked.</summary>
    EvenBlocked = 8,

    /// <summary>Also for an account that has been deleted.</summary>
    EvenDeleted = 16,

    /// <summary>Its form may be as large as a whole save.</summary>
    Large = 32,

    /// <summary>Belongs to the way back into a running game, and so answers whoever has one during maintenance too.</summary>
    WayBack = 64,

    /// <summary>
    /// Its reply hands something over. With a key it is stored in the action's transaction and repeated for the same key, for a year:
    /// so it must hold neither a save nor anything secret.
    /// </summary>
    HandsOver = 128,
}
