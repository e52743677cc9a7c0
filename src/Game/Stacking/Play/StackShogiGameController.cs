using static Shogi.Game.Stacking.StackShogiState;

namespace Shogi.Game.Stacking;

/// <summary>
/// The course of a game. It moves in fixed steps whatever the frames do, so the same lots and the same drops give the same tower. What is asked
/// for in a state that doesn't allow it is dropped.
/// </summary>
public sealed class StackShogiGameController(Random random)
{
    /// <summary>A piece is held no further from the middle than this.</summary>
    public const float Reach = 2.6f;

    private const int Second = TowerPhysics.StepsASecond, waitTimeAfterGrounded = 5 * Second, gameOverCoolTime = 5 * Second;

    private double _owed;
    private int _steps, _groundedAt, _graceEnd, _playSteps;
    private bool _isTouchedGameOver, _isGameOver;

    public PieceLottery Lottery { get; } = new(random);

    /// <summary>By type from the pawn on.</summary>
    public float[] Densities { get; } = [.. Enumerable.Repeat(1f, (int)StackShogiPieceType.Ryu)];

    public StackShogiState currentState { get; private set; }

    /// <summary>The pieces of the running or the last game; none before the first.</summary>
    public StackShogiGameManager? Tower { get; private set; }

    public int score { get; private set; }

    public bool HasContinued { get; private set; }

    public int PlaySeconds => _playSteps / Second;

    public bool IsRunning => currentState is IsGrabing or IsReleasing or HasGrounded or StackShogiState.ZoomOut;

    /// <summary>Told after every change of state.</summary>
    public event Action? Changed;

    public event Action? Landed;
    public event Action<StackShogiPiece>? Promoted;

    /// <summary>Sets a new game up; it waits for <see cref="EndInitialize"/>.</summary>
    public bool InitializeState()
    {
        if (currentState is not (NotStarted or GameOver)) return false;
        (score, _playSteps, _graceEnd, HasContinued, _isTouchedGameOver, _isGameOver) = (0, 0, 0, false, false, false);
        Tower = new StackShogiGameManager(Lottery, Densities);
        Tower.Promoted += piece => Promoted?.Invoke(piece);
        Tower.Fell += piece => (_isTouchedGameOver, _isGameOver) = (true, _isGameOver || piece == Tower.CurrentPiece || _steps >= _graceEnd);
        TransitionTo(IsInitializing);
        return true;
    }

    public void EndInitialize() => Pass(IsInitializing, IsGrabing);

    public void ZoomOut() => Pass(IsGrabing, StackShogiState.ZoomOut);

    public void ZoomIn() => Pass(StackShogiState.ZoomOut, IsGrabing);

    public void BackTitle() => TransitionTo(NotStarted);

    public void MovePiece(float x)
    {
        if (currentState == IsGrabing) Tower!.CurrentPiece.X = Math.Clamp(x, -Reach, Reach);
    }

    public void ReleasePiece()
    {
        if (currentState != IsGrabing) return;
        Tower!.Release();
        TransitionTo(IsReleasing);
    }

    /// <summary>Goes on with what still stands, once a game. For a few seconds more may fall without harm.</summary>
    public bool ContinueGame()
    {
        if (currentState != GameOver || HasContinued) return false;
        if (Tower!.IsHeld) Tower.MoveCurrentPieceToCreatePiecePosition();
        else Tower.InstanitiatePiece(score);
        (_graceEnd, HasContinued, _isTouchedGameOver, _isGameOver) = (_steps + gameOverCoolTime, true, false, false);
        TransitionTo(IsGrabing);
        return true;
    }

    public void Step(double seconds)
    {
        // After a long pause the tower doesn't try to catch up.
        for (_owed += Math.Min(seconds, .25) * Second; _owed > 1 - 1e-6; _owed--) Tick();
    }

    private void Tick()
    {
        if (currentState == NotStarted) return;
        _steps++;
        Tower!.Step();
        if (!IsRunning) return;
        _playSteps++;
        if (_isGameOver) TransitionTo(GameOver);
        else if (currentState == IsReleasing && Tower.CurrentPiece.IsGrounded)
        {
            _groundedAt = _steps;
            if (Tower.Played.Contains(Tower.CurrentPiece)) Landed?.Invoke();
            TransitionTo(HasGrounded);
        }
        else if (currentState == HasGrounded && (!Tower.JudgeMoving() || _steps - _groundedAt >= waitTimeAfterGrounded))
        {
            if (!_isTouchedGameOver) score++;
            _isTouchedGameOver = false;
            Tower.InstanitiatePiece(score);
            TransitionTo(IsGrabing);
        }
    }

    private void Pass(StackShogiState from, StackShogiState to)
    {
        if (currentState == from) TransitionTo(to);
    }

    private void TransitionTo(StackShogiState state)
    {
        if (state == currentState) return;
        currentState = state;
        Changed?.Invoke();
    }
}
