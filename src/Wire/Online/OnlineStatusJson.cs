namespace Shogi.Wire;

[MessagePackObject]
public sealed class OnlineStatusJson : MessagePackObjectBase
{
    /// <summary>A row for each of the <see cref="RatingBands"/>.</summary>
    [Key(1)] public List<OnlineStatusDto>? list { get; set; }

    /// <summary>1 while handicap rooms are open.</summary>
    [Key(2)] public int komaochi { get; set; }
}
