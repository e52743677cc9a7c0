using System.Globalization;
using Shogi.Game.Store;

namespace Shogi.Game.Ui;

/// <summary>The language the game speaks.</summary>
public static class Language
{
    public enum LANGUAGE
    {
        Japanese,
        English,
        Chinese,
    }

    public static LANGUAGE NowLanguage { get; private set; }

    public static bool IsJapanese => NowLanguage == LANGUAGE.Japanese;
    public static bool IsEnglish => NowLanguage == LANGUAGE.English;

    /// <summary>The desktop's own language as two letters. The process culture says nothing about it: it is always Japanese.</summary>
    public static string System { get; set; } = CultureInfo.InstalledUICulture.TwoLetterISOLanguageName;

    /// <summary>Takes the player's choice or else the desktop's language, and labels every screen with it.</summary>
    public static void SetLanguage()
    {
        var saved = (LANGUAGE)SaveData.LanguageKey;
        NowLanguage = Enum.IsDefined(saved) ? saved : System switch
        {
            "ja" => LANGUAGE.Japanese,
            "zh" => LANGUAGE.Chinese,
            _ => LANGUAGE.English,
        };
        Localization.Initialize(NowLanguage);
    }

    /// <summary>Of three, the one for the language of now.</summary>
    public static T Pick<T>(T japanese, T english, T chinese) => NowLanguage switch
    {
        LANGUAGE.English => english,
        LANGUAGE.Chinese => chinese,
        _ => japanese,
    };

    public static string Pick(IReadOnlyList<string> triple) => triple[(int)NowLanguage];
}
