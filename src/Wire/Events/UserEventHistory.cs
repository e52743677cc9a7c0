/*
 * Pairs an item id with a user's name, as one row of UserEventHistoryJson.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class UserEventHistory
{
    [Key(0)] public int item_id { get; set; }
    [Key(1)] public string user_name { get; set; } = "";
}
