/*
 * Builds the title's cards, banners and tiles and shares out the height between them. The
 * constructor creates the parts without a position; Arrange then stacks the optional rows upward
 * from the tiles and gives the two rows of cards what remains. Setting Fortune or Errands inserts
 * that part into the children and asks for a new arrangement. Arrange can be called at any time,
 * since it returns early while the set of visible parts is unchanged.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Backend;
using Shogi.Game.Stacking;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Backend.GameHistory;

namespace Shogi.Game.Shell;

/// <summary>The title below player and purse: ways to play, banners and fortune, errands, tiles. What isn't there leaves its room to the others.</summary>
public sealed class TitleMenu : Node
{
    private const float Left = 32, Full = 656, Gap = 16, Top = 366, Bottom = 1242;
    /// <summary>
    /// The tiles are anchored to the bottom: 1242 - 3 * 80 - 2 * 12 puts their first row at 978.
    /// CardHeight is no fixed height but the one at which a card's contents have scale 1.
    /// </summary>
    private const float CardHeight = 144, RowHeight = BannerSlideController.BannerHeight, TileHeight = 80, TileGap = 12, TilesTop = Bottom - 3 * TileHeight - 2 * TileGap;

    private readonly Node _cards = new(), _tiles = new();
    private readonly AwayBanner _away;
    /// <summary>
    /// What the last layout was made for. It starts with zero tiles while the constructor has
    /// already added seven, so the first Arrange cannot return early.
    /// </summary>
    private (bool Banners, bool Fortune, bool Errands, int Tiles) _arranged;

    public TitleMenu(TitleManager title, DailyTsumeManager daily) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(_cards);
        Online = Card("title.online", PieceCode.Rook, HeroColour.Ai, 12, TitleManager.OnlineGameStartButton);
        Computer = Card("title.computer", PieceCode.Bishop, HeroColour.Urushi, -8, TitleManager.PracticeNormalTaikyoku);
        Tsume = Card("title.tsume", PieceCode.Gold, HeroColour.Paper, 10, () => title.StageSelectTutorial(TsumeNavigationType.Home));
        _cards.Add(new DailyTitleCard(daily));
        Banners = Add(new BannerSlideController { Active = false });
        _away = Banners.Take(new AwayBanner());
        Add(_tiles);
        Replay = _tiles.Add(new MenuTile("title.replay", Icon.Play, title.KifuPlay));
        _tiles.Add(new MenuTile("title.record", Icon.Chart, TitleManager.Record));
        _tiles.Add(new MenuTile("title.beginner", Icon.Hint, TitleManager.MoveBeginnerSettingScene));
        _tiles.Add(new MenuTile("title.setting", Icon.Settings, TitleManager.Setting));
        Help = _tiles.Add(new MenuTile("title.help", Icon.Help, TitleManager.Help));
        _tiles.Add(new MenuTile("title.mypage", Icon.Trophy, TitleManager.MyPageButton));
        _tiles.Add(new MenuTile("title.avatar", Icon.Avatar, TitleManager.AvatarChangeSceneButton));
        Shop = _tiles.Add(new MenuTile("title.shop", Icon.Cart, TitleManager.AvatarShopButton));
        // Must run before the induction tooltip is made, which reads the position and width of
        // Help; until then the tiles have no place.
        Arrange();
        // The connection and the activity of Errands change without a call into this class, so
        // Arrange is handed on to be run again.
        Attach(new Arranger(Arrange));
        // Between two rows, where it hides nothing that is to be read. A badge would lie below it.
        if (title.BeginnerInduction) Add(new UiTooltip(Help.X + Help.Width / 2, Help.Y + 14, Localization.Label("title.induction"), height: 36));
        else if (title.BeginnerIcon) Help.Badge = Localization.Label("title.badge.help");
    }

    public UiHeroCard Online { get; }
    public UiHeroCard Computer { get; }
    public UiHeroCard Tsume { get; }
    public BannerSlideController Banners { get; }
    public MenuTile Replay { get; }
    public MenuTile Help { get; }
    public MenuTile Shop { get; }

    /// <summary>Beside the banners, or in the whole row when there are none.</summary>
    public Node? Fortune { get; set => field = Put(value, after: Banners); }

    /// <summary>The row above the tiles, while it is active.</summary>
    public Node? Errands { get; set => field = Put(value, after: Fortune ?? Banners); }

    /// <summary>The stacking game is open.</summary>
    public void AddStacking() => _tiles.Add(new StackShogiEntry(Localization.Label("title.stack")) { Clicked = TitleManager.StartStackShogiButton });

    /// <summary>The keyboard goes through the children in their order.</summary>
    private Node? Put(Node? part, Node after)
    {
        // The part goes directly behind its neighbour rather than at the end, which keeps the
        // keyboard's order equal to the order on the screen.
        if (part is not null) Insert(Children.ToList().IndexOf(after) + 1, part);
        Arrange();
        return part;
    }

    /// <summary>
    /// The box is empty because ArrangeCards sets it. The second text comes from the same key, as
    /// in "title.online" and "title.online.note".
    /// </summary>
    private UiHeroCard Card(string key, int piece, HeroColour colour, float turn, Action clicked) =>
        _cards.Add(new UiHeroCard(0, 0, 0, 0, Localization.Label(key), Localization.Label(key + ".note"), piece, colour) { Turn = turn, Clicked = clicked });

    private void Arrange()
    {
        // The away banner is set before Follow, and Banners.Active is read only afterwards, so a
        // lost connection counts in this same pass.
        _away.Active = Connection.IsSilent;
        Banners.Follow();
        var now = (Banners: Banners.Active, Fortune: Fortune is not null, Errands: Errands is { Active: true }, Tiles: _tiles.Children.Count);
        if (now == _arranged) return;
        _arranged = now;
        UiButton[] tiles = [.. _tiles.Children.Cast<UiButton>()];
        _tiles.AddRows(tiles, 3, TilesTop, TileHeight, TileGap);
        UiButton.ShareSize(tiles);
        float y = TilesTop - 2;
        // The subtraction inside the argument moves y up to the top of this row, and the next row
        // continues from there.
        if (now.Errands) Errands!.SetBox(Left, y -= RowHeight + Gap, Full, RowHeight);
        // Banners and fortune stand side by side, so the row is taken off once even when both are
        // there.
        if (now.Banners || now.Fortune) y -= RowHeight + Gap;
        (Banners.X, Banners.Y) = (Left - BannerSlideController.Rim, y - BannerSlideController.Rim);
        float taken = now.Banners ? BannerSlideController.BannerWidth + Gap : 0;
        Fortune?.SetBox(Left + taken, y, Full - taken, RowHeight);
        // The 18 stays free below the cards and Gap lies between their two rows. With no optional
        // row y is 976, so each card gets (976 - 18 - 366 - 16) / 2 = 288.
        ArrangeCards((y - 18 - Top - Gap) / 2);
    }

    private void ArrangeCards(float height)
    {
        // Every child of _cards has to be a UiHeroCard, or the cast throws.
        UiHeroCard[] cards = [.. _cards.Children.Cast<UiHeroCard>()];
        _cards.AddRows(cards, 2, Top, height);
        // At a height of 288 the scale would be 2 but stops at 1.75, making an ordinary piece
        // 150.5 wide, and the text sinks by 4. A card lower than 144 shrinks its piece and lifts
        // the text by the missing height.
        float grown = Math.Min(height / CardHeight, 1.75f), lower = Math.Min(4, height - CardHeight);
        foreach (var card in cards)
        {
            (card.TitleMiddle, card.NoteMiddle) = (36 + lower, 76 + lower);
            (card.PieceSize, card.PiecePlace) = ((card is DailyTitleCard ? 96 : 86) * grown, new(30 + 28 * grown, 39 * grown));
        }
    }
}
