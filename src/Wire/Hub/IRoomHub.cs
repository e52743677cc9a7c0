namespace Shogi.Wire;

/// <summary>What a game may ask of the hub. The hub knows the caller by the connection's secret, whatever the arguments say.</summary>
public interface IRoomHub
{
    Task<JoinResult> Join(JoinRequest request);

    Task<ComebackResult> Comeback(string generateId, int platform, string ver);

    Task<bool> Leave(string? roomId, string generateId, int platform);

    /// <summary>Null when the caller sits in no such room.</summary>
    Task<KyokuInit?> Ready(string? roomId, string generateId, int platform, bool requestInit);

    Task<bool> CheckAlive(string generateId, int platform);

    Task<bool> Act(string? roomId, string generateId, int platform, string command);
}
