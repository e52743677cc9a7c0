/*
 * Packs the database's time as text, null when unset.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class TimeJson : MessagePackObjectBase
{
    [Key(1)] public string? database_time { get; set; }
}
