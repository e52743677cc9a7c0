namespace Shogi.Game.Avatars;

/// <summary>What the tiles of the catalogue ask of the dressing room or the shop that they lie in.</summary>
public interface IAvatarScreen
{
    /// <summary>What the figure on the screen wears now.</summary>
    AvatarData Avatar { get; }

    /// <summary>A tile was tapped: put its part on, or offer it when the tile sells it.</summary>
    void Choose(AvatarMaster part, bool shop);

    /// <summary>This is the part to name under the figure.</summary>
    void ShowName(AvatarMaster part);
}
