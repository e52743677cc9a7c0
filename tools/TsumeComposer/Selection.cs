/*
 * Turns the pools of composed problems into the game's stage lists, one length after another. For
 * each plan the problems are studied in parallel and those that aren't clean dropped; Choose then
 * picks by appeal under several limits, Arrange lays the choice out as a mixed part followed by a
 * rising part, and Write and Describe store and report the result. The stage list and the category
 * array must stay side by side: entry i of one belongs to entry i of the other, and the categories
 * stop where the rising part begins.
 */
using System.Globalization;
using System.Text;

namespace Shogi.Tools.TsumeComposer;

/// <summary>Chooses the best problems of the pools, puts them in order and writes the texts that the game reads.</summary>
internal static class Selection
{
    private const int BlockSize = 1000;

    /// <summary>
    /// Groups holds the size of each category, easiest first, and First the categories of the
    /// opening stages, as indexes into Groups. What Count has beyond the sum of Groups becomes the
    /// rising part: 12000 - 1600 = 10400 for three moves, nothing for one move, where the groups
    /// add up to 2100.
    /// </summary>
    private sealed record Plan(int Moves, int Count, string Table, int[] Groups, int[] First);

    private static readonly Plan[] Plans =
    [
        new(1, 2100, "stageCategoryEasy", [192, 191, 191, 191, 191, 191, 191, 191, 191, 190, 190], [0, 3, 5, 4, 3, 3, 4, 2, 3, 7]),
        new(3, 12000, "stageCategoryNormal", [147, 145, 145, 146, 145, 146, 145, 146, 145, 145, 145], [7, 6, 6, 7, 7, 6, 5, 8, 7, 5]),
        new(5, 12000, "stageCategoryHard", [128, 127, 128, 127, 127, 127, 128, 127, 127, 127, 127], [5, 9, 7, 6, 7, 6, 6, 4, 4, 7]),
    ];

    public static void Run(string pools, string assets, int threads)
    {
        Directory.CreateDirectory(assets);
        foreach (var plan in Plans)
        {
            // AsOrdered keeps the order of the pool whatever the threads do. The sorts in Choose
            // are stable and fall back on that order for ties, so timing has no say in what is
            // chosen.
            var candidates = new Pool(pools, plan.Moves).Problems.Distinct().ToArray().AsParallel().AsOrdered().WithDegreeOfParallelism(threads)
                .Select(sfen => new Candidate(sfen, plan.Moves)).Where(candidate => candidate.Study.IsClean).ToList();
            var chosen = Choose(candidates, plan);
            var (stages, categories) = Arrange(chosen, plan);
            Write(assets, plan, stages, categories);
            Describe(plan, candidates.Count, stages, categories);
        }
    }

    /// <summary>The most interesting ones of every level of difficulty, with no twins and nothing too often.</summary>
    private static List<Candidate> Choose(List<Candidate> candidates, Plan plan)
    {
        const int levels = 40;
        var byDifficulty = candidates.OrderBy(candidate => candidate.Study.Difficulty).ToList();
        // Levels are equal shares of the sorted list, not equal steps of difficulty: of 10000
        // candidates the first 250 get level 0, and number 251 gets 251 * 40 / 10000 = 1.
        var level = byDifficulty.Select((candidate, i) => (candidate, i)).ToDictionary(pair => pair.candidate, pair => pair.i * levels / byDifficulty.Count);
        int[] inLevel = new int[levels], sacrificesInLevel = new int[levels];
        var twins = new HashSet<ulong>();
        var patterns = new Dictionary<ulong, int>();
        var lines = new Dictionary<ulong, int>();
        var ideas = new Dictionary<(int Level, ulong Idea), int>();
        // Integer division: 18 problems with the same final pattern out of 2100, 108 out of 12000.
        var patternLimit = plan.Count * 9 / 1000;
        // At most 140 problems share a main line for one move, 20 for three and 10 for five.
        var lineLimit = plan.Moves switch { 1 => plan.Count / 15, 3 => plan.Count / 600, _ => plan.Count / 1200 };
        // In one level, so that the hardest problems don't all have the same trick. There are only a dozen ways to mate in one.
        var ideaLimit = plan.Moves switch { 1 => plan.Count, 3 => 5, _ => 2 };
        // Who knows that every answer is a sacrifice has half of it.
        const double sacrifices = 0.7;
        var chosen = new List<Candidate>();
        var byInterest = candidates.OrderByDescending(candidate => candidate.Appeal).ToList();
        // A second round fills up what a level could not give.
        for (var round = 0; round < 2; round++)
        {
            // Going by falling appeal means that whatever reaches a limit first is also the most
            // appealing of its kind.
            foreach (var candidate in byInterest)
            {
                if (chosen.Count == plan.Count)
                    return chosen;
                var pattern = candidate.Study.FinalPattern;
                // The level and sacrifice quotas bind in round 0 only; the other limits hold in
                // both. Multiplying by levels avoids rounding the quota down: for 2100 problems a
                // level closes at 53, as 52 * 40 = 2080 is still below 2100, and its sacrifices
                // close at 37.
                if (round == 0 && inLevel[level[candidate]] * levels >= plan.Count
                    || patterns.GetValueOrDefault(pattern) >= patternLimit
                    || lines.GetValueOrDefault(candidate.LineKey) >= lineLimit
                    || ideas.GetValueOrDefault((level[candidate], candidate.IdeaKey)) >= ideaLimit
                    || round == 0 && candidate.IsSacrifice && sacrificesInLevel[level[candidate]] * levels >= plan.Count * sacrifices
                    || candidate.TwinKeys.Any(twins.Contains))
                    continue;
                inLevel[level[candidate]]++;
                if (candidate.IsSacrifice)
                    sacrificesInLevel[level[candidate]]++;
                patterns[pattern] = patterns.GetValueOrDefault(pattern) + 1;
                lines[candidate.LineKey] = lines.GetValueOrDefault(candidate.LineKey) + 1;
                ideas[(level[candidate], candidate.IdeaKey)] = ideas.GetValueOrDefault((level[candidate], candidate.IdeaKey)) + 1;
                // These keys also keep a problem from being chosen twice: round 1 meets those of
                // round 0 again and drops them because their own keys are in the set. That needs
                // at least one key for each candidate.
                twins.UnionWith(candidate.TwinKeys);
                chosen.Add(candidate);
            }
        }
        // Reached when both rounds leave the list short of Count. Arrange fills its groups from
        // the easy end, so the rising part shrinks first.
        return chosen;
    }

