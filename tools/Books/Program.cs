using Books;

const string source = "tools/Books/openings.txt";
if (!File.Exists(source))
{
    Console.Error.WriteLine("Run this from the root of the repository.");
    return 2;
}

var lines = OpeningLine.Read(source, out var faults);
foreach (var fault in faults) Console.Error.WriteLine(fault);
Console.WriteLine($"{lines.Count} lines, {lines.Sum(line => line.Moves.Length)} moves");
return faults.Count == 0 ? 0 : 1;
