namespace Shogi.Rules;

// The endings that the position alone doesn't show.
public partial class GameProgram
{
    /// <summary>The longest game; one move more is a draw.</summary>
    public const int MoveLimit = 1000;

    private const int Repetitions = 4;

    /// <summary>The positions that moves have led to, in order. The start is not among them.</summary>
    private readonly List<(ulong Key, int Mover, bool Check)> _history = [];

    /// <summary>
    /// Notes the move that has just been made on the position and tells whether it ends the game by repetition or by the move limit, in this order.
    /// Either goes before a mate, which the caller sees in the lack of legal moves.
    /// </summary>
    /// <param name="turn">The number of the move, from 1.</param>
    public Verdict? Judge(int mover, int turn)
    {
        kyokumen.GetKingPosi(out var kingS, out var kingE);
        var king = mover == 0 ? kingE : kingS;
        var key = ZobristHashKeyGen.Instance.generateByFullState(kyokumen, mover);
        _history.Add((key, mover, king.dan != 0 && kyokumen.GetOute(1 - mover, king).Count > 0));

        Span<bool> alwaysChecked = [true, true];
        var times = 0;
        for (var i = _history.Count - 1; i >= 0; i--)
        {
            if (_history[i].Key == key && ++times == Repetitions)
            {
                return alwaysChecked[0] == alwaysChecked[1] ? new(EndReason.Repetition) : new(EndReason.PerpetualCheck, alwaysChecked[0] ? 0 : 1);
            }
            alwaysChecked[_history[i].Mover] &= _history[i].Check;
        }
        return turn > MoveLimit ? new(EndReason.MoveLimit) : null;
    }

    /// <summary>Forgets the move that was judged last, when it is taken back.</summary>
    public void ForgetMove()
    {
        if (_history.Count > 0) { _history.RemoveAt(_history.Count - 1); }
    }
}
