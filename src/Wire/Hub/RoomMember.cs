/*
 * Holds a player's public data under keys 0 to 13, which are serialized, beside four identity
 * members that are ignored and so stay with the holder. The constructor resets those four, so a
 * member just read from the wire has no identity until its holder sets one. MemberId is built from
 * them on each call, and the two Create methods give a blank member or a reseated copy.
 */
namespace Shogi.Wire;

/// <summary>One player of a room, as the other may see them. Who they are to the server doesn't travel.</summary>
[MessagePackObject]
public record struct RoomMember
{
    public const string NoName = "名無し";

    /// <summary>
    /// An array payload fills the parameters by position, so they must stay in key order. UserId
    /// becomes -1 and not 0, because IsDefault takes 0 for a blank member.
    /// </summary>
    [SerializationConstructor]
    public RoomMember(string? RoomId, int Rate, int Grade, int PlayerId, string? Name, GameStatus? gameStatus, string? Icon,
        int Count_All, int Count_Win, int Win_Consective, int Tactics, string? Log_Battle, int Platform, int Battle_Card)
    {
        (this.RoomId, this.Rate, this.Grade, this.PlayerId, this.Name, this.gameStatus, this.Icon) = (RoomId, Rate, Grade, PlayerId, Name, gameStatus, Icon);
        (this.Count_All, this.Count_Win, this.Win_Consective, this.Tactics) = (Count_All, Count_Win, Win_Consective, Tactics);
        (this.Log_Battle, this.Platform, this.Battle_Card) = (Log_Battle, Platform, Battle_Card);
        (GenerateId, Ver, UserId, EventId) = ("", "", -1, -1);
    }

    /// <summary>Empty in a refusal.</summary>
    [Key(0)] public string? RoomId { get; set; }

    [Key(1)] public int Rate { get; set; }

    /// <summary>The index of the rank.</summary>
    [Key(2)] public int Grade { get; set; }

    /// <summary>The seat, counted from 1. It doesn't tell who moves first.</summary>
    [Key(3)] public int PlayerId { get; set; }

    [Key(4)] public string? Name { get; set; }
    [Key(5)] public GameStatus? gameStatus { get; set; }
    [Key(6)] public string? Icon { get; set; }
    [Key(7)] public int Count_All { get; set; }
    [Key(8)] public int Count_Win { get; set; }
    [Key(9)] public int Win_Consective { get; set; }
    [Key(10)] public int Tactics { get; set; }
    [Key(11)] public string? Log_Battle { get; set; }
    [Key(12)] public int Platform { get; set; }
    [Key(13)] public int Battle_Card { get; set; }

    [IgnoreMember] public string? GenerateId { get; set; }
    [IgnoreMember] public string? Ver { get; set; }
    [IgnoreMember] public int UserId { get; set; }
    [IgnoreMember] public int EventId { get; set; }

    /// <summary>The seat, counted from 0; -1 for a blank member.</summary>
    [IgnoreMember] public readonly int GetPlayerIndex => PlayerId - 1;

    /// <summary>
    /// Computed from the current GenerateId and Platform. While GenerateId is still empty, two
    /// members on one platform get the same id.
    /// </summary>
    [IgnoreMember] public readonly string MemberId => ConvertMemberId(GenerateId, Platform);
    /// <summary>
    /// True for a blank member from Create and for default(RoomMember), which skips the
    /// constructor; the constructor's -1 makes it false.
    /// </summary>
    [IgnoreMember] public readonly bool IsDefault => UserId == 0;

    public static string ConvertMemberId(string? generateId, int platform) => FormattableString.Invariant($"{generateId}{Define.SplitId}{platform}");

    /// <summary>A blank member.</summary>
    public static RoomMember Create(string roomId = "") => new(roomId, 0, 0, 0, NoName, new GameStatus(), "", 0, 0, 0, 0, "", 0, 1) { UserId = 0, EventId = 0 };

    /// <summary>
    /// Copies the struct, identity members included, so the argument keeps its own seat. Pass 1 for
    /// seat index 0.
    /// </summary>
    public static RoomMember Create(RoomMember member, int playerId) => member with { PlayerId = playerId };
}
