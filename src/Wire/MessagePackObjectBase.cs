namespace Shogi.Wire;

/// <summary>The base of every reply, and the whole of one that only says whether the call succeeded.</summary>
/// <remarks>
/// A record is a MessagePack array. Its members have setters, so that a shorter array leaves the rest at their defaults.
/// New members go to the end: older games skip them.
/// </remarks>
[MessagePackObject]
public class MessagePackObjectBase
{
    public MessagePackObjectBase() => restData = UseRestData ? new RestData(TimeProvider.System) : null;

    /// <summary>Empty on success.</summary>
    [Key(0)] public string? error { get; set; } = "";

    [IgnoreMember] public RestData? restData { get; }

    [IgnoreMember] public virtual bool UseRestData => false;
}
