/*
 * Numbers the kinds of draw 0 to 2 by their order, so inserting one shifts those after it.
 */
namespace Shogi.Wire;

public enum DrawGachaType
{
    UseCurrency,
    FirstFree,
    FreeVideo,
}
