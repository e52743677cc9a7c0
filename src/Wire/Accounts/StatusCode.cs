namespace Shogi.Wire;

/// <summary>Where an account stands. The last two count as an account in use.</summary>
public enum StatusCode
{
    none,
    deleterequest,
    deleted,
    failedinsert,
    failedupdate,
}
