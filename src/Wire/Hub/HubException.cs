namespace Shogi.Wire;

/// <summary>The hub has answered a call with an error; the message is its text, such as <see cref="Define.RoomFull"/>.</summary>
public sealed class HubException(string text) : Exception(text);
