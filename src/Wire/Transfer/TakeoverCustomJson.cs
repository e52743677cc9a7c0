namespace Shogi.Wire;

[MessagePackObject]
public sealed class TakeoverCustomJson : MessagePackObjectBase
{
    [Key(1)] public TakeoverCustomDto? takeover { get; set; }

    /// <summary>The ID is taken.</summary>
    [Key(2)] public bool exists { get; set; }

    /// <summary>False makes a device erase its save, so a reply that doesn't tell must not read as false.</summary>
    [Key(3)] public bool? isUid { get; set; }

    [Key(4)] public bool isPassword { get; set; }

    /// <summary>The version of a snapshot that the receiver can't take, else -1.</summary>
    [Key(5)] public int savedata_var { get; set; } = -1;

    [Key(6)] public TransferError error_code { get; set; }

    /// <summary>The ID is taken by the caller, who may have missed the reply that said so.</summary>
    [Key(7)] public bool own { get; set; }
}
