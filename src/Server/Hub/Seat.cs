namespace Shogi.Server.Hub;

/// <summary>What a room knows of one of its two players.</summary>
internal sealed class Seat
{
    public GameStatus Status { get; } = new();

    /// <summary>Null while the player is connected.</summary>
    public DateTime? AwaySince { get; private set; }

    public bool IsHere => AwaySince is null;
    public bool IsReady => Status.connectType == ConnectType.Ready;
    public Rematch Rematch { get; set; }

    /// <summary>Greetings and the like since the last move.</summary>
    public int Remarks { get; set; }

    /// <summary>So much time doesn't count as absence.</summary>
    public void Excuse(TimeSpan time) => AwaySince += time;

    public void Set(ConnectType type, DateTime now)
    {
        Status.SetConnectType(type, now);
        AwaySince = type == ConnectType.Disconnect ? AwaySince ?? now : null;
    }
}
