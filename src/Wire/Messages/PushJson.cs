namespace Shogi.Wire;

[MessagePackObject]
public sealed class PushJson : MessagePackObjectBase
{
    /// <summary>The one that was sent, or a new one, which has no topics yet.</summary>
    [Key(1)] public string? token { get; set; }

    /// <summary>Oldest first.</summary>
    [Key(2)] public List<PushDto>? messages { get; set; }
}
