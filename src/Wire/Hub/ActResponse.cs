namespace Shogi.Wire;

/// <summary>Commands that the hub passes on. The first one whose members are all ready starts the game.</summary>
[MessagePackObject]
public sealed class ActResponse
{
    [Key(0)] public RoomMember[]? Members { get; set; }

    /// <summary>Texts of <see cref="ReproductionAction"/>.</summary>
    [Key(1)] public List<string?>? CommandList { get; set; }
}
