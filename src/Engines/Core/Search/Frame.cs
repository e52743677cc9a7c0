namespace Shogi.Engines.Core;

/// <summary>What a search remembers of one ply of its current line.</summary>
internal struct Frame
{
    public int Evaluation;

    /// <summary>Kind and square of the move being searched (see <see cref="Histories.Place"/>).</summary>
    public int Place;

    public int Killer0, Killer1;

    /// <summary>The move left out while it is tested whether it is the only good one.</summary>
    public int Excluded;
}
