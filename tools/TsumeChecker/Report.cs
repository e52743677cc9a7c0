/*
 * Collects a line of text for each rule or count and remembers how many rules failed. Judge takes
 * the problems of one length: their number and faults first, then shares, twins and final patterns
 * among the faultless ones. Every verdict ends in Rule, directly or by way of Share, and Rule
 * alone raises Broken. Lines and Broken add up over all calls, so both are read after the last
 * one.
 */
namespace Shogi.Tools.TsumeChecker;

/// <summary>The rules that hold for a whole set, and the counts of all rules for people to read.</summary>
internal sealed class Report
{
    private readonly List<string> lines = [];

    /// <summary>How many rules are broken.</summary>
    public int Broken { get; private set; }

    public string Text => string.Join(Environment.NewLine, lines);

    public void Judge(int moves, IReadOnlyList<Problem> problems, int wanted)
    {
        lines.Add($"Mate in {moves}: {problems.Count} problems");
        Rule("problems", problems.Count, problems.Count == wanted, $"{wanted} wanted");
        // Distinct lets a problem count once for a fault however often it has it, so the number is
        // one of problems.
        foreach (var fault in problems.SelectMany(problem => problem.Faults.Distinct()).CountBy(fault => fault))
        {
            var examples = problems.Where(problem => problem.Faults.Contains(fault.Key)).Take(5).Select(problem => problem.Stage);
            Rule(fault.Key, fault.Value, false, $"none allowed; stages {string.Join(", ", examples)}");
        }
        var good = problems.Where(problem => problem.Faults.Count == 0).ToList();
        lines.Add($"    {good.Count} mate in exactly {moves} against every defence, by one first move, with no piece too many");
        if (good.Count == 0)
            return;
        Share("every attacking move of the main line is the only one", good.Count(problem => problem.EveryMoveIsOnly), good.Count, 0.8, true);
        Share("nothing is left in hand", good.Count(problem => problem.LeftInHand == 0), good.Count, 0.8, true);

        var keys = new Dictionary<string, Problem>(StringComparer.Ordinal);
        var twins = new List<(int, int)>();
        foreach (var problem in good)
        {
            // Looked up before the problem's own keys go in, or it would find itself. A problem
            // adds at most one pair, however many earlier ones it resembles.
            var twin = problem.TwinKeys.Select(key => keys.GetValueOrDefault(key)).FirstOrDefault(other => other != null);
            if (twin != null)
                twins.Add((twin.Stage, problem.Stage));
            // TryAdd leaves a key with the first problem that had it, so later twins are reported
            // against that one.
            foreach (var key in problem.TwinKeys)
                keys.TryAdd(key, problem);
        }
        Rule("twins", twins.Count, twins.Count == 0, "none allowed" + string.Concat(twins.Take(3)));
        // A sample is too small to say how often a pattern comes.
        if (good.Count < 1000)
            return;
        var patterns = good.CountBy(problem => problem.FinalPattern).ToList();
        Share($"show the most frequent of {patterns.Count} final patterns", patterns.Max(pattern => pattern.Value), good.Count, 0.01, false);
    }

    private void Share(string what, int count, int all, double limit, bool atLeast)
    {
        // Not a division by zero, as Judge returns early when no problem is good. The limit itself
        // passes: 800 of 1000 satisfies at least 80 %.
        var share = (double)count / all;
        Rule(what, count, atLeast ? share >= limit : share <= limit, $"{share:P1}, {(atLeast ? "at least" : "at most")} {limit:P0} wanted");
    }

    public void Rule(string what, int count, bool holds, string note)
    {
        lines.Add($"{(holds ? "    " : "!!  ")}{count} {what} ({note})");
        if (!holds)
            Broken++;
    }
}
