namespace Shogi.Game.AI;

/// <summary>A dialog that shows how the evaluation of a game went.</summary>
public interface ISituationGraph
{
    void Open();

    /// <summary>Draws the first values, which are those of the first player.</summary>
    void Print(int[] values, int count);
}
