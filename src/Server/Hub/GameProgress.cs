using Shogi.Rules;

namespace Shogi.Server.Hub;

/// <summary>How far a game has come. It is stored as JSON: a member that is added needs a default.</summary>
/// <param name="Clocks">Seconds by side, as the last move or the end left them.</param>
/// <param name="Played">Seconds that both have used.</param>
/// <param name="ByAbsence">The loser didn't resign, but went away.</param>
internal sealed record GameProgress(string Kifu, double[] Clocks, double Played = 0, Verdict? Verdict = null, bool ByAbsence = false);
