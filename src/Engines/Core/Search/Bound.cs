/*
 * Tells an upper limit, a lower limit and an exact value apart; None is zero, the default.
 */
namespace Shogi.Engines.Core;

internal enum Bound
{
    None,
    Upper,
    Lower,
    Exact,
}
