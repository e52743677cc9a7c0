/*
 * Describes a move by reading the mover and the captured piece from the position before it, then
 * playing it on a copy to see its effect.
 */
namespace Shogi.Engines.Core;

/// <summary>A found move with what a caller must know of its position.</summary>
internal sealed class Answer
{
    public static readonly Answer None = new();

    public Answer(Position position, int move)
    {
        Move = move;
        Piece = Core.Move.IsDrop(move) ? Core.Move.DropKind(move) + position.Side * Kind.White : position.PieceOn(Core.Move.From(move));
        Captured = Core.Move.IsDrop(move) ? 0 : position.PieceOn(Core.Move.To(move));
        var after = new Position();
        after.CopyFrom(position);
        after.Do(move);
        Checks = after.InCheck;
        // Having no reply is enough here, with or without check.
        Mates = !after.HasMove();
    }

    private Answer()
    {
    }

    public int Move { get; }

    public int Piece { get; }

    public int Captured { get; }

    public bool Checks { get; }

    public bool Mates { get; }
}
