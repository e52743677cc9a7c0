/*
 * Lays out one page of widgets: a dialog, a list of players, messages, badges, progress bars and
 * samples of the three grounds. ComponentsStage.Draw runs Build on the root node of a headless
 * game, lets time pass and then paints the result. Build places nodes by fixed coordinates,
 * keeping a margin of 32 on both sides of the 720 wide canvas, and leaves the list and the grounds
 * to Rows and Grounds. Pictures take a drawing callback, which runs only when the game is painted.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Curtain, dialog, list, messages and the three grounds.</summary>
public class ComponentsSecondSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages => [new("components-2", canvas => ComponentsStage.Draw(canvas, Build))];

    private static void Build(Node page)
    {
        page.Add(new UiGround());
        page.Add(new UiHeader("部品 二", Icon.Settings));
        // Children are placed from the dialog's own corner: 215 is the middle of its 430, and the
        // two buttons leave 24 free at either side.
        var dialog = page.Add(new Picture(32, 122, 430, 246, (canvas, box) => canvas.DialogSheet(box)));
        dialog.Add(new UiText(215, 56, "投了しますか？", 31, Palette.Ink, TextAlign.Centre, Font.SerifBold));
        dialog.Add(new UiText(215, 104, "この対局は負けになります。", 22, Palette.InkMid, TextAlign.Centre));
        dialog.Add(new UiButton(24, 150, 184, 76, "続ける", size: 25));
        dialog.Add(new UiButton(222, 150, 184, 76, "投了", ButtonKind.Danger, size: 25));
        page.Add(new UiLoading(482, 122, 206, 246, "読み込み中"));
        Rows(page);
        page.Add(new UiToast(32, 662, 320, "棋譜を保存しました"));
        page.Add(new UiToast(368, 662, 320, "残り1分です", ToastKind.Notice, Icon.Clock));
        page.Add(new UiToast(32, 738, 320, "接続が切れました", ToastKind.Failure));
        page.Add(new UiTooltip(528, 806, "長押しで動きを表示", 320));
        page.Add(new Picture(32, 822, 88, 88, Portrait(13)));
        page.Add(new UiBalloon(140, 822, 548, 88, "よい手ですね。次は角の道を開けましょう。"));
        page.Add(new UiBadge(52, 944, "3"));
        page.Add(new UiBadge(104, 944, "99+"));
        page.Add(new UiBadge(158, 944, "新"));
        page.Add(new UiDot(200, 944));
        page.Add(new UiProgress(232, 938, 216, value: .62f));
        page.Add(new UiProgress(472, 938, 216, value: .38f) { Colour = Palette.Gold });
        Grounds(page);
        page.Add(new UiButton(32, 1150, 320, 84, "Continue with problem 237", ButtonKind.Primary));
        page.Add(new UiButton(368, 1150, 320, 84, "继续第237题", ButtonKind.Normal, Icon.Play));
    }

    private static void Grounds(Node page)
    {
        (string, GroundStyle)[] grounds = [("和紙", GroundStyle.Washi), ("藍の夜", GroundStyle.Ai), ("漆と金", GroundStyle.Urushi)];
        for (int i = 0; i < 3; i++)
        {
            var (name, style) = grounds[i];
            // The clip is set before the scale because the box is in unscaled units, and Restore
            // comes before the stroke so that the border is neither cut nor shrunk. Name and style
            // are declared inside the loop, so each callback keeps its own.
            var sample = page.Add(new Picture(32 + i * 224, 976, 208, 156, (canvas, box) =>
            {
                canvas.Save();
                canvas.ClipRound(box, 16);
                canvas.Scale(.6f);
                GroundArt.Draw(canvas, style);
                canvas.Restore();
                canvas.StrokeRound(box, 16, Palette.Border.Fade(.6), 1.5f);
            }));
            // The colours are asked for by style, since the ground in use stays Washi for the
            // whole page and would not suit a sample of another one.
            sample.Add(new UiText(18, 36, name, 27, Ground.TextOn(style), font: Font.SerifBold));
            sample.Add(new UiText(18, 76, "見出しと本文", 21, Ground.TextOn(style)));
            sample.Add(new UiText(18, 110, "補足 12:30", 19, Ground.SoftOn(style)));
        }
    }

    private static void Rows(Node page)
    {
        // The height of 252 is three rows of 84, so another player needs a taller card.
        var card = page.Add(new UiCard(32, 388, 656, 252));
        (string Name, string Level, string Badge)[] players = [("あおい", "初段 · 1542", ""), ("Haru", "1級 · 1476", "12"), ("小明", "二段 · 1688", "新")];
        for (int i = 0; i < players.Length; i++)
        {
            var (name, level, badge) = players[i];
            // Only the middle row is chosen, and the first has no line above it. The portraits are
            // numbers 7 to 9.
            card.Add(new UiRow(0, i * 84, 656, name, level) { Avatar = Portrait(7 + i), Badge = badge, Chosen = i == 1, Line = i > 0 });
        }
    }

    /// <summary>
    /// The number is looked up when the picture is painted, so one outside Portraits.All fails
    /// there and not in Build.
    /// </summary>
    private static Action<SKCanvas, SKRect> Portrait(int number) => (canvas, box) =>
        FigurePictures.DrawPlate(canvas, Portraits.All[number], box, FigurePictures.WarmGround);
}
