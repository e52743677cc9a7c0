using Shogi.Game.Economy;

namespace Shogi.Game.Events;

/// <summary>What some drawers held. It has been credited.</summary>
/// <param name="Complete">The reward for the whole chest, when these were its last.</param>
public sealed record DrawerFind(IReadOnlyList<int> Drawers, IReadOnlyList<Prize> Prizes, Prize? Complete);
