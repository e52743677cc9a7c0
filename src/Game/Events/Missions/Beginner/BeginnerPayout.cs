using Shogi.Game.Economy;

namespace Shogi.Game.Events;

/// <summary>The missions that a visit of the title has paid, and the reward for all as it was given when that was among them.</summary>
public sealed record BeginnerPayout(IReadOnlyList<BeginnerMission> Missions, Prize? AllClear);
