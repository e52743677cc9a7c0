using Shogi.Game.Avatars;

namespace Shogi.Game.Shop;

/// <summary>A part that was drawn or chosen, and what became of it.</summary>
/// <param name="Class">Null where it isn't known any more.</param>
/// <param name="Zevovu">Given in the place of a part that isn't new.</param>
public sealed record GachaResult(AvatarMaster Part, GachaClass? Class, bool IsNew, int Zevovu);
