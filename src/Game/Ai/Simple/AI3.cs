using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>Searches like <see cref="AI2"/>, but only among the collection's moves where it has any.</summary>
public sealed class AI3 : AI2
{
    private readonly NeighborHolder neighborHolder = NeighborHolder.Instance;

    protected internal override void Configure(int aiLevel)
    {
        base.Configure(aiLevel);
        neighborHolder.SetReferredHeight(9);
        neighborHolder.GenerateHashMap();
    }

    protected override bool CalculateNeighbors(int sengo, Kyokumen k, ref GameProgram.Te[] buffer, ref int count)
    {
        foreach (var te in neighborHolder.GetLegalNeighbors(k, sengo)) buffer[count++] = te;
        return count > 0 || CalculateOrderedNeighbors(sengo, k, ref buffer, ref count);
    }
}
