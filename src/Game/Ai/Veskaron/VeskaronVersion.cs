using Shogi.Engines;

namespace Veskaron;

/// <summary>Which engine the game came with, for the log and for reports of a failure.</summary>
public static class VeskaronVersion
{
    /// <summary>Seven digits that are the same whenever the same source was built.</summary>
    public static string Build { get; } = typeof(VeskaronShogiLibrary).Module.ModuleVersionId.ToString("N")[..7];

    public static string Number { get; } = typeof(VeskaronShogiLibrary).Assembly.GetName().Version?.ToString(3) ?? "";
}
