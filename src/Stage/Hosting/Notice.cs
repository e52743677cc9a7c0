using SDL;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Says something when there is no stage to say it on: a plain box, and a line in the terminal.</summary>
internal static unsafe class Notice
{
    private enum Language { English, Japanese, Chinese }

    public static void InUse(string title, string folder) => Show(title, language => language switch
    {
        Language.Japanese => $"このプロファイルは、すでに開いているゲームが使用中です。\n{folder}",
        Language.Chinese => $"该存档正被另一个已打开的游戏使用。\n{folder}",
        _ => $"The game is already open with this profile.\n{folder}",
    });

    /// <summary>Whoever has played as another user once, such as root, has left a save that only that user can read.</summary>
    public static void Unreadable(string title, UnreadableProfileException reason)
    {
        bool foreign = reason.InnerException is UnauthorizedAccessException;
        Show(title, language => language switch
        {
            Language.Japanese when foreign => $"セーブデータを読み取る権限がないため、ゲームを開始できません。\nデータはそのまま残っています。ファイルの所有者を確かめてください。\n{reason.Path}",
            Language.Japanese => $"セーブデータを読み取れないため、ゲームを開始できません。\nデータには何も変更を加えていません。\n{reason.InnerException?.Message}",
            Language.Chinese when foreign => $"没有读取存档的权限，无法开始游戏。\n存档未作任何改动。请检查该文件的所有者。\n{reason.Path}",
            Language.Chinese => $"无法读取存档，不能开始游戏。\n存档未作任何改动。\n{reason.InnerException?.Message}",
            _ when foreign => $"You have no right to read your save, so the game can't start.\nNothing has been changed. See who owns this file:\n{reason.Path}",
            _ => $"Your save can't be read, so the game can't start.\nNothing has been changed.\n{reason.InnerException?.Message}",
        });
    }

    public static void Crashed(string title, string? report) => Show(title, language => language switch
    {
        Language.Japanese => $"問題が発生したため、ゲームを終了します。保存済みのデータは残っています。\n{report}",
        Language.Chinese => $"发生错误，游戏即将关闭。已保存的数据不会丢失。\n{report}",
        _ => $"Something went wrong and the game has to close. What was saved is kept.\n{report}",
    });

    /// <summary>The name of the language the desktop is set to, such as "ja" or "zh-TW"; "" when it doesn't say.</summary>
    public static string SystemLanguage()
    {
        int count;
        var locales = SDL_GetPreferredLocales(&count);
        if (locales is null) return "";
        string name = "";
        if (count > 0)
        {
            name = SDL3.PtrToStringUTF8(locales[0]->language) ?? "";
            if (SDL3.PtrToStringUTF8(locales[0]->country) is { Length: > 0 } country) name += "-" + country;
        }
        SDL_free((nint)locales);
        return name;
    }

    private static void Show(string title, Func<Language, string> text)
    {
        string name = SystemLanguage();
        var language = name.StartsWith("ja", StringComparison.Ordinal) ? Language.Japanese
            : name.StartsWith("zh", StringComparison.Ordinal) ? Language.Chinese
            : Language.English;
        Console.Error.WriteLine(text(language));
        // The boxes of X11 have no kanji.
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text(OperatingSystem.IsLinux() ? Language.English : language), null);
    }
}
