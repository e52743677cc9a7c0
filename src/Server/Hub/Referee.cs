using Shogi.Rules;

namespace Shogi.Server.Hub;

/// <summary>The board and the clocks of one game. It speaks of sides, not of seats.</summary>
internal sealed class Referee
{
    private readonly GameProgram _program;
    private readonly TimeRule _time;
    private readonly List<GameProgram.Te> _moves = [];

    /// <summary>When the clock of the side to move began or will begin to run; null while the clocks stand.</summary>
    private DateTime? _turnBegan;

    public Referee(GameSetup setup, GameProgress? saved = null)
    {
        (_program, _time) = (new GameProgram(setup.Teai), setup.Time);
        Progress = saved ?? new GameProgress("", [_time.Start, _time.Start]);
        // Played again, so that repetitions count on.
        foreach (var move in KifuUtility.StringToLegalKifu(Progress.Kifu, _program.kyokumen)) Make(move);
    }

    public GameProgress Progress { get; private set; }
    public IReadOnlyList<GameProgram.Te> Moves => _moves;
    public int SideToMove => _moves.Count & 1;

    /// <summary>When the side to move has lost on time.</summary>
    public DateTime? TimeUp => _turnBegan?.AddSeconds(Progress.Clocks[SideToMove] + Define.Grace);

    public void StartClock(DateTime at) => _turnBegan = at;

    /// <summary>So much time doesn't count for the side to move.</summary>
    public void Excuse(TimeSpan time) => _turnBegan += time;

    public double Left(int side, DateTime now) => Math.Max(0, Progress.Clocks[side] - (side == SideToMove ? Used(now) : 0));

    /// <param name="turn">The move's number, from 1.</param>
    public bool HasPlayed(int side, int turn, CommandMove move) => turn >= 1 && turn <= _moves.Count && (turn - 1 & 1) == side && Travelling(_moves[turn - 1]) == move;

    /// <summary>Gives the move as it was played; null, and nothing changes, when it isn't this side's turn or the move is not legal.</summary>
    public CommandMove? Play(int side, int turn, CommandMove move, DateTime now)
    {
        var asked = new GameProgram.Te(new(move.FromDan, move.FromSuji), new(move.ToDan, move.ToSuji), (KOMAINF)move.Koma, move.Promote);
        if (side != SideToMove || turn != _moves.Count + 1 || !_program.kyokumen.TryFindLegal(side, asked, out var legal)) return null;
        var clocks = Clocks(now);
        clocks[side] = _time.AfterMove(clocks[side]);
        Progress = new(Progress.Kifu + legal.PrintData(), clocks, Progress.Played + Used(now), Make(legal));
        _turnBegan = Progress.Verdict is null ? now : null;
        return Travelling(legal);
    }

    public void End(Verdict verdict, bool byAbsence, DateTime now)
    {
        Progress = new(Progress.Kifu, Clocks(now), Progress.Played + Used(now), verdict, byAbsence);
        _turnBegan = null;
    }

    public static CommandMove Travelling(GameProgram.Te te) => new(te._from.dan, te._from.suji, te._to.dan, te._to.suji, (int)te.koma, te.promote);

    private double[] Clocks(DateTime now) => [Left(0, now), Left(1, now)];

    private double Used(DateTime now) => _turnBegan is { } began ? Math.Max(0, (now - began).TotalSeconds) : 0;

    private Verdict? Make(GameProgram.Te move)
    {
        int mover = SideToMove;
        _program.kyokumen.Move(mover, ref move);
        _moves.Add(move);
        return _program.Judge(mover, _moves.Count) ?? (_program.kyokumen.CountMoves(SideToMove) == 0 ? new Verdict(EndReason.Mate, SideToMove) : null);
    }
}
