using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>The rule that goes with a search. Only that of a friend room's host counts.</summary>
/// <param name="Create">1 opens a friend room, 0 enters one.</param>
/// <param name="FirstPlayer">0 when the host moves first.</param>
public sealed record MatchingParameter(int Create = 0, int FirstPlayer = 0, int Teai = 0, TimeLimitType TimeType = TimeLimitType.PerOneMovePlus, int TimeNum = 30);
