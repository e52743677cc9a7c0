/*
 * Supplies candidate family names by language, serif or sans, and operating system. For picks the
 * list of the running system and appends the one from Elsewhere, and Fonts.Load asks the font
 * manager for each name in turn until one matches. Nothing here checks what is installed, so order
 * alone decides which typeface wins.
 */
namespace Shogi.Stage;

/// <summary>The families that come with each system, the best first.</summary>
internal static class FontFamilies
{
    /// <summary>
    /// The order is fixed by the index arithmetic in For: sans before serif, and within each JP
    /// before SC.
    /// </summary>
    private static readonly string[] Linux = ["Noto Sans CJK JP", "Noto Sans CJK SC", "Noto Serif CJK JP", "Noto Serif CJK SC"];

    /// <summary>Every family worth trying, those of this system first.</summary>
    public static IEnumerable<string> For(TextLanguage language, bool serif)
    {
        // Chinese serif gives 2 + 1 = 3, "Noto Serif CJK SC"; English shares the JP entries.
        string[] here = OperatingSystem.IsWindows() ? Windows(language, serif)
            : OperatingSystem.IsMacOS() ? Mac(language, serif)
            : [Linux[(serif ? 2 : 0) + (language == TextLanguage.Chinese ? 1 : 0)]];
        // A name may come twice, as "Noto Sans CJK JP" does for Japanese sans on Linux; that only
        // repeats a failed lookup.
        return [.. here, .. Elsewhere(language, serif)];
    }

    /// <summary>
    /// Chinese falls to the last arm, so serif and sans get the same families.
    /// </summary>
    private static string[] Windows(TextLanguage language, bool serif) => (language, serif) switch
    {
        (TextLanguage.Japanese, false) => ["Yu Gothic UI", "Meiryo UI"],
        (TextLanguage.Japanese, true) => ["Yu Mincho Demibold", "Yu Mincho"],
        (TextLanguage.English, false) => ["Segoe UI"],
        (TextLanguage.English, true) => ["Georgia"],
        _ => ["Microsoft YaHei UI", "Microsoft JhengHei UI"],
    };

    private static string[] Mac(TextLanguage language, bool serif) => (language, serif) switch
    {
        (TextLanguage.Japanese, false) => ["Hiragino Sans"],
        (TextLanguage.Japanese, true) => ["Hiragino Mincho ProN"],
        (TextLanguage.English, false) => ["Helvetica Neue"],
        (TextLanguage.English, true) => ["Georgia"],
        (_, false) => ["PingFang SC", "PingFang TC"],
        (_, true) => ["Songti SC", "Songti TC"],
    };

    /// <summary>What other desktops and older installations have.</summary>
    private static string[] Elsewhere(TextLanguage language, bool serif) => (language, serif) switch
    {
        (TextLanguage.Chinese, false) => ["Noto Sans SC", "Source Han Sans SC", "WenQuanYi Micro Hei"],
        (TextLanguage.Chinese, true) => ["Noto Serif SC", "Source Han Serif SC", "Noto Sans CJK SC"],
        (_, false) => ["Noto Sans JP", "Noto Sans CJK JP", "Source Han Sans", "IPAGothic", "Noto Sans"],
        (_, true) => ["Noto Serif JP", "Source Han Serif", "IPAMincho", "Noto Sans CJK JP", "Noto Serif"],
    };
}
