using System.Globalization;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Help;

/// <summary>A word of advice.</summary>
/// <param name="time_count">Seconds on show.</param>
/// <param name="target">1 is never shown by the panel.</param>
public sealed record TipsMaster(int id, TextSource title, TextSource message, float time_count, int target = 0)
{
    /// <summary>The game's own, in every language.</summary>
    public static IReadOnlyList<TipsMaster> BuiltIn { get; } =
    [
        .. new (int Id, float Seconds)[]
        {
            (1, 6.5f), (2, 8.25f), (6, 6.25f), (7, 7.25f), (8, 6.75f), (9, 6), (10, 7.5f), (11, 8.75f), (12, 5.75f),
            (13, 7.75f), (14, 8.5f), (15, 8.25f), (16, 6.75f), (17, 7), (18, 5.5f), (19, 9.25f), (20, 9.5f), (21, 10),
            (22, 9.25f), (23, 6), (24, 7.75f), (25, 8.5f), (26, 8.75f), (27, 10.25f), (28, 10.5f), (29, 4.5f), (30, 8.5f),
            (31, 7.5f), (32, 5.75f), (33, 10), (34, 4), (35, 10.5f), (36, 7.25f), (37, 5.5f),
        }.Select(static tip => new TipsMaster(tip.Id, Localization.Label($"tip.{tip.Id}"), Localization.Label($"tip.{tip.Id}.text"), tip.Seconds)),
    ];

    /// <summary>One of the server's, which are in Japanese.</summary>
    public static TipsMaster Of(TipsDto tip) => new(
        tip.id, tip.title ?? "", tip.message ?? "",
        float.TryParse(tip.time_count, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) && float.IsFinite(seconds) ? seconds : 10, tip.target);
}
