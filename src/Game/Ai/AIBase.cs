using System.Collections;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>
/// A computer player. <see cref="Think"/> starts and returns at once; the caller polls <see cref="GetProgressRate"/> once a
/// frame, and when it reads 100 <see cref="GetBestMove"/> has the answer. Whatever happens to a think, it gets there.
/// </summary>
public abstract class AIBase : Component, IComputerPlayer
{
    /// <summary>Values of a piece in hand, by base kind.</summary>
    protected static readonly int[] HandValue = [0, 104, 278, 308, 443, 533, 683, 770, 9999];

    /// <summary>Values of what stands on a square, by code; negative for side 1.</summary>
    protected static readonly int[] PieceValue = BothSides([0, 87, 232, 257, 369, 444, 569, 642, 9999, 534, 489, 510, 495, 444, 827, 945], -1, 0);

    /// <summary>Kinds of the king-piece table, by code: promoted small pieces are gold.</summary>
    protected static readonly int[] komaDictionary = BothSides([0, 1, 2, 3, 4, 5, 6, 7, 8, 5, 5, 5, 5, 5, 9, 10], 1, 10);

    private Routine? _routine;
    private Task? _work;
    private int _thinks;

    /// <summary>The player's own copy of the position it thinks about.</summary>
    protected Kyokumen kyokumen = new();

    protected internal int turn;
    protected int progressRate;

    /// <summary>The value that the last search gave its move.</summary>
    public int bestVal;

    /// <summary>The best move found so far; the empty move when there is none.</summary>
    public GameProgram.Te bestTe { get; protected set; }

    /// <summary>The best move of the think before.</summary>
    public GameProgram.Te preBestTe;

    public IAiScreen? gameControllerBase;
    public OpeningBookManager? bookManager;
    public int aiLevel;

    /// <summary>Draws noise and choices; tests give it a seed.</summary>
    public Random Random { get; set; } = RandomProvider.Loaded ?? Random.Shared;

    public void Init(int aiLevel, int turn)
    {
        (this.turn, this.aiLevel) = (turn, aiLevel);
        Configure(aiLevel);
    }

    /// <summary>Starts to think about a position; its first part runs inside this call. A think still running is given up.</summary>
    public void Think(Kyokumen kyokumen)
    {
        var mine = ++_thinks;
        _routine?.Stop();
        this.kyokumen = kyokumen.Clone();
        progressRate = 0;
        preBestTe = bestTe;
        _routine = Run(Guarded());

        // A think that fails must not leave its side without a move, and its caller waiting.
        IEnumerator Guarded()
        {
            var ended = false;
            try
            {
                yield return DetermineMove();
                ended = true;
            }
            finally
            {
                if (!ended && mine == _thinks && Alive) EndFailedThink();
            }
        }
    }

    /// <summary>Progress in percent; 100 when the answer is there.</summary>
    public virtual int GetProgressRate() => Math.Min(progressRate, 100);

    public GameProgram.Te GetBestMove() => bestTe;

    public void InitializeBestTe() => bestTe = default;

    public int GetTurn() => turn;

    protected internal virtual void Configure(int aiLevel)
    {
    }

    /// <summary>The think. It leaves its answer in <see cref="bestTe"/> and ends with progress 100.</summary>
    protected abstract IEnumerator DetermineMove();

    protected void SetProgressRate(int p, int q) => progressRate = (int)MathF.Ceiling(p * 100f / q);

    protected void SetProgressRate(float rate) => progressRate = (int)MathF.Ceiling(rate * 100);

    /// <summary>The pieces on the board and in the hands as side 0 sees them.</summary>
    protected static int Material(Kyokumen kyokumen)
    {
        var value = 0;
        for (var dan = 1; dan <= 9; dan++)
        {
            foreach (var code in kyokumen.Board[dan].AsSpan(1, 9)) value += PieceValue[(int)code];
        }
        for (var kind = 1; kind <= 7; kind++) value += HandValue[kind] * (kyokumen.Hand[0][kind] - kyokumen.Hand[1][kind]);
        return value;
    }

    /// <summary>
    /// Does heavy work on a worker. It may touch the copied position, but hands its results back to the routine; a think
    /// that was given up may still be at it, so one waits for the other.
    /// </summary>
    protected Task<T> Heavy<T>(Func<T> work)
    {
        var before = _work;
        var task = App.Current.Background.Run(() =>
        {
            try { before?.Wait(); }
            catch (AggregateException)
            {
                // Its own think has heard of it.
            }
            return work();
        });
        _work = task;
        return task;
    }

    /// <summary>Leaves some answer after a think that ended with an exception.</summary>
    protected virtual void EndFailedThink()
    {
        if (bestTe._to.dan == 0) bestTe = MiddleMove();
        progressRate = 100;
    }

    /// <summary>A legal move to play when there is no better answer.</summary>
    protected GameProgram.Te MiddleMove()
    {
        var moves = kyokumen.LegalMoves(turn);
        return moves.Length > 0 ? moves[moves.Length / 2] : default;
    }

    internal static int ValueOnBoard(int code) => PieceValue[code];

    internal static int ValueInHand(int kind) => HandValue[kind];

    private static int[] BothSides(int[] first, int sign, int offset) =>
        [.. first, .. first.Select(value => value == 0 ? 0 : value * sign + offset)];
}
