/*
 * Builds two pages on one sheet, the chances and the help text, and the tabs show one at a time.
 * The chances are one flat list: a note, the shares of the three classes, then a heading and its
 * prizes for each class. The shares come from RarityList, the prize rows from each prize's own
 * percent.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>Every prize with its chance, class by class, and beside it how the gacha works.</summary>
internal sealed class ProvisionProbabilityDialog : ListSheet
{
    private const float Top = 172;

    private readonly GachaOffer _gacha;

    public ProvisionProbabilityDialog(GachaOffer gacha) : base(gacha.Name, Top)
    {
        _gacha = gacha;
        // Pairs a row's height with the function that makes it, so a height can be read without
        // building the node. Add returns the child, hence Parent to get back to the row.
        List<(float Height, Func<Node> Make)> rows =
        [
            (80, static () => new Node().Add(new UiParagraph(0, 10, Inside, Localization.Label("gacha.rates.text"), 21, 30, Tone.Mid)).Parent!),
            (88, () => new Picture(0, 0, Inside, 88, DrawShares) { KeepPicture = true }),
        ];
        // GroupBy keeps the order of first appearance and Prizes comes highest rarity first, so
        // the class with the highest rarity leads. Unknown rarities join Silver.
        foreach (var kind in gacha.Prizes.GroupBy(entry => gacha.Row.ClassOf(entry.Prize.rarity)))
        {
            rows.Add((60, () => new Node().Add(new UiSection(0, 38, Localization.Label($"gacha.class.{kind.Key}"), right: Inside)).Parent!));
            foreach (var (prize, part) in kind)
            {
                rows.Add((PartRow.Step, () => new PartRow(part)
                    .Add(new UiText(Inside - 8, PartRow.Step / 2, Percent(prize.percent), 26, Tone.Text, TextAlign.Right, Font.SerifBold, 170)).Parent!));
            }
        }
        List.Show(rows.Count, i => rows[i].Height, i => rows[i].Make());

        var help = Sheet.Add(new UiScrollView(32, Top, List.Width, List.Height) { Active = false });
        help.Content.Add(new UiParagraph(0, 16, Inside, gacha.Help, 24, 36, Tone.Mid));
        var tabs = Sheet.Add(new UiTabs(32, 88, Inside, 72, [Localization.Label("gacha.rates"), Localization.Label("gacha.help")], size: 25));
        tabs.Changed = () => (List.Active, help.Active, List.Offset) = (tabs.Selected == 0, tabs.Selected == 1, 0);
    }

    /// <summary>
    /// At most four decimals and no trailing zeros: 0.5 gives 0.5%, 3 gives 3%.
    /// </summary>
    private static string Percent(float percent) => percent.ToString("0.####", CultureInfo.InvariantCulture) + "%";

    private void DrawShares(SKCanvas canvas, SKRect box)
    {
        canvas.FillRound(box, 14, Palette.Sunk);
        var row = _gacha.Row;
        foreach (var (i, rarity) in ((int[])[row.rainbow_rarity, row.gold_rarity, row.silver_rarity]).Index())
        {
            // The three pieces are centred at 56, 246 and 436. A rarity missing from RarityList
            // shows 0%.
            float x = 56 + i * 190;
            canvas.MetalPiece(row.ClassOf(rarity), x, box.MidY - 2, 52, 0);
            canvas.Write(Percent(_gacha.RarityList.FirstOrDefault(share => share.rarity == rarity)?.percent ?? 0), x + 38, box.MidY, 32, Palette.Ink, font: Font.SerifBold);
        }
    }
}
