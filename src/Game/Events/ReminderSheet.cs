/*
 * Builds the dialog that reminds the player of a running event. The constructor stacks a picture,
 * a countdown to the end, a text and two buttons, with the words picked by the kind of event.
 * Paint draws the picture for that kind whenever the canvas callback runs. The go button closes
 * the sheet and then hands control to the caller's play action.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>One reminder: the event's picture, the time that is left, and the way to it.</summary>
public sealed class ReminderSheet : ColumnDialog
{
    private const float PictureHeight = 300;

    /// <summary>
    /// Indexed by the kind minus one, so the rows must follow the enum's values, from 1 on: kind 3
    /// reads ("1185", "1344"). A kind without a row throws before the sheet is built.
    /// </summary>
    private static readonly (string Title, string Text)[] Words = [("1343", "1347"), ("961", "1345"), ("1185", "1344"), ("1217", "1346")];

    /// <param name="parts">For a gacha: the ids of two of its parts, joined by _.</param>
    public ReminderSheet(EventEndingSoonDialog.EventType kind, DateTime end, string parts, Action play) : base(Localization.Label(Words[(int)kind - 1].Title))
    {
        // The event may end while this is open.
        string picture = DrawerBox.Picture;
        Body.Put(new Picture(0, 0, 0, PictureHeight, (canvas, box) =>
        {
            using (canvas.Within(box, 16)) Paint(canvas, box, kind, parts, picture);
            canvas.StrokeRound(box, 16, Palette.Line, 1.5f);
        })
        { KeepPicture = true });
        Body.Put(new UiCountdown(0, 0, 0, () => end - ServerZone.Now), 20);
        Body.Paragraph(Localization.Label(Words[(int)kind - 1].Text), gap: 12);
        var go = new UiButton(Localization.Label("event.go"), ButtonKind.Primary, height: 88);
        go.Clicked = () =>
        {
            Close();
            // The end is compared again at the click, as the countdown may have run out with the
            // sheet open; the button then only closes it.
            if (end > ServerZone.Now) play();
        };
        Body.Buttons(CloseButton(ButtonKind.Normal, height: 88), go);
    }

    private static void Paint(SKCanvas canvas, SKRect box, EventEndingSoonDialog.EventType kind, string parts, string picture)
    {
        canvas.Panel(box, 0, 0xFAEFD2, 0xF0DDAE);
        canvas.GoldDisc(box.MidX, box.MidY + 10, 190);
        switch (kind)
        {
            case EventEndingSoonDialog.EventType.Box:
                if (!ChestArt.OwnPicture(canvas, picture, SKRect.Inflate(box, -20, -20))) ChestArt.Small(canvas, box.MidX - 136, 32, .5f);
                break;
            case EventEndingSoonDialog.EventType.Shishiodoshi:
                using (canvas.At(0, -54, box.Width / 608)) GardenArt.Still(canvas);
                break;
            case EventEndingSoonDialog.EventType.StackShogi:
                foreach (var (piece, x, y) in ((int, int, int)[])[(PieceCode.Gold, -50, 236), (PieceCode.Silver, 50, 236), (PieceCode.Rook, 0, 130)])
                    PieceArt.Draw(canvas, PieceStyle.Japanese, piece, box.MidX + x, y, 116);
                break;
            // Parts of "12_34" put 12 at 112 left of the middle and 34 at 112 right of it. Without
            // exactly two ids only the panel and the disc are seen; an id that is no number or is
            // unknown leaves its side empty.
            case EventEndingSoonDialog.EventType.GachaAvatar when parts.Split('_') is { Length: 2 } ids:
                foreach (var (side, id) in ids.Index())
                {
                    if (!int.TryParse(id, out int number) || AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(number) is not { } part) continue;
                    float x = box.MidX - 112 + 224 * side;
                    canvas.FillCircle(x, box.MidY, 100, Palette.Paper);
                    new Prize(part).Draw(canvas, x, box.MidY, 118);
                }
                break;
        }
    }
}
