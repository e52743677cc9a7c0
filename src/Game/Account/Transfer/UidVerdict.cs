namespace Shogi.Game.Account;

/// <summary>What the server says of this device's transfer uid.</summary>
public enum UidVerdict
{
    /// <summary>None is stored, so nobody was asked.</summary>
    NoUid,

    Owner,

    /// <summary>Another device has confirmed that it has the save.</summary>
    Retired,

    /// <summary>The server has never heard of it, or has lost its data.</summary>
    Unknown,

    /// <summary>Nothing can be told, and nothing has changed.</summary>
    NoAnswer,
}
