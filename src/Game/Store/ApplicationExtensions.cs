using System.Globalization;

namespace VK;

public static class ApplicationExtensions
{
    /// <summary>Version of this app, digits and dots only.</summary>
    public static string Version { get; } = typeof(ApplicationExtensions).Assembly.GetName().Version!.ToString(3);

    /// <summary>1 when the first is newer, -1 when it is older, 0 when both are equal, -2 when a part is no number.</summary>
    public static int CompareVersion(string? target, string? compare)
    {
        if (string.IsNullOrEmpty(target) || string.IsNullOrEmpty(compare))
            return (string.IsNullOrEmpty(compare) ? 1 : 0) - (string.IsNullOrEmpty(target) ? 1 : 0);
        string[] left = target.Split('.'), right = compare.Split('.');
        foreach (var (a, b) in left.Zip(right))
        {
            if (!int.TryParse(a, CultureInfo.InvariantCulture, out int first) || !int.TryParse(b, CultureInfo.InvariantCulture, out int second)) return -2;
            if (first != second) return first.CompareTo(second);
        }
        return left.Length.CompareTo(right.Length);
    }
}
