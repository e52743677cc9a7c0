/*
 * Exchanges the contents of two variables, handed over by reference.
 */
namespace Shogi.Game.Store;

public static class GenericUtil
{
    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);
}
