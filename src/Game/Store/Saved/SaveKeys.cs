using System.Globalization;

namespace Shogi.Game.Store;

/// <summary>The words in which the tables of <see cref="SaveData"/> and <see cref="ServerSave"/> are written.</summary>
internal static class SaveKeys
{
    public static int Int(string key, int fallback = 0) => SaveData.Store.GetInt(key, fallback);
    public static float Float(string key) => SaveData.Store.GetFloat(key);
    public static string Text(string key, string fallback = "") => SaveData.Store.GetText(key, fallback);

    /// <summary>An index from 0 to <paramref name="last"/>. Screens look it up in a table, so what a damaged save holds must not reach them.</summary>
    public static int Choice(string key, int last, int fallback = 0) => Int(key, fallback) is var choice && choice >= 0 && choice <= last ? choice : fallback;

    /// <summary>A flag is on only for 1: any other number came from a damaged or foreign save.</summary>
    public static bool Flag(string key, bool fallback = false) => Int(key, fallback ? 1 : 0) == 1;

    /// <summary>A date is kept as the digits of its ticks.</summary>
    public static DateTime Date(string key) =>
        long.TryParse(Text(key), NumberStyles.None, CultureInfo.InvariantCulture, out long ticks) && ticks <= DateTime.MaxValue.Ticks
            ? new DateTime(ticks)
            : default;

    public static void Set(string key, int value) => SaveData.Store.SetInt(key, value);
    public static void Set(string key, float value) => SaveData.Store.SetFloat(key, value);
    public static void Set(string key, string value) => SaveData.Store.SetText(key, value);

    /// <summary>The Now forms are on the disk within a frame or two, the others within a second or two.</summary>
    public static void SetNow(string key, int value)
    {
        Set(key, value);
        SaveData.Store.FlushSoon();
    }

    public static void SetNow(string key, float value)
    {
        Set(key, value);
        SaveData.Store.FlushSoon();
    }

    public static void SetNow(string key, string value)
    {
        Set(key, value);
        SaveData.Store.FlushSoon();
    }

    public static void SetNow(string key, bool value) => SetNow(key, value ? 1 : 0);
    public static void SetNow(string key, DateTime value) => SetNow(key, value.Ticks.ToString(CultureInfo.InvariantCulture));

    /// <summary>For what the player has earned: it is on the disk, with all else of this frame, before the screen shows it.</summary>
    public static void SetEarned(string key, int value)
    {
        Set(key, value);
        SaveData.Store.FlushBeforeShown();
    }

    public static void SetEarned(string key, string value)
    {
        Set(key, value);
        SaveData.Store.FlushBeforeShown();
    }

    /// <summary>An empty text leaves no key behind.</summary>
    public static void SetOrDelete(string key, string? value)
    {
        if (string.IsNullOrEmpty(value)) SaveData.Store.Delete(key);
        else Set(key, value);
        SaveData.Store.FlushSoon();
    }

    /// <summary>The key of a value that belongs to the server in use; every server has its own. See <see cref="ServerPlaces"/> for one that moves.</summary>
    public static string AtServer(string key) => Text(SaveData.ServerKey) is not "" and var server ? $"{key}@{server.Split('#')[0]}" : key;

    /// <summary>The same for what lies outside the profile's values, and so can't move with them.</summary>
    public static string BesideServer(string key) => ServerPlaces.Name is not "" and var name ? $"{key}@{name}" : key;

    public static string Key(string prefix, string index) => prefix + index;
    public static string Key(string prefix, int index) => string.Create(CultureInfo.InvariantCulture, $"{prefix}{index}");
    public static string Key(string prefix, int index, int second) => string.Create(CultureInfo.InvariantCulture, $"{prefix}{index}_{second}");
}
