/*
 * Builds the list of favourite problems with its count, its help button and a text for the empty
 * list. The constructor makes only the fixed parts; Fill makes the rows from TsumeFavorites and
 * has to run whenever the list may have changed. Clear rates come later through the shared
 * ClearRates, whose callback redraws the rows.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The list of the favourite problems.</summary>
internal sealed class FavoritesTab : Node
{
    private const float Step = 112;

    private readonly ClearRates _rates;
    private readonly UiText _count, _empty;
    private readonly UiScrollView _list;

    public FavoritesTab(StageSelectManager manager, ClearRates rates)
    {
        _rates = rates;
        _count = Add(new UiText(32, 226, TextSource.Empty, 23, Tone.Soft, max: 400));
        Add(new UiButton(524, 192, 180, 72, Localization.Label("tsume.favorites.how"), ButtonKind.Quiet, Icon.Help, 24) { Clicked = manager.OpenFavoritesHelp });
        _list = Add(new UiScrollView(0, 272, App.CanvasWidth, 858) { Margin = 12 });
        _empty = Add(new UiParagraph(64, 520, 592, Localization.Label("tsume.favorites.none"), tone: Tone.Soft, align: TextAlign.Centre));
    }

    /// <summary>
    /// Rows are made anew each time, 112 apart from 8 down, so the third starts at 232. The old
    /// scroll offset is kept but cut to the new range, since a removal shortens the list.
    /// </summary>
    public void Fill()
    {
        var stages = TsumeFavorites.All;
        _count.Text = Localization.GetText("1304", stages.Count, TsumeFavorites.FavoritesNumLimit);
        _empty.Active = stages.Count == 0;
        _list.Content.DestroyChildren();
        TsumeFavoritesNode[] rows = [.. stages.Select((stage, row) => _list.Content.Add(new TsumeFavoritesNode(32, 8 + Step * row, stage, _rates, () => Remove(stage))))];
        _list.Offset = Math.Min(_list.Offset, _list.Range);
        Run(_rates.Fetch(stages, () => Array.ForEach(rows, static row => row.Invalidate())));
    }

    private void Remove(TsumeShogiStage stage) => TsumeFavoritesRemoveDialog.Open(TsumeFavoritesRemoveDialog.DisplayType.Unregister, () =>
    {
        TsumeFavorites.Unregister(stage);
        Fill();
    });
}
