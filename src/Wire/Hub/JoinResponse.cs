namespace Shogi.Wire;

/// <summary>Somebody has taken a seat.</summary>
[MessagePackObject]
public sealed class JoinResponse
{
    [Key(0)] public RoomMember[]? Members { get; set; }
    [Key(1)] public KyokuInit? KyokuInit { get; set; }
}
