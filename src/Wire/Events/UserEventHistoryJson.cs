/*
 * Lists UserEventHistory rows; the list is null until it is set.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class UserEventHistoryJson : MessagePackObjectBase
{
    [Key(1)] public List<UserEventHistory>? userEventHistoryList { get; set; }
}
