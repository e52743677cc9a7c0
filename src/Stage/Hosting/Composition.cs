using System.Text;

namespace Shogi.Stage;

/// <summary>The text that an input method is working on. It tells only what changes, in whole characters.</summary>
public sealed class Composition
{
    private readonly List<(string Letter, bool Converted)> _letters = [];
    private int _cursor;

    public string Text => string.Concat(_letters.Select(static letter => letter.Letter));

    /// <summary>Before the clause that is being converted, if there is one.</summary>
    public int Cursor => Place(Begin < 0 ? _cursor : Begin);

    /// <summary>The length of the clause that is being converted.</summary>
    public int Clause => Begin < 0 ? 0 : Place(Begin + _letters.Skip(Begin).TakeWhile(static letter => letter.Converted).Count()) - Place(Begin);

    private int Begin => _letters.FindIndex(static letter => letter.Converted);

    /// <param name="converted">For each added character whether it is being converted.</param>
    public void Change(int from, int removed, string added, IReadOnlyList<bool> converted, int cursor)
    {
        from = Math.Clamp(from, 0, _letters.Count);
        _letters.RemoveRange(from, Math.Clamp(removed, 0, _letters.Count - from));
        _letters.InsertRange(from, added.EnumerateRunes().Select((letter, i) => (letter.ToString(), converted.ElementAtOrDefault(i))));
        _cursor = cursor;
    }

    public void Clear()
    {
        _letters.Clear();
        _cursor = 0;
    }

    private int Place(int letters) => _letters.Take(letters).Sum(static letter => letter.Letter.Length);
}
