/*
 * None, the default, is what InputRouter puts in wheel events.
 */
namespace Shogi.Stage;

public enum PointerButton { None, Left, Right, Middle }