    /// <summary>
    /// The easier problems make the first part, mixed as the category table says; from there on it gets harder all the way.
    /// </summary>
    private static (List<Candidate> Stages, int[] Categories) Arrange(List<Candidate> chosen, Plan plan)
    {
        var dice = new Dice((ulong)plan.Moves);
        // The second key settles equal difficulties by the text itself, so the order doesn't hang
        // on the order of choice.
        var sorted = chosen.OrderBy(candidate => candidate.Study.Difficulty).ThenBy(candidate => candidate.Sfen, StringComparer.Ordinal).ToList();
        var groups = new List<List<Candidate>>();
        // The sizes of the groups made so far give the place where the next one starts: for three
        // moves group 1 skips 147.
        foreach (var size in plan.Groups)
            groups.Add([.. sorted.Skip(groups.Sum(group => group.Count)).Take(size)]);
        var part = plan.Groups.Sum();
        var stages = new List<Candidate>();
        var categories = new List<int>(plan.First);
        // Each earlier stage with the same opening costs a candidate 2 points, and each with the
        // same idea another 2.
        foreach (var category in plan.First)
        {
            // The very first problems should make friends, each in its own way.
            var friendly = groups[category].MaxBy(candidate => Friendliness(candidate)
                - 2 * stages.Count(stage => stage.OpeningKey == candidate.OpeningKey) - 2 * stages.Count(stage => stage.IdeaKey == candidate.IdeaKey));
            if (friendly == null)
                break;
            // A category can come up again, as 3 does four times for one move, and the remaining
            // problems are shuffled in below; without the removal one would appear twice.
            groups[category].Remove(friendly);
            stages.Add(friendly);
        }
        var rest = groups.SelectMany((group, category) => group.Select(candidate => (candidate, category))).ToArray();
        // A Fisher-Yates shuffle of pairs, so that each problem carries its category along.
        for (var i = rest.Length - 1; i > 0; i--)
        {
            var other = dice.Below(i + 1);
            (rest[i], rest[other]) = (rest[other], rest[i]);
        }
        stages.AddRange(rest.Select(pair => pair.candidate));
        categories.AddRange(rest.Select(pair => pair.category));
        // Starting after the opening stages leaves their picked order alone.
        Spread(stages, categories, plan.First.Length, plan.Moves);
        // From the end back: at the very end nothing is left to change places with, and there it matters most.
        var rising = sorted.Skip(part).ToList();
        rising.Reverse();
        Spread(rising, [], 0, plan.Moves);
        rising.Reverse();
        stages.AddRange(rising);
        return (stages, [.. categories]);
    }

