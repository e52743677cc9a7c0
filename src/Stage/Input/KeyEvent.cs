namespace Shogi.Stage;

/// <summary>A key going down. <see cref="Control"/> is the command key on macOS.</summary>
public readonly record struct KeyEvent(Key Key, bool Shift = false, bool Control = false, bool Repeated = false);
