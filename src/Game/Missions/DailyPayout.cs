using Shogi.Game.Economy;

namespace Shogi.Game.Missions;

/// <summary>What one report has earned. It is in the purse already.</summary>
public sealed record DailyPayout(IReadOnlyList<Prize> Missions, IReadOnlyList<Prize> AllClear);
