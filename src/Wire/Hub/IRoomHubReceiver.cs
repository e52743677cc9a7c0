namespace Shogi.Wire;

/// <summary>What the hub tells a game: in order, on the connection's thread.</summary>
public interface IRoomHubReceiver
{
    void OnJoin(JoinResponse response);

    void OnAct(ActResponse response);

    void OnResult(ResultResponse response);

    void OnCheckAlive();
}
