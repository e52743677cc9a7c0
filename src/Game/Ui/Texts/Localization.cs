using System.Collections.Concurrent;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Texts by key in the language of now. Labels that show one follow a change of language by themselves.</summary>
public static class Localization
{
    private static readonly Lazy<TextTable> Texts = new(static () => TextTable.Load(Assets.PathOf("texts")));
    private static readonly ConcurrentDictionary<string, bool> Missed = new(StringComparer.Ordinal);

    public static TextTable Table => Texts.Value;

    /// <summary>The language has been changed and every label shows it.</summary>
    public static event Action? Changed;

    /// <summary>The key's text, "" when there is none; that is logged as an error, once.</summary>
    public static string GetText(string key)
    {
        string text = Table.Find(key, Language.NowLanguage);
        if (text.Length == 0 && Missed.TryAdd(key, true)) Log.Error($"There is no text {key}");
        return text;
    }

    /// <summary>The key's text with its {0}, {1} … filled in.</summary>
    public static string GetText(string key, params ReadOnlySpan<object?> values) =>
        string.Format(System.Globalization.CultureInfo.InvariantCulture, GetText(key), values);

    /// <summary>For words that may or may not be a key.</summary>
    public static string? TextOrNull(string key) => Table.Find(key, Language.NowLanguage) is { Length: > 0 } text ? text : null;

    /// <summary>For labels: the key's text, which follows the language.</summary>
    public static TextSource Label(string key) => new(() => GetText(key));

    /// <summary>The same with its {0}, {1} … filled in, by the values of this moment.</summary>
    public static TextSource Label(string key, params object?[] values) => new(() => GetText(key, values));

    internal static void Initialize(Language.LANGUAGE language)
    {
        Fonts.Language = (TextLanguage)language;
        Fonts.Refresh();
        if (App.Exists) App.Current.Host.Title = GetText("window.title");
        Changed?.Invoke();
    }
}
