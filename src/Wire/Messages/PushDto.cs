/*
 * Carries one message of PushJson's list, with the topic it belongs to.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class PushDto
{
    [Key(0)] public long id { get; set; }
    [Key(1)] public string topic { get; set; } = "";
    [Key(2)] public string title { get; set; } = "";
    [Key(3)] public string body { get; set; } = "";
}
