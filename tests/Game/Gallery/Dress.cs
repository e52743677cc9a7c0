using Shogi.Stage;
using static Shogi.Game.Ui.BackGroundManager;
using static Shogi.Game.Ui.Language;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The language and the ground in which the screens are shown.</summary>
public sealed record Dress(string Name, LANGUAGE Language, BGType Ground)
{
    /// <summary>Every language once, and a dark ground. The last is only there to be looked at.</summary>
    public static readonly Dress[] All =
    [
        new("ja", LANGUAGE.Japanese, BGType.BG2),
        new("en", LANGUAGE.English, BGType.BG2),
        new("zh", LANGUAGE.Chinese, BGType.BG3),
        new("night", LANGUAGE.English, BGType.BG1),
    ];

    public int LanguageKey => (int)Language;
    public int GroundKey => (int)Ground;
    public string PlayerName => Language == LANGUAGE.English ? "Aoi" : "あおい";

    public T PutOn<T>(T profile) where T : IPreferences
    {
        profile.SetInt("LanguageKeySave", LanguageKey);
        profile.SetInt("BGConfSave", GroundKey);
        return profile;
    }
}
