namespace Shogi.Rules;

/// <summary>What <see cref="MoveGenerator"/> does with a move; squares are its own numbers.</summary>
internal interface IMoveSink
{
    void Add(int from, int to, int koma, int captured, bool promote);
}
