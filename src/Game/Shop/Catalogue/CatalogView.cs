using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>The tabs and, four in a row, the tiles. Only the tiles in view exist.</summary>
internal sealed class CatalogView : Node
{
    private const int Columns = 4;
    private const float TileWidth = 152, Step = 168, RowGap = 13, Above = 14;
    private const double ScrollTime = .3;

    private readonly CatalogManager _manager;
    private readonly float _tileHeight;
    private readonly UiList _list;
    private readonly UiText _empty;
    private IReadOnlyList<CatalogTab> _tabs = [];
    private IReadOnlyList<AvatarMaster> _parts = [];
    private UiTabs? _bar;
    private CatalogTab _tab;

    public CatalogView(CatalogManager manager, float top, float bottom, float tileHeight) : base(0, top, App.CanvasWidth, bottom - top)
    {
        (_manager, _tileHeight) = (manager, tileHeight);
        _list = Add(new UiList(0, 75, Width, Height - 75) { Name = "catalogue", Margin = 10, ThumbStays = true });
        _empty = Add(new UiText(Width / 2, _list.Y + _list.Height / 2, Localization.Label("shop.soldOut"), 24, Tone.Soft, TextAlign.Centre, max: 640));
        manager.Changed += Follow;
    }

    private float RowHeight => _tileHeight + RowGap;

    /// <summary>Slides until the worn part of a category stands in the second row.</summary>
    public void ScrollToWorn(AvatarCategory category)
    {
        int at = _parts.ToList().FindIndex(part => part.Category == category && _manager.Wears(part));
        if (at >= 0) _list.ScrollTo((at / Columns - 1) * RowHeight, ScrollTime);
    }

    private void Follow()
    {
        if (_bar is null || !_tabs.SequenceEqual(_manager.Tabs)) _bar = MakeTabs();
        _bar.Selected = _tabs.ToList().IndexOf(_manager.Tab);
        _empty.Active = _manager.Listed.Count == 0;
        if (_parts.SequenceEqual(_manager.Listed))
        {
            // The same tiles stay, so that the keyboard keeps its place.
            foreach (var tile in _list.Tree().OfType<AvatarCatalogItem>()) Fill(tile, tile.avatarMaster!);
            return;
        }
        float offset = _tab == _manager.Tab ? _list.Offset : 0;
        (_parts, _tab) = (_manager.Listed, _manager.Tab);
        _list.Show((_parts.Count + Columns - 1) / Columns, RowHeight, MakeRow);
        // This also ends a slide that is under way.
        _list.ScrollTo(_list.Offset = offset, 0);
    }

    private UiTabs MakeTabs()
    {
        _bar?.Destroy();
        _tabs = _manager.Tabs;
        var bar = new UiTabs(24, 0, 672, 72, [.. _tabs.Select(static tab => Localization.Label($"shop.tab.{tab}"))]);
        bar.Changed = () => _manager.CatalogTabChangeButton(_tabs[bar.Selected]);
        Insert(0, bar);
        return bar;
    }

    private Node MakeRow(int index)
    {
        var row = new Node(0, 0, Width, RowHeight + Above);
        foreach (var (column, part) in _parts.Skip(index * Columns).Take(Columns).Index())
            Fill(row.Add(new AvatarCatalogItem(32 + column * Step, Above, TileWidth, _tileHeight, _manager) { Name = $"part{part.id}" }), part);
        return row;
    }

    // As samples: a tile that is merely scrolled into view must not rename the figure's part.
    private void Fill(AvatarCatalogItem tile, AvatarMaster part) => tile.Initialize(part, _manager.isShop, _manager.IsTriedNotBought(part), sample: true);
}
