namespace Shogi.Wire;

/// <summary>The calls of both directions. An id is the 32-bit FNV-1a hash of the name.</summary>
public enum HubMethod
{
    Join = 805458841,
    Comeback = -1641170674,
    Leave = -97570208,
    Ready = 197800596,
    CheckAlive = -832166760,
    Act = -1881875157,
    OnJoin = -1297457280,
    OnAct = 874602716,
    OnResult = 1937311401,
    OnCheckAlive = 1455365449,
}
