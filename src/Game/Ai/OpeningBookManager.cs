using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>The opening book, filled once at start-up and asked on the main thread.</summary>
public sealed class OpeningBookManager
{
    /// <summary>The lines of each position: a move and the reply expected to it.</summary>
    public static Dictionary<string, List<string>> bookDbDictionary { get; set; } = new(StringComparer.Ordinal);

    /// <summary>The book's lines for a position in their order, as pairs of moves; none when it isn't in the book.</summary>
    /// <param name="turnCount">Not used.</param>
    public List<GameProgram.Te[]> GetOpeningBook(Kyokumen kyokumen, int sengo, int turnCount) =>
        OpeningBook.Find(bookDbDictionary, kyokumen, sengo, line => Log.Warning($"The opening book has a line that cannot be played: {line}"));
}
