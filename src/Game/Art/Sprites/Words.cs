/*
 * Cuts the text into words once, then hands them out through a cursor that the parser moves by
 * Take, Skip and the number readers, all of which report errors through Fault.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Shogi.Game.Art.Sprites;

/// <summary>The words of a sprite's text, one after the other. The end of a line reads as ";".</summary>
internal sealed partial class Words(string sprite, string text)
{
    private const float Largest = 10_000;

    /// <summary>
    /// Remarks go first, while line ends still stop them; after the swap to ";" one remark would
    /// swallow the rest. "a{b" becomes three words.
    /// </summary>
    private readonly string[] _words = Remark().Replace(text, "").Replace('\n', ';').Replace(";", " ; ").Replace("{", " { ").Replace("}", " } ")
        .Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);

    private int _at;

    /// <summary>The word that comes next; "" at the end.</summary>
    public string Next => _at < _words.Length ? _words[_at] : "";

    public bool NumberFollows => float.TryParse(Next, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    public string Take() => _at < _words.Length ? _words[_at++] : throw Fault("It ends too early");

    public bool Skip(string word)
    {
        if (Next != word) return false;
        _at++;
        return true;
    }

    public float Number() =>
        float.TryParse(Take(), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && Math.Abs(number) <= Largest ? number : throw Fault("A number is needed");

    /// <summary>
    /// A number beyond Largest still counts as following, so it faults and isn't replaced by the
    /// default.
    /// </summary>
    public float Number(float otherwise) => NumberFollows ? Number() : otherwise;

    public float Between(float least, float most) =>
        Number() is var number && number >= least && number <= most ? number : throw Fault($"A number from {least} to {most} is needed");

    public FormatException Fault(string what)
    {
        // Quotes up to six words already taken, so readers take a word before they refuse it.
        string near = string.Join(' ', _words[Math.Max(0, _at - 6).._at]);
        return new FormatException($"Sprite {sprite}: {what} at \"{near[Math.Max(0, near.Length - 80)..]}\"");
    }

    [GeneratedRegex("#.*")]
    private static partial Regex Remark();
}
