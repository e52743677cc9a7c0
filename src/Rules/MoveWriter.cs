/*
 * Fills the caller's buffer one move at a time: Add unpacks a generator's square indices into dan
 * and suji, and Moves shows what is filled.
 */
namespace Shogi.Rules;

/// <summary>Writes moves into a caller's buffer.</summary>
internal ref struct MoveWriter(Span<GameProgram.Te> buffer, int count) : IMoveSink
{
    private readonly Span<GameProgram.Te> buffer = buffer;

    public int Count = count;

    public readonly ReadOnlySpan<GameProgram.Te> Moves => buffer[..Count];

    public void Add(int from, int to, int koma, int captured, bool promote)
    {
        // Count goes up before the write, and a full buffer throws here.
        ref var te = ref buffer[Count++];
        te._from.dan = MoveGenerator.Dan(from);
        te._from.suji = MoveGenerator.Suji(from);
        te._to.dan = MoveGenerator.Dan(to);
        te._to.suji = MoveGenerator.Suji(to);
        te.koma = (KOMAINF)koma;
        te.capure = (KOMAINF)captured;
        te.promote = promote;
    }
}
