namespace Shogi.Wire;

/// <summary>The players who are online in one band of ratings.</summary>
[MessagePackObject]
public sealed class OnlineStatusDto
{
    [Key(0)] public int num { get; set; }
}
