namespace Shogi.Game.Economy;

/// <summary>What a reward can be. All but the two avatars are balances.</summary>
public enum ItemType
{
    Diamond,
    Sakin,
    Zevovu,
    AvatarTicket,

    /// <summary>Its amount is the id of a part.</summary>
    Avatar,
    FirstShishiodoshiAvatar,
    GachaTicket,
}
