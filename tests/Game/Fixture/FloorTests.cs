/*
 * Reads the game's sources as text and reports each use of a folder that lies on a higher floor.
 * Every file becomes a Source, stripped of comments and plain texts, with its namespace and
 * usings. Upwards then looks for two things: usings that open a higher namespace, and names of
 * types whose homes all lie higher. It works by patterns and not by a compiler, so a name that
 * could mean several types is reported only if none of them is allowed.
 */
using System.Text.RegularExpressions;

namespace Shogi.Game.Tests;

/// <summary>A folder of the game uses its own floor and those below.</summary>
public sealed partial class FloorTests : GameTest
{
    [Fact]
    public void NothingUsesAHigherFloor()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Shogi.slnx"))) root = Path.GetDirectoryName(root)!;
        root = Path.Combine(root, "src", "Game");
        var sources = Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            .Select(file => new Source(Path.GetRelativePath(root, file).Replace('\\', '/'), File.ReadAllText(file)))
            .Where(static source => source.Folder is not ("bin" or "obj")).ToList();
        // Guards against a search that finds no sources and would pass for that reason.
        Assert.Contains(sources, static source => source.Folder == "Features");
        Assert.Empty(Upwards(sources));
    }

    /// <summary>
    /// The first is caught by its using alone, the second by the name before the dot, the third
    /// inside an interpolated text. In the last, the comment and the text are stripped, and the
    /// member Title doesn't count because Board neither opens nor lies within the namespace of
    /// Shell.
    /// </summary>
    [Theory]
    [InlineData("using Shogi.Game.Shell;\nnamespace Shogi.Game.Board;\nclass A { int B => 1.Extended(); }", true)]
    [InlineData("namespace Shogi.Game.Board;\nclass A { object B => new Shell.Title(); }", true)]
    [InlineData("namespace Shogi.Game.Board;\nclass A { string B => $\"{Features.All}\"; }", true)]
    [InlineData("namespace Shogi.Game.Board;\n// Shell.Title\nclass A { string Title => \"Features\"; }", false)]
    public void AUseOfTheHallFromTheBoardIsSeen(string code, bool seen) => Assert.Equal(seen, Upwards(
    [
        new("Board/A.cs", code),
        new("Shell/Title.cs", "namespace Shogi.Game.Shell;\npublic class Title;"),
        new("Features.cs", "namespace Shogi.Game;\npublic static class Features;"),
    ]).Any());

    /// <summary>
    /// Folders on the same floor may use each other. One that isn't named here lands on 4, above
    /// the board and below the shell.
    /// </summary>
    private static int FloorOf(string folder) => folder switch
    {
        "Store" => 1,
        "Ui" or "Art" or "Backend" => 2,
        "Board" or "Ai" or "Avatars" or "Economy" or "Missions" => 3,
        "Shell" or "Features" or "Program" => 5,
        _ => 4,
    };

    private static IEnumerable<string> Upwards(List<Source> sources)
    {
        var homes = sources.SelectMany(static source => Declared().Matches(source.Code).Select(type => (Name: type.Groups[1].Value, Source: source)))
            .ToLookup(static home => home.Name, static home => home.Source);
        // An extension method is used without the name of its type, but not without its namespace.
        var lowest = sources.GroupBy(static source => source.Space).ToDictionary(static space => space.Key, static space => space.Min(static source => FloorOf(source.Folder)));
        // A namespace spread over several folders counts as its lowest. One from outside the game
        // isn't in the table and gives 0, so it is never too high.
        var opened =
            from user in sources
            from space in user.Usings
            where lowest.GetValueOrDefault(space) > FloorOf(user.Folder)
            select $"{user.Path} opens {space}";
        var named =
            from user in sources
            from word in Word().Matches(user.Code).Select(static word => (Before: word.Groups[1].Value, Name: word.Groups[2].Value)).Distinct()
            let reached = homes[word.Name].Where(home => user.Reaches(home, word.Before)).ToList()
            where reached.Count > 0 && reached.All(home => FloorOf(home.Folder) > FloorOf(user.Folder))
            select $"{user.Path} uses {word.Name} of {reached[0].Folder}";
        return opened.Concat(named);
    }

    /// <summary>
    /// Anchored at the start of a line, so only types without indentation are found, not nested
    /// ones. The lookahead keeps "record struct X" from giving "struct" as the name.
    /// </summary>
    [GeneratedRegex(@"^(?:\w+ )*(?:class|struct|interface|enum|record) (?!class |struct )(\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    /// <summary>A name with the one that stands before its dot, unless it is a member being declared or set.</summary>
    [GeneratedRegex(@"(?<=(\w*\.)?)\b([A-Z]\w*)\b(?! *(?:=[^=>]|\{ *get))")]
    private static partial Regex Word();

    /// <summary>Comments and texts; an interpolated text may hold code, so it stays.</summary>
    [GeneratedRegex("""//.*|(?<code>\$"(?:\\.|[^"\\\n])*")|"(?:\\.|[^"\\\n])*"|'(?:\\.|[^'\\])'""")]
    private static partial Regex Noise();

    /// <summary>
    /// Needs the semicolon right after the name, so static usings, aliases and namespaces with
    /// braces are passed over.
    /// </summary>
    [GeneratedRegex(@"^(using|namespace) ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Heading();

    private sealed class Source
    {
        /// <summary>
        /// The folder is what stands before the first slash or dot: Board for "Board/A.cs",
        /// Features for "Features.cs". Code must be set first, as the headings are read from it.
        /// </summary>
        public Source(string path, string text)
        {
            (Path, Folder, Code) = (path, path.Split('/', '.')[0], Noise().Replace(text, static noise => noise.Groups["code"].Value));
            var headings = Heading().Matches(Code).ToLookup(static line => line.Groups[1].Value, static line => line.Groups[2].Value);
            (Space, Usings) = (headings["namespace"].FirstOrDefault("") + ".", [.. headings["using"].Select(static space => space + ".")]);
        }

        public string Path { get; }
        public string Folder { get; }
        public string Code { get; }
        /// <summary>
        /// Ends with a dot, like the usings, so that a prefix matches whole names only:
        /// "Shogi.Game." holds "Shogi.Game.Board." but not "Shogi.Gamer.".
        /// </summary>
        public string Space { get; }
        public HashSet<string> Usings { get; }

        /// <summary>
        /// With a name before the dot, the home's namespace must end in it: "Shell." fits
        /// "Shogi.Game.Shell.". Without one, the namespace must be opened or enclose the user's
        /// own.
        /// </summary>
        public bool Reaches(Source home, string before) => before.Length > 0
            ? ("." + home.Space).EndsWith("." + before, StringComparison.Ordinal)
            : Usings.Contains(home.Space) || Space.StartsWith(home.Space, StringComparison.Ordinal);
    }
}
