namespace Shogi.Wire;

/// <summary>Likes that the caller's tags have got.</summary>
[MessagePackObject]
public sealed class OnlineTagLikeDto
{
    [Key(0)] public int like_count { get; set; }

    /// <summary>Those of them that have been paid.</summary>
    [Key(1)] public int like_get { get; set; }
}
