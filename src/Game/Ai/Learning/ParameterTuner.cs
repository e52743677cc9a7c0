using Shogi.Rules;

namespace Shogi.Game.AI.Learning;

/// <summary>
/// Compares the move that the collection's players chose most with every other legal one, and pushes the tables so that
/// theirs scores higher.
/// </summary>
public sealed class ParameterTuner
{
    private const float sigCoef = 0.0274f;

    private readonly AIforLearning ai;
    private readonly Random _random;
    private readonly NeighborHolder neighborHolder = NeighborHolder.Instance;
    private readonly float[] KPdv;
    private readonly float[] KKPdv;
    private Kyokumen k = new();

    public ParameterTuner(AIforLearning ai, Random random)
    {
        (this.ai, _random) = (ai, random);
        (KPdv, KKPdv) = (new float[ai.KPTable.Length], new float[ai.KKPTable.Length]);
        neighborHolder.SetReferredHeight(9);
        neighborHolder.GenerateHashMap();
    }

    /// <summary>One pass: a random walk down the book with a step at every position on the way.</summary>
    public void StartTuning(float alpha, float lambda)
    {
        k = new Kyokumen();
        k.InitLayout();
        Array.Clear(KPdv);
        Array.Clear(KKPdv);
        dfs();
        Step(ai.KPTable, KPdv);
        Step(ai.KKPTable, KKPdv);

        void Step(float[] table, float[] gradient)
        {
            for (var i = 0; i < table.Length; i++) table[i] += alpha * (gradient[i] - lambda * table[i]);
        }
    }

    public static float T(float x) => 1 / (1 + MathF.Exp(-sigCoef * x));

    public static float Sigmoid(float x) => T(x) * (1 - T(x));

    /// <summary>Always from the first player's side; the position is turned for the reply.</summary>
    private void dfs()
    {
        while (true)
        {
            var known = neighborHolder.GetNeighbors(k, 0);
            var legal = k.LegalMoves(0);
            if (known.Count == 0 || legal.Length < 2) return;

            var pro = known[0].te;
            k.Move(0, ref pro);
            var chosen = ai.DetermineMove(1, k, 1);
            var answer = ai.bestFlow;
            k.Back(0, pro);

            var total = 0f;
            foreach (var other in legal)
            {
                if (other == pro) continue;
                var te = other;
                k.Move(0, ref te);
                var share = Sigmoid(chosen - ai.DetermineMove(1, k, 1));
                UpdateAfter(ai.bestFlow, share);
                k.Back(0, te);
                total += share;
            }
            k.Move(0, ref pro);
            UpdateAfter(answer, -total);
            k.Back(0, pro);

            var next = Choose(known);
            k.Move(0, ref next);
            k.Reverse();
        }
    }

    /// <summary>Notes the position after a reply; the reply is missing when the second player is mated.</summary>
    private void UpdateAfter(GameProgram.Te reply, float c)
    {
        if (reply._to.dan == 0) return;
        k.Move(1, ref reply);
        AIforLearning.Visit(k, (kp, otherKp, kkp, sign) =>
        {
            KPdv[kp] -= c;
            KPdv[otherKp] += c;
            KKPdv[kkp] -= sign * c;
        });
        k.Back(1, reply);
    }

    /// <summary>A move of the book, the more played the more likely.</summary>
    private GameProgram.Te Choose(List<NeighborHolder.TeElem> known)
    {
        var drawn = _random.Next(known.Sum(static element => element.numAppearance));
        foreach (var element in known)
        {
            drawn -= element.numAppearance;
            if (drawn < 0) return element.te;
        }
        return known[0].te;
    }
}
