namespace Shogi.Wire;

/// <summary>Why a save is not handed out. Players are told the same of the first three.</summary>
public enum TransferError
{
    None,
    NoSuchName,
    WrongPassword,
    NoMatch,
    CannotServe,
    Version,
    OwnerIsBeingDeleted,
}
