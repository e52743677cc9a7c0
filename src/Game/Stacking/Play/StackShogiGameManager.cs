namespace Shogi.Game.Stacking;

/// <summary>The pieces of one game and what becomes of them when they touch or fall.</summary>
public sealed class StackShogiGameManager
{
    private const float detectMovingVelocity = .1f, createPosYAndHighestKomaDiff = 1.5f, FirstHeight = 1.6f;

    /// <summary>Below this a piece has sunk behind the waves.</summary>
    private const float Sea = -2.5f;

    private readonly TowerPhysics _physics = new();
    private readonly PieceLottery _lottery;
    private readonly float[] _densities;

    /// <param name="densities">By type from the pawn on.</param>
    public StackShogiGameManager(PieceLottery lottery, float[] densities)
    {
        (_lottery, _densities) = (lottery, densities);
        (NextPiece, NexNextPiece) = (lottery.Draw(0), lottery.Draw(1));
        InstanitiatePiece(0);
    }

    /// <summary>The piece in play: held, falling or just landed. It may have merged or sunk since.</summary>
    public StackShogiPiece CurrentPiece { get; private set; } = null!;

    public StackShogiPiece NextPiece { get; private set; }
    public StackShogiPiece NexNextPiece { get; private set; }

    /// <summary>The piece in play hasn't been let go.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>The pieces that were let go and are still there.</summary>
    public IReadOnlyList<StackShogiPiece> Played => _physics.Pieces;

    public bool IsAsleep => _physics.IsAsleep;

    public event Action<StackShogiPiece>? Promoted;
    public event Action<StackShogiPiece>? Fell;

    public float GetTheHighestHeight() => Played.Aggregate(0f, static (highest, piece) => Math.Max(highest, piece.Y));

    public bool JudgeMoving() => Played.Any(piece => _physics.IsFaster(piece, detectMovingVelocity));

    /// <summary>Brings the next piece into play.</summary>
    public void InstanitiatePiece(int score)
    {
        (CurrentPiece, NextPiece, NexNextPiece, IsHeld) = (NextPiece, NexNextPiece, _lottery.Draw(score + 3), true);
        MoveCurrentPieceToCreatePiecePosition();
    }

    public void MoveCurrentPieceToCreatePiecePosition() => (CurrentPiece.X, CurrentPiece.Y) = (0, Math.Max(FirstHeight, GetTheHighestHeight() + createPosYAndHighestKomaDiff));

    public void Release()
    {
        IsHeld = false;
        _physics.Add(CurrentPiece, _densities[(int)CurrentPiece.Type - 1]);
    }

    public void Step()
    {
        foreach (var (upper, lower) in _physics.Step()) Touch(upper, lower);
        while (_physics.Pieces.Find(static piece => piece.Y < Sea) is { } sunk)
        {
            _physics.Remove(sunk);
            Fell?.Invoke(sunk);
        }
    }

    private void Touch(StackShogiPiece upper, StackShogiPiece? lower)
    {
        upper.IsGrounded = true;
        // Either may have merged with a third one in this very step.
        if (lower is null || !Played.Contains(upper) || !Played.Contains(lower)) return;
        if (upper.Type == lower.Type && lower.HasPromoteAttribute)
        {
            _physics.Remove(upper);
            lower.Promote();
            foreach (var neighbour in _physics.Touching(lower)) _physics.Glue(lower, neighbour);
            Promoted?.Invoke(lower);
        }
        else if (upper.isPromoted || lower.isPromoted) _physics.Glue(upper, lower);
    }
}
