/*
 * Tracks this device's save, letting each erasure be repeated only once.
 */
namespace Shogi.Game.Account;

public enum TakeoverState
{
    NoUid,
    UidExists,
    Erased,
    ErasedTwice,
}
