/*
 * Stands in for an online opponent and only notes what the board reports, the moves, turn changes
 * and a resignation, for a test to read afterwards. Calls with an empty body leave no trace.
 */
using Shogi.Game.Board;
using Shogi.Rules;

namespace Shogi.Game.Tests.Board;

/// <summary>An online game in which the person moves first.</summary>
internal sealed class FakeOnline : IOnlineGame
{
    public List<(bool Mine, int Turn)> Moves { get; } = [];
    public List<string> Told { get; } = [];
    public bool Resigned { get; private set; }

    public bool isSente => true;
    public bool FriendMode => false;
    public bool zevovuUsing => false;

    public (int Mine, int Enemy) RatesAfter(Outcome outcome) => default;
    public void SetMove(GameProgram.Te te, bool myMove, int turn) => Moves.Add((myMove, turn));
    public void SetResign() => Resigned = true;
    public void MoveShown()
    {
    }

    public void EndStudy()
    {
    }

    /// <summary>
    /// The flag is written with a capital, as "turn True".
    /// </summary>
    public void TurnChanged(bool mine) => Told.Add($"turn {mine}");

    public void ZevovuTurnEndCheck()
    {
    }
}
