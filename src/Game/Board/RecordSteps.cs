using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>
/// Steps a board through a record; <see cref="GameControllerBase.ShowRecord"/> makes it. The board's own position, log and side to move are
/// those shown. A step counts at once and its piece slides afterwards, so a quick second step cuts the slide short instead of being lost.
/// </summary>
public sealed class RecordSteps
{
    private readonly GameControllerBase _board;
    private readonly List<GameProgram.Te> _moves = [];

    internal RecordSteps(GameControllerBase board, IEnumerable<GameProgram.Te> moves, int first, int last)
    {
        _board = board;
        var position = board.gameProgram.kyokumen.Clone();
        foreach (var written in moves)
        {
            int side = _moves.Count % 2;
            if (!position.TryFindLegal(side, written, out var te))
            {
                Log.Warning($"The record ends at move {_moves.Count + 1}, which is not legal: {written}");
                break;
            }
            position.Move(side, ref te);
            _moves.Add(te);
        }
        Last = Math.Clamp(last, 0, _moves.Count);
        First = Math.Clamp(first, 0, Last);
    }

    /// <summary>The record's moves as they are played, each with what it captures, up to the first that isn't legal.</summary>
    public IReadOnlyList<GameProgram.Te> Moves => _moves;

    /// <summary>The number of moves shown.</summary>
    public int Turn => _board.log.Count;

    /// <summary>The ends between which <see cref="Turn"/> stays.</summary>
    public int First { get; }
    public int Last { get; }

    public bool AtStart => Turn <= First;
    public bool AtEnd => Turn >= Last;

    /// <summary>Steps forward make no sound.</summary>
    public bool Silent { get; set; }

    /// <summary>Another position is shown: once for a step, once for a jump.</summary>
    public event Action? Stepped;

    public void NextTurn()
    {
        if (AtEnd) return;
        _board.EndSlide();
        var te = Forward();
        _board.Slide(te, backwards: false, () =>
        {
            if (!Silent) GameControllerBase.PlayPieceSound();
            _board.Land(te);
            Redraw();
        });
        Tell();
    }

    public void BackTurn()
    {
        if (AtStart) return;
        _board.EndSlide();
        _board.Slide(Backward(), backwards: true, Redraw);
        Tell();
    }

    /// <summary>Jumps to a number of moves, or to the end that is nearest to it.</summary>
    public void SkipToTurn(int turn)
    {
        turn = Math.Clamp(turn, First, Last);
        if (turn == Turn) return;
        _board.EndSlide();
        while (Turn < turn) Forward();
        while (Turn > turn) Backward();
        Redraw();
        Tell();
    }

    public void SkipToGameStartTurn() => SkipToTurn(First);

    public void SkipToGameEndTurn() => SkipToTurn(Last);

    private GameProgram.Te Forward()
    {
        var (game, te) = (_board.gameProgram, _moves[Turn]);
        game.kyokumen.Move(game.gameSengo, ref te);
        _board.log.Add(te);
        // For whoever plays on from here.
        game.Judge(game.gameSengo, Turn);
        game.gameSengo = 1 - game.gameSengo;
        return te;
    }

    private GameProgram.Te Backward()
    {
        var (game, te) = (_board.gameProgram, _board.log[^1]);
        game.gameSengo = 1 - game.gameSengo;
        game.kyokumen.Back(game.gameSengo, te);
        game.ForgetMove();
        _board.log.RemoveAt(Turn - 1);
        return te;
    }

    private void Redraw()
    {
        _board.BoardRewrite();
        _board.MarkLastMove();
    }

    private void Tell()
    {
        _board.SituationWrite();
        Stepped?.Invoke();
    }
}
