using System.Text.Json;

namespace Shogi.Game.Records;

/// <summary>How the games against a level of the computer went, in the form in which a transfer brings them from another device.</summary>
/// <param name="rate">Part of the stored text; always 0.</param>
public readonly record struct RecordDataJson(int level, int win = 0, int lose = 0, int draw = 0, int rate = 0)
{
    /// <summary>None when the text is no such record.</summary>
    public static RecordDataJson? FromJSON(string text)
    {
        if (text.Length == 0) return null;
        try
        {
            using var json = JsonDocument.Parse(text);
            return new(Number("level"), Number("win"), Number("lose"), Number("draw"), Number("rate"));

            int Number(string name) => json.RootElement.TryGetProperty(name, out var value) ? value.GetInt32() : 0;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }

    public string ToJSON() => FormattableString.Invariant($$"""{"level":{{level}},"win":{{win}},"lose":{{lose}},"draw":{{draw}},"rate":{{rate}}}""");
}
