namespace Shogi.Rules;

/// <summary>One asset of the opening book: its lines, as <see cref="OpeningBook.Read"/> takes them.</summary>
public sealed class JousekiData
{
    public string[] bookDB = [];
}
