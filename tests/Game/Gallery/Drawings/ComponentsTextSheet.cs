/*
 * Puts text in its various forms on one page: the four fonts, a paragraph of mixed runs, single
 * letters moved one by one, a long list, and the icons. Build runs inside the headless game that
 * ComponentsStage.Draw sets up, which paints the nodes afterwards. The two pictures do their work
 * in callbacks at that later moment, while the list is given a function that makes a row from its
 * index.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Type, wrapped and coloured text, moving letters, ornaments, coins and the remaining signs.</summary>
public class ComponentsTextSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages => [new("components-text", canvas => ComponentsStage.Draw(canvas, Build))];

    private static void Build(Node page)
    {
        page.Add(new UiGround());
        string[] names = ["見出し・本文 Sans 0123", "太字 Sans Bold 0123", "明朝 Serif 0123", "明朝太字 Serif Bold 0123"];
        // The index is cast to Font, so the names must stay in the order of the enum.
        for (int i = 0; i < 4; i++) page.Add(new UiText(32, 40 + i * 40, names[i], 28, font: (Font)i));
        page.Add(new UiText(688, 40, "☗７六歩 ☖３四歩 ♥ é ж", 24, Tone.Soft, TextAlign.Right));
        page.Add(new UiText(688, 80, "0 1 2 3 7:11", 46, font: Font.SerifBold, align: TextAlign.Right));
        page.Add(new UiCard(32, 200, 656, 330, 20));
        page.Add(new UiParagraph(56, 222, 608, new TextSource(
            new TextRun("▲７六歩", Font.SerifBold, 1.3f, Palette.Ai), new TextRun(" は角の道を開ける手です。"),
            new TextRun("いちばん多い", Font.SansBold, Colour: Palette.Shu), new TextRun("初手で、次に「飛車先の歩」を突く手もあります。（どちらもよい手です。）\n"),
            new TextRun("The most common first move opens the way of the bishop; \"pushing the rook's pawn\" is just as good.")), 25, 42));
        page.Add(new Picture(32, 550, 656, 150, (canvas, box) =>
        {
            canvas.Card(box, 20);
            canvas.GoldLeaf(box, 20, 70);
            canvas.Seal("祝", 70, 84, 56);
            canvas.Seal("級", 150, 84);
            canvas.Koban(240, 84, 60);
            canvas.Sakin(330, 84, 64);
            canvas.Copper(420, 84, 60);
            var layout = TextLayout.Of("獲得！", new TextFormat(40, Font.SerifBold, Align: TextAlign.Centre));
            // Each letter gets its place from its index and centre: for the three letters the
            // second value is 1, 1.2 and 1.4, the third 1, .8 and .6, and the distances between
            // centres grow by 1.3.
            layout.DrawLetters(canvas, 550, 84, Palette.Shu, (i, centre) => new LetterPlace(centre * 1.3f, 1 + i * .2f, 1 - i * .2f));
        })
        { KeepPicture = true });
        var list = page.Add(new UiList(32, 780, 656, 260));
        // Rows are made from an index that starts at 0, hence the 1 added to the number shown.
        list.Show(1000, 84, i => new UiRow(0, 0, 656, $"{i + 1}. 棋譜", "12月26日 · 87手") { Icon = Icon.Scroll });
        list.Offset = 500;
        page.Add(new Picture(0, 1060, 720, 200, (canvas, _) =>
        {
            var icons = Enum.GetValues<Icon>();
            // Leaves out the lowest value of the enum, so places count from i - 1: i = 14 lands in
            // the second column of the second row, at (98, 72), in the larger size. The picture
            // has room for four rows, or 48 icons.
            for (int i = 1; i < icons.Length; i++)
            {
                float x = 40 + (i - 1) % 12 * 58, y = 24 + (i - 1) / 12 * 48;
                Icons.Draw(canvas, icons[i], x, y, i % 2 == 0 ? 32 : 20, Palette.Ink);
            }
        }));
    }
}
