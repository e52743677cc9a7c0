namespace Shogi.Game.Store;

public static class StringExtensions
{
    /// <summary>Cuts the text into pieces of <paramref name="count"/> letters; the last one holds the rest.</summary>
    public static string[] SubstringAtCount(this string text, int count) => [.. text.Chunk(count).Select(piece => new string(piece))];
}
