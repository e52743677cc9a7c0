using System.Globalization;

namespace Shogi.Tools.Sounds.Music;

/// <summary>
/// Reads written music: <c>D4/1.5 E4/.5 -/1 | A3+E4/2</c>. After the slash the length in beats, which holds for what follows until
/// another is written; "-" rests; "+" sounds tones together; "^" presses the string up by a tone after the pluck.
/// </summary>
public static class Score
{
    public static IEnumerable<Note> Read(string text, int beatsPerBar)
    {
        double beat = 0, length = 1;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (word == "|")
            {
                if (Math.Abs(beat % beatsPerBar) > .001) throw new FormatException($"A bar ends at beat {beat} of: {text}");
                continue;
            }
            string[] halves = word.Split('/');
            if (halves.Length > 1) length = double.Parse(halves[1], CultureInfo.InvariantCulture);
            if (halves[0] != "-")
            {
                bool pressed = halves[0].EndsWith('^');
                yield return new Note(beat, length, [.. halves[0].TrimEnd('^').Split('+').Select(Pitch.Of)], pressed);
            }
            beat += length;
        }
        if (Math.Abs(beat % beatsPerBar) > .001) throw new FormatException($"The last bar ends at beat {beat} of: {text}");
    }
}
