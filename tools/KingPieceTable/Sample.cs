using Shogi.Rules;

namespace Shogi.Tools.KingPieceTable;

/// <summary>One position as the side to move sees it, as if it were the first player.</summary>
internal sealed class Sample
{
    private readonly byte[] _board = new byte[81];
    private readonly byte[] _hands = new byte[18];

    public Sample(Kyokumen position, int side, GameProgram.Te best, int score)
    {
        (Best, Score) = (best, score);
        if (side == 1)
        {
            position = position.Clone();
            position.Reverse();
            var turned = best;
            turned.Reverse();
            Best = turned;
        }
        for (var s = 0; s < 81; s++) _board[s] = (byte)position.Board[s / 9 + 1][s % 9 + 1];
        for (var i = 0; i < 18; i++) _hands[i] = (byte)position.Hand[i / 9][i % 9];
    }

    /// <summary>The move that the engine chose.</summary>
    public GameProgram.Te Best { get; }

    public int Score { get; }

    public void Fill(Kyokumen position)
    {
        for (var s = 0; s < 81; s++) position.Board[s / 9 + 1][s % 9 + 1] = (KOMAINF)_board[s];
        for (var i = 0; i < 18; i++) position.Hand[i / 9][i % 9] = _hands[i];
    }
}
