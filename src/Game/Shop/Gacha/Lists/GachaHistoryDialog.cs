/*
 * Lists the saved draws, newest first, under a banner with the gacha's name. The constructor loads
 * the entries once, and Row builds the row for an index the list asks for.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>The latest parts drawn from this gacha.</summary>
internal sealed class GachaHistoryDialog : ListSheet
{
    public GachaHistoryDialog(GachaOffer gacha) : base(Localization.Label("gacha.history"), 184)
    {
        Sheet.Add(new Picture(32, 100, Inside, 72, (canvas, box) =>
        {
            canvas.ClipRound(box, 12);
            // Only the ground is scaled and shifted. Restore ends that before the name is written,
            // while the round clip, set before Save, holds for both.
            canvas.Save();
            canvas.Scale(1.64f);
            canvas.Translate(0, -30);
            GachaTitle.DrawGround(canvas, gacha);
            canvas.Restore();
            canvas.Write(gacha.Name, 24, box.MidY, 28, Palette.White, font: Font.SerifBold, max: 260, fit: TextFit.OneLine);
        })
        { KeepPicture = true });
        // Entries whose part the catalogue lacks go out first, so Row can count on a part, and the
        // notice below also shows when none is left.
        var entries = GachaHistory.Load().FindAll(static entry => GachaOffer.Part(entry.getItemID) is not null);
        List.Show(entries.Count, PartRow.Step, i => Row(entries[i]));
        if (entries.Count == 0) Say("gacha.history.none");
    }

    private static PartRow Row(GachaHistory entry)
    {
        var row = new PartRow(GachaOffer.Part(entry.getItemID)!, ServerZone.ToDevice(entry.getTime).ToMinutePattern());
        if (entry.getZevovuCount <= 0) return row;
        row.Add(new Picture(Inside - 110, 18, 48, 48, static (canvas, box) => canvas.Item(ItemType.Zevovu, box.MidX, box.MidY, 40)) { KeepPicture = true });
        row.Add(new UiText(Inside - 54, PartRow.Step / 2, $"x{entry.getZevovuCount}", 24, Palette.Fuji, font: Font.SansBold, max: 54));
        return row;
    }
}
