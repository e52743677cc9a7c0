/*
 * Shows the tickets won and offers another toss for a clip. The manager has already granted the
 * tickets, so the dialog only displays the number. The clip's button goes to the manager's
 * PlayReward, and once the clip has earned a toss the result makes way for the table.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

internal sealed class TossResultDialog : RewardDialog
{
    private readonly Cutout _ticket;

    public TossResultDialog(FurikomaManager manager, int tickets) : base(Localization.Label("toss.result"))
    {
        var disc = Body.Put(new Picture(0, 0, 224, 224, (canvas, box) =>
        {
            canvas.RewardDisc(box);
            canvas.Write($"+{tickets}", 112, 170, 50, Palette.Ink, TextAlign.Centre, Font.SerifBold);
        }));
        // Kept in a field because Open animates its size.
        _ticket = disc.Add(new Cutout(112, 82, new("large ticket", SKRect.Create(-72, -56, 144, 112), static canvas => canvas.Item(ItemType.AvatarTicket, 0, 0, 112))));
        Body.Put(new Picture(0, 0, 100, 52, (canvas, box) =>
        {
            TossArt.SmallPawn(canvas, 20, box.MidY, 54);
            canvas.Write($"+{tickets}", 50, box.MidY, 30, Palette.Ink, font: Font.SerifBold);
        }));
        Body.Line(FurikomaManager.LeftText, 22, Tone.Soft);
        Body.Put(new UiButton(Localization.Label(FurikomaManager.Left > 0 ? "toss.video" : "toss.done"), ButtonKind.Reward, Icon.Video, height: 88)
        {
            Enabled = FurikomaManager.Left > 0,
            Clicked = () => manager.PlayReward(() =>
            {
                // The player may have closed the result while the clip ran; the table opens in
                // either case.
                if (Alive) Close();
                manager.TapFurikomaButton();
            }),
        }, 20);
        Body.Put(CloseButton(size: 28, height: 88), 14);
    }

    public override void Open()
    {
        base.Open();
        // The ticket grows from .6 to its full size as the dialog opens.
        Tween.RunReal(this, .26, Ease.Out, share => _ticket.Size = Cutout.Between(.6f, 1, share));
    }
}
