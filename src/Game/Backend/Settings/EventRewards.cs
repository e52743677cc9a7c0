using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>What the live event gives.</summary>
/// <param name="Steps">The 25 rewards on the way, in order.</param>
/// <param name="CompleteAvatar">Hair, face, head, body, both accessories, decoration, food and cushion of the last reward; null when its row is faulty.</param>
public sealed record EventRewards(IReadOnlyList<MasterUserEventRewardMpo> Steps, MasterUserEventRewardMpo Complete, IReadOnlyList<int>? CompleteAvatar);
