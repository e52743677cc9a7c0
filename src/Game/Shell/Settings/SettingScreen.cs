/*
 * Builds the settings list once, in the constructor. Each helper puts a heading and its controls
 * at the end of one shared column, so the order of the calls is the order on the screen, and the
 * column has to be assigned before the first of them runs. The toggles, choices, menus and tiles
 * made here show what the save, the game settings, the language or the background manager holds,
 * and hand each change to a static method of SettingManager.
 */
using Shogi.Game.Account;
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>All settings in one list. There is nothing to confirm: what is changed is stored and seen at once.</summary>
internal sealed class SettingScreen : Node
{
    private const float HeadToContent = 8, AboveHead = 20;

    private readonly UiColumn _column;

    public SettingScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        var list = Add(new UiScrollView(0, 104, App.CanvasWidth, App.CanvasHeight - 104) { Margin = 38 });
        _column = list.Content.Add(new UiColumn(32, 16, 656));
        AddLooks();
        AddApp();
        Card("sound").AddSound();
        AddBoardHelp();
        AddNotices();
        AddAdvisers();
        Card("beginner").AddBeginner(SettingManager.BegginerSettingOnOffAll, SettingManager.BegConf1Change, SettingManager.BegConf2Change);
        Section("data");
        _column.Put(new SaveDataDialogManager(_column.Width), HeadToContent);
        // Made before the support buttons, since one of them opens it, but added to the screen
        // only after the list and the header, so that it follows both among the children.
        var terms = new TermsOfServiceDialog();
        AddSupport(terms);
        _column.Buttons(
            new UiButton(Localization.Label("common.title"), ButtonKind.Normal, Icon.Home, height: 88) { Clicked = TitleReturner.Title },
            new UiButton(Text("play"), ButtonKind.Primary, Icon.Play, height: 88) { Clicked = SettingManager.NormalTaikyoku });
        Add(new UiHeader(Localization.Label("setting.title")) { Back = SceneChanger.SceneBack });
        Add(terms);
        Attach(new Returner());
        // The flag is used up here: it puts the list at its top for one building of the screen and
        // is cleared before the next.
        if (!SettingManager.BeginnerInitializeFlg) return;
        SettingManager.BeginnerInitializeFlg = false;
        list.Position = 0;
    }

    /// <summary>
    /// Looked up anew at each read, so the getters given to the cards hold no settings object of
    /// their own.
    /// </summary>
    private static GameSetting Setting => ShogiSingleton.instance.gameSetting;

    /// <summary>
    /// The key "board.kaya" becomes the label "setting.board.kaya". Section puts its own part in
    /// front as well, so "board" there becomes "setting.section.board".
    /// </summary>
    private static TextSource Text(string key) => Localization.Label("setting." + key);

    private static TextSource[] Texts(params string[] keys) => [.. keys.Select(Text)];

    /// <summary>
    /// For boards and pieces the position of a tile is both the saved number and the enum value it
    /// is cast to, so the names must keep the order of BoardStyle and PieceStyle. Grounds take a
    /// detour: tile i stands for Offered[i], and the names must follow that array. A chosen ground
    /// that isn't offered gives -1, which is no tile's position.
    /// </summary>
    private void AddLooks()
    {
        Section("board");
        Tiles(Texts("board.kaya", "board.walnut", "board.paper"), 146,
            (canvas, box, i) => DrawBoard(canvas, box, (BoardStyle)i), SaveData.LooksOfBoard, SettingManager.ChangeToggleOfLooksOfBoard);
        Section("piece");
        Tiles(Texts("piece.japanese", "piece.english", "piece.kinki", "piece.minase", "piece.beginner"), 146,
            static (canvas, box, i) =>
            {
                canvas.DrawColor(new SKColor(0xF1, 0xE6, 0xD0));
                PieceArt.Draw(canvas, (PieceStyle)i, PieceCode.Rook, box.MidX, 55, 84);
            }, SaveData.LooksOfKoma, SettingManager.ChangeToggleOfLooksOfKoma);
        Section("ground");
        Tiles(Texts("ground.washi", "ground.night", "ground.lacquer"), 104,
            static (canvas, box, i) => GroundArt.DrawSample(canvas, box, BackGroundManager.StyleOf(BackGroundManager.Offered[i])),
            Array.IndexOf(BackGroundManager.Offered, BackGroundManager.Chosen), static i => SettingManager.BackroundToggleChange(BackGroundManager.Offered[i]));
    }

    private static void DrawBoard(SKCanvas canvas, SKRect box, BoardStyle style)
    {
        const float cell = 52, margin = 16;
        // Nine files and two margins take 52 * 9 + 2 * 16 = 500, and the left edge lies 496 before
        // the right edge of the box, so the board runs 4 past it. A narrower tile therefore has
        // its right-hand corner, where shogi begins to count files and where the sample pieces
        // stand.
        var board = new BoardGeometry(box.Right - cell * 9 - margin * 2 + 4, -2, cell, 56, margin);
        const int second = 16;
        // The piece style is read while drawing, so a board sample takes on newly chosen pieces
        // the next time it is drawn.
        BoardArt.Draw(canvas, board, style, (PieceStyle)SaveData.LooksOfKoma, static (file, rank) => (file, rank) switch
        {
            (1, 1) => PieceCode.Lance + second,
            (2, 1) => PieceCode.Knight + second,
            (3, 2) => PieceCode.Gold + second,
            _ => 0,
        }, Language.IsEnglish);
    }

    private void AddBoardHelp()
    {
        var card = Card("game");
        card.AddBoard();
        card.Toggle(Icon.Scroll, Text("opening.computer"), static () => SaveData.OfflineSenkeiEffect, SettingManager.OfflineSenkeiEffectChange);
        card.Toggle(Icon.Scroll, Text("opening.online"), static () => SaveData.OnlineSenkeiEffect, SettingManager.OnlineSenkeiEffectChange);
    }

    /// <summary>They are stored, but hints and reviews come at full strength whatever is chosen.</summary>
    private void AddAdvisers()
    {
        var levels = TaikyokuSetUpManager.LevelOptions;
        // Heading and card get a column of their own, so that the component attached to it has
        // both under one node.
        var group = _column.Put(new UiColumn(), AboveHead);
        group.Attach<DebugObjSelf>();
        var card = Card("advice", group);
        card.Menu(Icon.Hint, Text("advice.hint"), levels, static () => Setting.hintAILevel, SettingManager.HintAILevelChenge);
        card.Menu(Icon.Retry, Text("advice.review"), levels, static () => Setting.kentouAILevel, SettingManager.KentouAILevelChenge);
        card.Menu(Icon.Book, Text("advice.comment"), levels, static () => Setting.kaisetsuAILevel, SettingManager.KaisetsuAILevelChenge);
    }

    private void AddNotices()
    {
        var card = Card("daily");
        // The saved number is a position in the list, not a count: 1 selects "daily.3". A negative
        // one is shown as 0, the first choice, without being rewritten.
        card.Choice(Icon.Calendar, Text("daily.length"), Texts("daily.1", "daily.3", "daily.5"),
            static () => Math.Max(0, SaveData.DailyTsumeSetting), SettingManager.DailyTsumeToggleChange, 340);
        // Asked once, while the list is built. A right granted later brings the two toggles only
        // when the screen is built again.
        if (!Notifications.HasAuthorized) return;
        card.Toggle(Icon.Gift, Text("notice.fortune"), static () => SaveData.NoticeDivine == 1, SettingManager.NoticeDivineChange);
        card.Toggle(Icon.Clock, Text("notice.return"), static () => SaveData.NoticeReturn == 1, SettingManager.NoticeReturnChange);
    }

    private void AddSupport(TermsOfServiceDialog terms)
    {
        Section("support");
        _column.Put(new UiAcross(
            new UiButton(Localization.Label("101"), icon: Icon.Talk) { Clicked = static () => new ContactManager(contact: true).OpenOnce() },
            new UiButton(Localization.Label("702"), icon: Icon.Pen) { Clicked = static () => new ContactManager(contact: false).OpenOnce() }), HeadToContent);
        // This form has nothing to say without a mail to say it in.
        bool byMail = SupportMail.IsAddress(SupportMail.MailAddress);
        _column.Put(new UiAcross(
            new UiButton(Localization.Label("problem.title"), icon: Icon.Alert) { Clicked = static () => new FeedBackManager().OpenOnce(), Active = byMail },
            new UiButton(Localization.Label("terms.title"), icon: Icon.Book) { Clicked = terms.Open }));
    }

    private void AddApp()
    {
        var card = Card("app");
        // The names bypass Text, so each language stays readable to its own speakers whichever is
        // switched on. The position is cast to LANGUAGE, so the order must match that enum.
        card.Choice(Icon.Globe, Text("language"), ["日本語", "English", "中文"], static () => (int)Language.NowLanguage,
            static i => SettingManager.LocalizeToggleChange((Language.LANGUAGE)i), 380);
        card.Toggle(Icon.Lock, Text("awake"), static () => Setting.notSleep, SettingManager.NotSleepChenge);
    }

    /// <summary>
    /// Puts the heading and an empty card below it, and returns the card for the caller to fill.
    /// The width comes from the main column even inside a group, whose column is made without one.
    /// </summary>
    private UiSettingCard Card(string section, UiColumn? group = null)
    {
        Section(section, group);
        return (group ?? _column).Put(new UiSettingCard(0, 0, _column.Width), HeadToContent);
    }

    private void Section(string key, UiColumn? group = null) => (group ?? _column).Put(new UiSection(0, 0, Text("section." + key), right: _column.Width), AboveHead);

    private void Tiles(TextSource[] names, float height, Action<SKCanvas, SKRect, int> draw, int chosen, Action<int> change)
    {
        UiPickTile[] tiles = [.. names.Select((name, i) => new UiPickTile(0, 0, 0, height, name, (canvas, box) => draw(canvas, box, i)))];
        _column.Put(new UiAcross(tiles) { Gap = tiles.Length > 3 ? 12 : 16 }, HeadToContent);
        // The saved choice is selected before Changed is set, so building the screen doesn't run
        // the change.
        var group = new ToggleGroup(tiles) { Selected = chosen };
        group.Changed = () => change(group.Selected);
    }
}
