namespace Shogi.Wire;

[MessagePackObject]
public sealed class OnlineTagJson : MessagePackObjectBase
{
    /// <summary>The answer to writing or changing a tag holds that tag.</summary>
    [Key(1)] public List<OnlineTagDto>? onlineTagList { get; set; }
}
