namespace Shogi.Wire;

/// <summary>The present box numbers its kinds in its own way.</summary>
public enum PresentKind
{
    Diamond = 1,
    Sakin,
    Avatar,
    Zevovu,
    AvatarTicket,
    BattleCard,
    GachaTicket,
}
