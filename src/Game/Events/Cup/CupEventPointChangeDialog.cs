/*
 * Shows how the player's cup points and rank have moved since the standing held in the static
 * LastPoint and LastRank. The constructor works out the difference, and its call to Remember makes
 * the fetched standing the new baseline and clears ShowFlag, so a second dialog without new data
 * would show no change. Both cup DTOs in CupEventManager must be filled before it is built.
 * Between dialogs, Forget can shift the points of the baseline.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>What a game has changed in the cup, since the standing that was shown last.</summary>
public sealed class CupEventPointChangeDialog : RewardDialog
{
    private const string None = "－";

    public CupEventPointChangeDialog(int turns) : base(Localization.Label("cup.title"), gained: CupEventManager.userCupEventDto.get_point > LastPoint)
    {
        var (cup, own) = (CupEventManager.cupEventDto!, CupEventManager.userCupEventDto);
        // Copied before Remember overwrites both: with 120 points held and 135 fetched, change
        // becomes 15. The base call runs ahead of this body, so gained also compares with the old
        // LastPoint.
        var (points, before) = (LastPoint, LastRank);
        Remember();
        int change = LastPoint - points, after = LastRank;
        var disc = Body.Put(new Picture(0, 0, 200, 200, static (canvas, _) => canvas.GoldDisc(100, 100, 98)));
        var trophy = disc.Add(new Picture(0, 0, 200, 200, static (canvas, _) => RankArt.Trophy(canvas, 100, 100, 1.25f)));
        Tween.RunReal(trophy, .26, Ease.Out, t => trophy.ScaleX = trophy.ScaleY = .6f + .4f * t);
        Body.Line(change > 0 ? $"+{change}pt" : change < 0 ? $"{change}pt" : None, 50, Colour(change), Font.SerifBold, gap: 8);
        Body.Line(Localization.Label("cup.total", own.get_point), 26, Tone.Text, Font.SansBold, gap: 0);
        if (turns < cup.need_turns) Body.Paragraph(Localization.Label("1450", cup.need_turns), 22, gap: 8);
        // A smaller rank is better, so 8 to 5 gives 3 and 5 to 8 gives -3. A 0 on either side
        // leaves no distance to count.
        int climbed = before == 0 || after == 0 ? 0 : before - after;
        // Being unranked now is tested first, so it also covers a player who had no rank before.
        string verdict = after == 0 ? Localization.GetText("cup.unranked", cup.need_matches - own.play_count)
            : before == 0 ? Localization.GetText("cup.entered")
            : climbed == 0 ? Localization.GetText("1453") : Localization.GetText(climbed > 0 ? "1451" : "1452", Math.Abs(climbed));
        Body.Put(new Picture(0, 0, 0, 124, (canvas, box) =>
        {
            canvas.FillRound(box, 16, Palette.Sunk);
            canvas.Write(before == 0 ? None : Places.Of(before), box.MidX - 44, 44, 32, Palette.InkSoft, TextAlign.Right, Font.SerifBold);
            Icons.Draw(canvas, Icon.Right, box.MidX, 44, 32, Palette.InkSoft, 2.2f);
            canvas.Write(after == 0 ? None : Places.Of(after), box.MidX + 44, 44, 38, Colour(climbed), font: Font.SerifBold);
            canvas.Write(verdict, box.MidX, 94, 22, Colour(climbed), TextAlign.Centre, Font.SansBold, box.Width - 32);
        }), 20);
        Body.Put(CloseButton(height: 88), 24).Attach<FirstFocus>();
    }

    public static int LastPoint { get; private set; }

    /// <summary>0 while unranked.</summary>
    public static int LastRank { get; private set; }

    /// <summary>The last game's standing is known, so the dialog may open.</summary>
    public static bool ShowFlag { get; set; }

    internal static void Remember() =>
        (LastPoint, LastRank, ShowFlag) = (CupEventManager.userCupEventDto.get_point, CupEventManager.IsRanked ? CupEventManager.userCupEventDto.rank_number : 0, false);

    /// <summary>Takes a game out of the total that was shown last. One of 0 may have swallowed part of a loss.</summary>
    internal static void Forget(int points)
    {
        // With 100 held, a game of 15 leaves 85, and one of -10 raises it to 110.
        if (LastPoint > 0) LastPoint = Math.Max(0, LastPoint - points);
    }

    private static SKColor Colour(int change) => change > 0 ? Palette.Matsu : change < 0 ? Palette.Shu : Palette.Ink;
}
