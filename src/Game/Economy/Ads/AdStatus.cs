/*
 * Describes both the list of spots and a single view; None is the default.
 */
namespace Shogi.Game.Economy;

public enum AdStatus
{
    None,
    Loading,
    FailedToLoad,
    Loaded,
    Show,
}
