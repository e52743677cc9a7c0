using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>One game as the hub has confirmed it. The board on the screen may be a move ahead, or full of study moves.</summary>
public sealed class MatchGame
{
    private readonly GameProgram _program;
    private readonly List<GameProgram.Te> _moves = [];
    private GameProgram.Te[] _legal = new GameProgram.Te[Kyokumen.MoveBufferSize];

    /// <param name="record">The moves so far of a game that is resumed.</param>
    public MatchGame(int teai, int side, string? record = null)
    {
        (Teai, Side, IsResumed) = (teai is >= 0 and <= Kyokumen.TeaiNameMaxCount ? teai : 0, side, record is not null);
        _program = new GameProgram(Teai);
        if (record is null) return;
        foreach (var te in KifuUtility.StringToLegalKifu(record, _program.kyokumen)) Play(te);
        if (_moves.Count * KifuUtility.MoveLength != record.Length) Log.Error("棋譜復元エラー");
    }

    public int Teai { get; }

    /// <summary>The player's side: 0 moves first.</summary>
    public int Side { get; }

    public bool isSente => Side == 0;
    public bool IsResumed { get; }
    public IReadOnlyList<GameProgram.Te> Moves => _moves;
    public int SideToMove => _moves.Count % 2;
    public Verdict? Verdict { get; internal set; }

    /// <summary>The hub has ended the game for an opponent whose line was gone.</summary>
    public bool EnemyWasAway { get; internal set; }

    /// <summary>What the side to move may play; good until the next move.</summary>
    public ReadOnlySpan<GameProgram.Te> LegalMoves()
    {
        int count = 0;
        _program.kyokumen.MakeMoves(SideToMove, ref count, ref _legal);
        return _legal.AsSpan(0, count);
    }

    /// <summary>False for a move that isn't legal now.</summary>
    internal bool Play(GameProgram.Te outside)
    {
        int mover = SideToMove;
        if (Verdict is not null || !_program.kyokumen.TryFindLegal(mover, outside, out var te)) return false;
        _program.kyokumen.Move(mover, ref te);
        _moves.Add(te);
        Verdict = _program.Judge(mover, _moves.Count) ?? (LegalMoves().IsEmpty ? new(EndReason.Mate, SideToMove) : null);
        return true;
    }
}
