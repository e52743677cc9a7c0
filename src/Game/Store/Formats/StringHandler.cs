using Shogi.Game.Store;

namespace Shogi;

/// <summary>Lists in one text, their items joined by "_".</summary>
public static class StringHandler
{
    /// <summary>An empty text gives one empty piece.</summary>
    public static string[] SplitDatasByUnderBar(string text) => text.Split('_');

    /// <summary>Texts that are no numbers become 0.</summary>
    public static int[] ConvertStringArrayIntoIntArray(string[] texts) => Array.ConvertAll(texts, ToInt);

    public static string JoinDatasToUnderBar<T>(IEnumerable<T> items) =>
        string.Join('_', items.Select(item => Convert.ToString(item, DateTimeConverter.StandardCultureInfo)));

    /// <summary>The number in a stored text, 0 when there is none.</summary>
    public static int ToInt(string text) => Numbers.Read(text) ?? 0;
}
