/*
 * Builds the whole dialog in its constructor, from top to bottom: the gift on a disc that grows
 * in, its name and note, the seven days, and the two login counts. LoginBonusManager updates
 * SaveData and grants the gift before it creates the dialog. The counts shown therefore include
 * today, and nothing is credited here.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Shell.LoginBonusManager;

namespace Shogi.Game.Shell;

/// <summary>Today's gift, and the week with today's stamp.</summary>
internal sealed class LoginBonusDialog : RewardDialog
{
    /// <param name="today">1 to 7.</param>
    public LoginBonusDialog(IReadOnlyList<DLB> week, int today) : base(Localization.Label("bonus.title"))
    {
        var gift = week[today - 1];
        var disc = Body.Put(new Picture(0, 0, 212, 212, (canvas, box) =>
        {
            canvas.RewardDisc(SKRect.Inflate(box, -2, -2));
            LoginBonusIcon.DrawGift(canvas, gift.giftType, box.MidX - 31, box.MidY, 120);
            canvas.Write($"+{gift.giftNum}", box.MidX + 33, box.MidY + 4, 50, Palette.Ink, font: Font.SerifBold);
        }));
        Tween.RunReal(disc, .26, Ease.Out, t => disc.ScaleX = disc.ScaleY = .6f + .4f * t);
        string name = Localization.GetText(gift.giftType == GiftType.Gold ? "bonus.gold" : "bonus.coin");
        Body.Line(Localization.GetText("bonus.got", gift.giftNum, name), 28, Tone.Text, Font.SansBold);
        Body.Line(Localization.Label(gift.giftType == GiftType.Gold ? "bonus.gold.note" : "bonus.coin.note"), 21, Tone.Soft, gap: 6);
        // Seven icons of 80 with gaps of 8 between them: 7 * 88 - 8 = 608.
        var days = Body.Put(new Node(0, 0, 7 * LoginBonusIcon.Step - 8, 170), 26);
        foreach (var (at, day) in week.Index()) days.Add(new LoginBonusIcon(at + 1, today, day));
        // Can be greater than 7, unlike today, which starts again at 1 after a full week.
        Body.Line(Localization.GetText("bonus.continuous", SaveData.ContinuousLogin), 27, Tone.Text, Font.SansBold, gap: 28);
        Body.Line(Localization.GetText("bonus.total", SaveData.TotalLogin), 23, Tone.Soft, gap: 6);
        Body.Buttons(CloseButton(size: 30, height: 104));
    }
}
