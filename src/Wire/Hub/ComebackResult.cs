namespace Shogi.Wire;

/// <param name="RoomMember">The own member; without a room id when the hub refuses.</param>
/// <param name="NoGame">In a refusal: the game never began or was given up, and nobody has lost it.</param>
[MessagePackObject]
public readonly record struct ComebackResult([property: Key(0)] RoomMember RoomMember, [property: Key(1)] bool NoGame = false);
