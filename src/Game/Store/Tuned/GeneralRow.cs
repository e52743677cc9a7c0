namespace Shogi.Game.Store;

/// <summary>One row of the server's settings: up to five numbers and five texts. A column that the server left out changes nothing.</summary>
public sealed record GeneralRow(int Id, IReadOnlyList<int> Ints, IReadOnlyList<string?> Texts)
{
    /// <summary>Hands over a number; columns count from 1.</summary>
    public void Int(int column, Action<int> set)
    {
        if (column <= Ints.Count) set(Ints[column - 1]);
    }

    public void Text(int column, Action<string> set)
    {
        if (column <= Texts.Count) set(Texts[column - 1] ?? "");
    }

    /// <summary>The text of a language (0 to 2) when its three texts begin at a column. Another language changes nothing.</summary>
    public void TextOf(int language, int firstColumn, Action<string> set)
    {
        if (language is >= 0 and <= 2) Text(firstColumn + language, set);
    }
}
