using System.Globalization;
using System.Text;

namespace Shogi.Wire;

/// <summary>A member's turn and connection.</summary>
[MessagePackObject]
public sealed class GameStatus
{
    private readonly StringBuilder _log = new();

    [Key(0)] public bool isMyTurn { get; set; }
    [Key(1)] public float onePlayLifeTime { get; set; }
    [Key(2)] public float reserveLifeTime { get; set; }
    [Key(3)] public ConnectType connectType { get; set; }

    /// <summary>The number of moves played, for the history.</summary>
    [IgnoreMember] public int paifuIndex { get; set; }

    [IgnoreMember] public bool IsDisConnect => connectType is ConnectType.Disconnect or ConnectType.NoResponse;

    /// <summary>What has happened to the connection, as "type|move|minute:second" joined by "~". It never travels.</summary>
    [IgnoreMember]
    public string log
    {
        get
        {
            lock (_log) return _log.ToString();
        }
    }

    public void InitLifeTime() => (isMyTurn, onePlayLifeTime, reserveLifeTime) = (false, 3, 13);

    public void SetConnectType(ConnectType type, DateTime now)
    {
        // Getting ready is no event of the line.
        bool noted = type != connectType && (int)type + (int)connectType != 1;
        connectType = type;
        if (!noted) return;
        lock (_log) _log.Append(_log.Length > 0 ? "~" : "").Append(CultureInfo.InvariantCulture, $"{(int)type}|{paifuIndex}|{now.Minute}:{now.Second}");
    }
}
