namespace Shogi.Server.Hub;

/// <summary>A call from the hub to the player in a seat.</summary>
/// <param name="Body">A <see cref="JoinResponse"/>, an <see cref="ActResponse"/> or a <see cref="ResultResponse"/>.</param>
internal readonly record struct Letter(int Seat, object Body)
{
    public byte[] Pack() => Body switch
    {
        JoinResponse join => HubMessage.FromHub(HubMethod.OnJoin, join),
        ActResponse act => HubMessage.FromHub(HubMethod.OnAct, act),
        _ => HubMessage.FromHub(HubMethod.OnResult, (ResultResponse)Body),
    };
}
