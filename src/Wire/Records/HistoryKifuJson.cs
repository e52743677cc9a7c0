/*
 * Packs the games against the computer as a list at index 1.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class HistoryKifuJson : MessagePackObjectBase
{
    [Key(1)] public List<HistoryKifuDto>? historyKifuList { get; set; }
}
