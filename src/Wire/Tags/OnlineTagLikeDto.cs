namespace Shogi.Wire;

/// <summary>The likes of one of the caller's tags.</summary>
[MessagePackObject]
public sealed class OnlineTagLikeDto
{
    [Key(0)] public int like_count { get; set; }

    /// <summary>Those of them that have been paid.</summary>
    [Key(1)] public int like_get { get; set; }
}
