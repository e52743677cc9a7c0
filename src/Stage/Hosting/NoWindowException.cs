namespace Shogi.Stage;

/// <summary>There is no display, or it opens no window.</summary>
public sealed class NoWindowException(string reason) : Exception($"No window can be opened: {reason}");
