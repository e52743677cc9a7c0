namespace Shogi.Game.Backend;

/// <param name="Due">When it is to be shown, in UTC.</param>
public sealed record Notification(string Title, string Body, DateTime Due = default);
