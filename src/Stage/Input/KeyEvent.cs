namespace Shogi.Stage;

public enum Key { None, Tab, Enter, Space, Escape, Left, Right, Up, Down, Home, End, PageUp, PageDown, Backspace, Delete, A, C, V, X, Other }

/// <summary>A key going down. <see cref="Control"/> is the command key on macOS.</summary>
public readonly record struct KeyEvent(Key Key, bool Shift = false, bool Control = false, bool Repeated = false);
