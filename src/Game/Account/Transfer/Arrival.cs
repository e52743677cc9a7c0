namespace Shogi.Game.Account;

/// <summary>How the receiving of a save has ended. With all but the first, the device's own save is as it was.</summary>
public enum Arrival
{
    Complete,
    Declined,
    NoSuchName,
    NoMatch,
    CannotConnect,
    OwnerIsBeingDeleted,
    OtherVersion,
    Failed,
}
