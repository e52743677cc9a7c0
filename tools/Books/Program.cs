/*
 * Checks the opening lines, builds the books from them, or only renews the digests of the engine's
 * data files. A build reads the lines, grows the positions by search, writes three books from them
 * and then the digests, which must come last to match the new book.
 */
using System.Security.Cryptography;
using Shogi.Tools.Books;

const string source = "tools/Books/openings.txt";
if (!File.Exists(source) || args is not (["check"] or ["build", _] or ["digests"]))
{
    Console.Error.WriteLine("From the root of the repository: check | build FILE-FOR-SEARCHES | digests");
    return 2;
}

if (args[0] == "digests") return WriteDigests();

var lines = OpeningLine.Read(source, out var faults);
foreach (var fault in faults) Console.Error.WriteLine(fault);
Console.WriteLine($"{lines.Count} lines, {lines.Sum(line => line.Moves.Length)} moves");
// Any fault stops a build before the long searches, with exit code 1.
if (faults.Count > 0 || args[0] == "check") return faults.Count == 0 ? 0 : 1;

using var analyst = new Analyst(args[1], 30000);
var builder = new BookBuilder(analyst);
builder.Build(lines);
Directory.CreateDirectory("assets/books");
Directory.CreateDirectory("assets/engine");
// Both files come from the same positions: a move that loses 100 and is played by two lines is
// left out here but enters the next file with weight 3 * 2 = 6.
builder.WriteEngineBook("assets/engine/book.tsv", 60);
builder.WriteEngineBook("assets/engine/joseki.dat", 180);
var written = builder.WriteGameBook("assets/books/bookDB.txt", 10, 300);
Console.WriteLine($"{builder.Nodes.Count} positions for the engines, {written} for the game");
return WriteDigests();

// The game copies a data file again when this text has changed.
static int WriteDigests()
{
    foreach (var file in (string[])["assets/engine/nn.vknn", "assets/engine/book.tsv"])
    {
        File.WriteAllText(file + ".sha256", Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(file))));
    }

    return 0;
}
