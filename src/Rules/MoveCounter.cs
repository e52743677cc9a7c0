namespace Shogi.Rules;

/// <summary>Counts moves without looking at them.</summary>
internal struct MoveCounter : IMoveSink
{
    public int Count;

    public void Add(int from, int to, int koma, int captured, bool promote) => Count++;
}
