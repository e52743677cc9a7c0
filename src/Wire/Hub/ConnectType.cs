namespace Shogi.Wire;

/// <summary>A member's connection.</summary>
public enum ConnectType { Connect, Ready, Disconnect, Comeback, NoResponse }
