namespace Shogi.Game.Shell;

/// <summary>What the start reads of the server's answer about a player.</summary>
/// <param name="Debug">The player may use the developer's tools.</param>
/// <param name="Registered">When the account was made.</param>
public sealed record UserRecord(string GenerateId, bool Debug, StatusCode StatusCode, DateTime Registered);

public enum StatusCode
{
    none,
    deleterequest,
    deleted,
    failedinsert,
    failedupdate,
}