    /// <summary>Moves problems with the same solution or idea apart, within their category or a short way along the rising part.</summary>
    private static void Spread(List<Candidate> stages, List<int> categories, int start, int moves)
    {
        // The categories must be empty or as long as the stages. With categories a partner may
        // come from anywhere later in the same category; without them it is at most 59 places on,
        // which keeps the difficulty rising nearly evenly.
        const int apart = 20, reach = 60;
        var ideasApart = moves == 1 ? 2 : apart;
        for (var i = start; i < stages.Count; i++)
        {
            if (!IsNearAlike(i, stages[i]))
                continue;
            for (var j = i + 1; j < stages.Count && (i < categories.Count || j < i + reach); j++)
            {
                // Only the fit at place i is tested. The problem sent to j is judged when the loop
                // gets there, and if no partner fits, the problem stays where it is.
                if (i < categories.Count && categories[j] != categories[i] || IsNearAlike(i, stages[j]))
                    continue;
                (stages[i], stages[j]) = (stages[j], stages[i]);
                break;
            }
        }

        bool IsNearAlike(int place, Candidate candidate)
        {
            for (var i = Math.Max(0, place - apart); i < place; i++)
            {
                // Main lines are compared over 20 places, ideas over ideasApart: for mates in one,
                // place 50 looks at 30 to 49 for lines but only at 48 and 49 for ideas.
                if (stages[i].LineKey == candidate.LineKey || i >= place - ideasApart && stages[i].IdeaKey == candidate.IdeaKey)
                    return true;
            }
            return false;
        }
    }

    /// <summary>
    /// Four pieces cost nothing and each one more or fewer costs 0.7, so six take off 1.4; every
    /// promoted piece takes off 1.
    /// </summary>
    private static double Friendliness(Candidate candidate)
    {
        var promoted = candidate.Sfen.Count(letter => letter == '+');
        return candidate.Study.Interest - Math.Abs(candidate.Pieces - 4) * 0.7 - promoted - candidate.KingRank
            - ((candidate.Study.Themes & Themes.FromAfar) != 0 ? 1 : 0)
            // Everybody's first mate is a gold or a silver put before the king.
            + (candidate.Study.Line is [{ IsDrop: true, Code: 4 or 5 }] ? 3 : 0);
    }

    private static void Write(string assets, Plan plan, List<Candidate> stages, int[] categories)
    {
        // Old blocks go first, since a shorter list would otherwise leave the last ones of an
        // earlier run behind.
        foreach (var old in Directory.GetFiles(assets, $"{plan.Moves}Te_*.txt"))
            File.Delete(old);
        var block = 0;
        foreach (var records in stages.Select(stage => "1," + stage.Sfen).Chunk(BlockSize))
        {
            // Blocks count from 1: 2100 stages fill three files, the last with 100 records.
            block++;
            File.WriteAllText(Path.Combine(assets, string.Create(CultureInfo.InvariantCulture, $"{plan.Moves}Te_{block}.txt")), string.Join('_', records));
        }
        File.WriteAllText(Path.Combine(assets, plan.Table + ".txt"), string.Join(',', categories));
    }

    private static void Describe(Plan plan, int candidates, List<Candidate> stages, int[] categories)
    {
        var text = new StringBuilder();
        text.AppendLine($"Mate in {plan.Moves}: {stages.Count} of {candidates} problems, {stages.Average(stage => stage.Pieces):F1} pieces on the board");
        foreach (var theme in Enum.GetValues<Themes>())
        {
            // None has no bit to test, so it is compared as a whole. A problem may have several
            // themes, so the shares can add up to more than 100 %.
            var count = stages.Count(stage => theme == Themes.None ? stage.Study.Themes == theme : (stage.Study.Themes & theme) != 0);
            text.AppendLine($"  {theme,-12} {count,6} {100.0 * count / stages.Count,5:F1} %");
        }
        text.Append("  difficulty by category");
        // Zip ends with the shorter list, which leaves the rising part out.
        foreach (var group in stages.Zip(categories).GroupBy(pair => pair.Second).OrderBy(group => group.Key))
            text.Append($" {group.Average(pair => pair.First.Study.Difficulty):F1}");
        text.AppendLine();
        text.Append("  difficulty later");
        foreach (var chunk in stages.Skip(categories.Length).Chunk(1000))
            text.Append($" {chunk.Average(stage => stage.Study.Difficulty):F1}");
        text.AppendLine();
        // Divided by the chunk's own length, as the last chunk may hold fewer than 1000.
        text.AppendLine($"  sacrifices by thousand {string.Join(' ', stages.Chunk(1000).Select(chunk => $"{100.0 * chunk.Count(stage => stage.IsSacrifice) / chunk.Length:F0}"))} %");
        text.AppendLine($"  last hundred {stages.TakeLast(100).Average(stage => stage.Study.Difficulty):F1}");
        var patterns = stages.CountBy(stage => stage.Study.FinalPattern).ToList();
        var lines = stages.CountBy(stage => stage.LineKey).ToList();
        var ideas = stages.CountBy(stage => stage.IdeaKey).ToList();
        text.Append($"  {patterns.Count} final patterns, at most {patterns.Max(pair => pair.Value)} alike; ");
        text.Append($"{lines.Count} main lines, at most {lines.Max(pair => pair.Value)} alike; {ideas.Count} ideas, at most {ideas.Max(pair => pair.Value)} alike");
        Console.WriteLine(text);
    }
}
