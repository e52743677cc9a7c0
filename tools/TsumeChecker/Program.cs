/*
 * Checks the problem files in a folder against the rules. Each set is read, examined in parallel
 * and judged by one shared Report, then the categories and the total size follow. The exit code is
 * 0 when everything holds, 1 when a rule is broken and 2 for wrong arguments.
 */
using System.Diagnostics;
using System.Globalization;
using Shogi.Tools.TsumeChecker;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is not [var folder, .. var rest] || !Directory.Exists(folder))
{
    Console.Error.WriteLine("Proves every mating problem: FOLDER [every N-th only]");
    return 2;
}
var step = rest is [var number] ? int.Parse(number) : 1;
var clock = Stopwatch.StartNew();
var report = new Report();
foreach (var (moves, count) in ProblemSet.Sets)
{
    var problems = ProblemSet.Read(folder, moves).Where(problem => (problem.Stage - 1) % step == 0).ToList();
    Parallel.ForEach(problems, problem => problem.Examine());
    // Rounds up because stage 1 is kept whatever the step: of 2100 problems a step of 200 keeps
    // stages 1, 201 and so on to 2001, which are 11.
    report.Judge(moves, problems, (count + step - 1) / step);
}
Categories.Judge(folder, report);
var size = Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length);
report.Rule("bytes in all files", (int)size, size < 3_000_000, "under 3 MB wanted");
Console.WriteLine(report.Text);
Console.WriteLine($"{(report.Broken == 0 ? "Everything holds" : $"{report.Broken} rules are broken")}, in {clock.Elapsed.TotalSeconds:F0} s");
return report.Broken == 0 ? 0 : 1;
