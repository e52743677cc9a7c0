/*
 * Packs one page of online game records at index 1.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class OnlineRecordJson : MessagePackObjectBase
{
    /// <summary>The records of a full page.</summary>
    public const int PageSize = 30;

    /// <summary>
    /// The widths are fixed and run from year to second, so such texts sort by time.
    /// </summary>
    public const string TimePattern = "yyyy-MM-dd'T'HH:mm:ss";

    [Key(1)] public List<OnlineRecordDto>? onlineRecordList { get; set; }
}
