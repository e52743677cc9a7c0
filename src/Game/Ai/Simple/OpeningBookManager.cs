using System.Collections;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>The opening book, filled once at start-up and asked on the main thread.</summary>
public sealed class OpeningBookManager
{
    private const int LinesPerFrame = 150;
    private const string BookFile = "books/bookDB.txt";

    /// <summary>The lines of each position: a move and the reply expected to it.</summary>
    public static Dictionary<string, List<string>> bookDbDictionary { get; set; } = new(StringComparer.Ordinal);

    /// <summary>The whole opening book can be used.</summary>
    public static bool jousekiLoaded { get; private set; }

    /// <summary>Reads the game's own book, a few lines in every frame.</summary>
    public static void Start()
    {
        if (Assets.Has(BookFile)) App.Current.Persistent.Run(JousekiDataLoad([Lines(null)]));
    }

    /// <summary>Gathers the moves of every position. A line with "sfen " names the position of the lines after it.</summary>
    public static IEnumerator JousekiDataLoad(IReadOnlyList<IReadOnlyList<string>> jousekiData)
    {
        var book = new Dictionary<string, List<string>>(StringComparer.Ordinal);
        bookDbDictionary = book;
        List<string>? moves = null;
        int read = 0;
        foreach (var line in jousekiData.SelectMany(lines => lines))
        {
            OpeningBook.Add(book, line, ref moves);
            if (++read % LinesPerFrame == 0) yield return null;
        }
        jousekiLoaded = true;
        Log.Info("定跡データのロード完了");
    }

    /// <summary>The book's lines for a position in their order, as pairs of moves; none when it isn't in the book.</summary>
    /// <param name="turnCount">Not used.</param>
    public List<GameProgram.Te[]> GetOpeningBook(Kyokumen kyokumen, int sengo, int turnCount) =>
        OpeningBook.Find(bookDbDictionary, kyokumen, sengo, line => Log.Warning($"The opening book has a line that cannot be played: {line}"));

    /// <summary>Reads a book file in place of the book there is, for developers.</summary>
    /// <param name="path">By default "books/bookDB.txt" among the assets.</param>
    public static void Initialize(string? path = null) => bookDbDictionary = OpeningBook.Read(Lines(path));

    /// <summary>Writes a book file anew with side "b" to move in every position, and gives the new file's path.</summary>
    public static string Test(string? path = null) => TextSave(OpeningBook.TurnToFirstSide(Lines(path)));

    private static string TextSave(string txt)
    {
        var path = Path.Combine(App.Current.Host.DataFolder, "_DebugObject", "Jouseki.txt");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, txt);
        return path;
    }

    private static string[] Lines(string? path) => File.ReadAllLines(path ?? Assets.PathOf(BookFile));
}
