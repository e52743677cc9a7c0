using System.Globalization;

namespace Shogi.Game.Store;

/// <summary>Dates as every desktop must read and write them, whatever its own language.</summary>
public static class DateTimeConverter
{
    public static readonly CultureInfo StandardCultureInfo = MakeCulture();

    private static readonly string[] Usual = ["yyyy'/'MM'/'dd H':'mm':'ss", "yyyy'/'MM'/'dd", "yyyy-MM-dd H':'mm':'ss", "yyyy-MM-dd"];

    /// <summary>The machine's local time. Tests put their own clock here.</summary>
    public static Func<DateTime> Machine { get; set; } = () => DateTime.Now;

    /// <summary>Makes the culture the default of the whole process. Called first of all.</summary>
    public static void UseEverywhere() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = StandardCultureInfo;

    public static DateTime DateTimeNow() => Machine();

    /// <summary>The zero date when the text is no date.</summary>
    public static DateTime StringToDateTime(string? text) => TryRead(text, out var date) ? date : default;

    // The usual forms are tried without the culture: its first reading builds the Japanese order of letters, which holds up the start.
    public static bool TryRead(string? text, out DateTime date) =>
        DateTime.TryParseExact(text, Usual, CultureInfo.InvariantCulture, DateTimeStyles.None, out date)
        || DateTime.TryParse(text, StandardCultureInfo, DateTimeStyles.None, out date);

    public static string DateTimeToString(DateTime date, string pattern) => date.ToString(pattern, StandardCultureInfo);

    private static CultureInfo MakeCulture()
    {
        CultureInfo culture;
        try { culture = new CultureInfo("ja-JP", useUserOverride: false); }
        // Without the system's ICU library there are no tables at all.
        catch (CultureNotFoundException) { culture = (CultureInfo)CultureInfo.InvariantCulture.Clone(); }
        // The tables differ between desktops and their versions, and saves must not.
        var format = culture.DateTimeFormat;
        (format.DateSeparator, format.TimeSeparator) = ("/", ":");
        (format.ShortDatePattern, format.LongTimePattern) = ("yyyy/MM/dd", "H:mm:ss");
        return CultureInfo.ReadOnly(culture);
    }
}
