/*
 * Extends the prize dialog with one line of explanation for each kind of reward. The base shows
 * the summed prizes, and the constructor then adds the lines to its body and puts the close button
 * back behind them.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>A newcomer's rewards, with a line on what each is good for.</summary>
internal sealed class BeginnerRewardDialog : PrizeDialog
{
    public BeginnerRewardDialog(TextSource title, IReadOnlyList<Prize> prizes, TextSource? note = null) : base(title, Summed(prizes), note)
    {
        // The base leaves the close button as the last child. It is taken now, before the lines
        // are added after it.
        var close = Body.Children[^1];
        // Two parts share one line. Diamonds of 10 and 20 and two parts make three prizes but two
        // lines.
        foreach (var prize in Summed(prizes).DistinctBy(static prize => prize.Item).OrderBy(static prize => prize.Item))
        {
            if (Explanation(prize.Item) is not { } key) continue;
            var line = Body.Put(new Node(0, 0, Body.Width, 56), 8);
            line.Add(new Picture(8, 8, 40, 40, (canvas, box) =>
            {
                // The line speaks for parts in general, so it gets an icon and not one part's
                // picture.
                if (prize.IsPart) Icons.Draw(canvas, Icon.Kimono, box.MidX, box.MidY, 36, Palette.Ai, 1.9f);
                else prize.Draw(canvas, box.MidX, box.MidY, 38);
            }));
            line.Add(new UiText(64, 28, Localization.Label(key), 22, Tone.Mid, max: Body.Width - 64));
        }
        close.BringToFront();
    }

    /// <summary>The parts, then one total for each balance.</summary>
    internal static List<Prize> Summed(IReadOnlyList<Prize> prizes) =>
    [
        .. prizes.Where(static prize => prize.Part is not null),
        .. prizes.Where(static prize => !prize.IsPart).GroupBy(static prize => prize.Item).OrderBy(static same => same.Key)
            .Select(static same => new Prize(same.Key, same.Sum(static prize => prize.Amount))),
    ];

    /// <summary>
    /// Null leaves the item without a line.
    /// </summary>
    private static string? Explanation(ItemType item) => item switch
    {
        ItemType.Diamond => "1467",
        ItemType.Sakin => "1468",
        ItemType.AvatarTicket => "1469",
        ItemType.Avatar => "1470",
        _ => null,
    };
}
