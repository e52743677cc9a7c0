using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Stacking;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using TsumeNavigationType = Shogi.Game.Backend.GameHistory.TsumeNavigationType;

namespace Shogi.Game.Shell;

/// <summary>The title as it is seen. Whatever has no screen or no feature behind it is left out and the rest closes up.</summary>
internal sealed class TitleScreen : Node
{
    private const float Left = 32, Full = 656, Gap = 16;
    private const float Top = 366, Bottom = 1218;
    private const float CardHeight = 176, HighestCard = 264, EventHeight = 140, TileHeight = 94, TileGap = 12;

    private readonly TitleManager _title;
    private readonly DailyTsumeManager _daily;
    private Node? _menu;
    private float _y;
    private bool _stacking;

    public TitleScreen(TitleManager title) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _title = title;
        Attach(title.userEventManager);
        _daily = Attach(new DailyTsumeManager { Stages = () => title.StageSelectTutorial(TsumeNavigationType.Home) });
        Add(new UiGround());
        Add(new TitleCurtain());
        Add(new PlayerCard(32, 274, 296, 74) { Clicked = TitleManager.MyPageButton, Enabled = Scene.Exists(Scene.MyPage) });
        Add(new PurseCard(344, 274, 344, 74));
        BuildMenu();
        AddDialogs();
        title.MenuChanged += BuildMenu;
        title.userEventManager.StackingArrived += (record, _) =>
        {
            StackShogiEventManager.StartStackShogiEvent(record);
            _stacking = true;
            BuildMenu();
        };
    }

    /// <summary>Events, badges and the like become known while the title is there.</summary>
    private void BuildMenu()
    {
        int place = _menu is null ? Children.Count : Children.ToList().IndexOf(_menu);
        _menu?.Destroy();
        Insert(place, _menu = new Node(0, 0, Width, Height));
        _y = Top;
        var (cards, tiles) = (Cards(), Tiles());
        var (banner, fortune) = (TitleHooks.Banner?.Invoke(), TitleHooks.Fortune?.Invoke());
        bool events = banner is not null || fortune is not null;
        _y = _menu.AddRows(cards, 2, _y, HeightOfCards(cards, events, tiles.Count)) + (cards.Count > 0 ? 18 : 0);
        if (events) AddEvents(_menu, banner, fortune);
        AddTiles(_menu, tiles);
    }

    private List<Node> Cards()
    {
        var cards = new List<Node>();
        cards.Add(Card("title.online", PieceCode.Rook, HeroColour.Ai, 12, TitleManager.OnlineGameStartButton));
        cards.Add(Card("title.computer", PieceCode.Bishop, HeroColour.Urushi, -8, TitleManager.PracticeNormalTaikyoku));
        cards.Add(Card("title.tsume", PieceCode.Gold, HeroColour.Paper, 10, () => _title.StageSelectTutorial(TsumeNavigationType.Home)));
        cards.Add(new DailyTitleCard(_daily));
        return cards;
    }

    /// <summary>While few features are there the cards take the room of the others.</summary>
    private static float HeightOfCards(List<Node> cards, bool events, int tiles)
    {
        static int Rows(int count, int columns) => (count + columns - 1) / columns;
        float rest = Bottom - Top - (events ? EventHeight + 20 : 0) - 18 - Rows(tiles, 3) * (TileHeight + TileGap) + TileGap;
        int rows = Math.Max(1, Rows(cards.Count, 2));
        float height = Math.Clamp((rest + Gap) / rows - Gap, CardHeight, HighestCard);
        float larger = (height / CardHeight + 1) / 2;
        foreach (var card in cards.OfType<UiHeroCard>())
            (card.PieceSize, card.PiecePlace) = (card.PieceSize * larger, new(card.PiecePlace.X * larger, card.PiecePlace.Y * larger));
        return height;
    }

    private static UiHeroCard Card(string key, int piece, HeroColour colour, float turn, Action clicked) =>
        new(0, 0, 0, 0, Localization.Label(key), Localization.Label(key + ".note"), piece, colour) { Turn = turn, Clicked = clicked };

    private void AddEvents(Node menu, Node? banner, Node? fortune)
    {
        const float share = 440;
        if (banner is not null) menu.Add(banner).SetBox(Left, _y, fortune is null ? Full : share, EventHeight);
        if (fortune is not null)
        {
            float x = banner is null ? Left : Left + share + Gap;
            menu.Add(fortune).SetBox(x, _y, Left + Full - x, EventHeight);
        }
        _y += EventHeight + 20;
    }

    private List<Tile> Tiles() =>
    [
        .. new Tile[]
        {
            new("title.replay", Scene.KifuplaySetUp, Icon.Play, TitleManager.KifuPlay),
            new("title.record", Scene.Record, Icon.Chart, TitleManager.Record),
            new("title.beginner", Scene.Setting, Icon.Hint, TitleManager.MoveBeginnerSettingScene),
            new("title.setting", Scene.Setting, Icon.Settings, TitleManager.Setting),
            new("title.help", Scene.Help, Icon.Help, TitleManager.Help),
            new("title.mypage", Scene.MyPage, Icon.Trophy, TitleManager.MyPageButton),
            new("title.avatar", Scene.AvatarChange, Icon.Avatar, TitleManager.AvatarChangeSceneButton),
            new("title.shop", Scene.AvatarShop, Icon.Cart, TitleManager.AvatarShopButton),
            new("title.stack", Scene.StackShogi, Icon.Stack, TitleManager.StartStackShogiButton),
        }.Where(tile => Scene.Exists(tile.Scene) && (_stacking || tile.Scene != Scene.StackShogi)),
    ];

    private void AddTiles(Node menu, List<Tile> tiles)
    {
        if (tiles.Count == 0) return;
        UiTile[] buttons = [.. tiles.Select(static tile => tile.Scene == Scene.StackShogi
            ? new StackShogiEntry(Localization.Label(tile.Key)) { Clicked = tile.Clicked }
            : new UiTile(0, 0, 0, 0, Localization.Label(tile.Key), tile.Icon) { Clicked = tile.Clicked })];
        menu.AddRows(buttons, 3, _y, TileHeight, TileGap);
        UiButton.ShareSize(buttons);
        foreach (var (button, tile) in buttons.Zip(tiles))
        {
            string badge = Badge(tile.Scene);
            // A long one must not reach under the next tile.
            button.Add(new UiBadge(button.Width - Math.Max(10, UiBadge.WidthOf(badge) / 2 - 8), 6, badge));
            if (tile.Scene == Scene.Help && _title.BeginnerInduction) menu.Add(new UiTooltip(button.X + button.Width / 2, button.Y - 4, Localization.Label("title.induction")));
        }
    }

    private string Badge(string scene)
    {
        if (TitleHooks.Badges.TryGetValue(scene, out var text)) return text();
        return scene == Scene.Help && _title.BeginnerIcon ? Localization.GetText("title.badge.help") : "";
    }

    private void AddDialogs()
    {
        if (Developer.DebugMode)
        {
            var tools = new DeveloperDialog();
            Add(new UiButton(16, 16, 72, 72, Icon.List) { Clicked = tools.Open });
            Add(tools);
        }
        Add(new DailyDialogs(_daily));
        _title.GameEscapeDialog = Add(new ExitDialog());
        _title.battleCardFrameGetDialog = Add(new BattleCardFrameGetDialog());
        _title.tutorialDialog = Add(new MessageDialog(
            Localization.Label("title.tutorial"), Localization.Label("title.tutorial.text"),
            new(Localization.Label("common.no"), Chosen: static () => TitleManager.TutorialAnswer(false)),
            new(Localization.Label("common.yes"), ButtonKind.Primary, static () => TitleManager.TutorialAnswer(true)))
        { ClosesOnBack = false });
        _title.basicSettingManager = new BasicSettingManager();
        Add(new BasicSettingDialog(_title.basicSettingManager));
        FullMaintenanceDialog.AddTo(this);
    }

    private readonly record struct Tile(string Key, string Scene, Icon Icon, Action Clicked);
}
