namespace Shogi.Wire;

/// <param name="RoomMember">The own member.</param>
[MessagePackObject]
public readonly record struct JoinResult([property: Key(0)] RoomMember RoomMember);
