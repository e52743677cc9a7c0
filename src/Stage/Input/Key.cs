/*
 * The keys a KeyEvent can carry; None is the default value.
 */
namespace Shogi.Stage;

public enum Key { None, Tab, Enter, Space, Escape, Left, Right, Up, Down, Home, End, PageUp, PageDown, Backspace, Delete, A, C, V, X, Other }
