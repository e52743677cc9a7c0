using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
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
    private const float Left = 32, Width3 = 208, Step3 = 224, Width5 = 121.6f, Step5 = 133.6f;
    private const float HeadToContent = 24, AfterContent = 36;


    private readonly UiScrollView _list;
    private float _y = 32;

    public SettingScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        _list = Add(new UiScrollView(0, 104, App.CanvasWidth, App.CanvasHeight - 104) { Margin = 38 });
        AddLooks();
        AddSound();
        AddBoardHelp();
        AddComputer();
        AddNotices();
        AddApp();
        AddWays();
        AddBeginner();
        Add(new UiHeader(Localization.Label("setting.title")) { Back = SceneChanger.SceneBack });
        Attach(new Returner());
        if (!SettingManager.BeginnerInitializeFlg) return;
        SettingManager.BeginnerInitializeFlg = false;
        _list.Position = 0;
    }

    private static GameSetting Setting => ShogiSingleton.instance.gameSetting;

    private static TextSource Text(string key) => Localization.Label("setting." + key);

    private static TextSource[] Texts(params string[] keys) => [.. keys.Select(Text)];

    private void AddLooks()
    {
        Section("board");
        Tiles(Texts("board.kaya", "board.walnut", "board.paper"), Width3, Step3, 146,
            (canvas, box, i) => DrawBoard(canvas, box, (BoardStyle)i), SaveData.LooksOfBoard, SettingManager.ChangeToggleOfLooksOfBoard);
        Section("piece");
        Tiles(Texts("piece.japanese", "piece.english", "piece.kinki", "piece.minase", "piece.beginner"), Width5, Step5, 146,
            static (canvas, box, i) =>
            {
                canvas.DrawColor(new SKColor(0xF1, 0xE6, 0xD0));
                PieceArt.Draw(canvas, (PieceStyle)i, PieceCode.Rook, box.MidX, 55, 84);
            }, SaveData.LooksOfKoma, SettingManager.ChangeToggleOfLooksOfKoma);
        Section("ground");
        Tiles(Texts("ground.washi", "ground.night", "ground.lacquer"), Width3, Step3, 104,
            static (canvas, box, i) => GroundArt.DrawSample(canvas, box, BackGroundManager.StyleOf(BackGroundManager.Offered[i])),
            Array.IndexOf(BackGroundManager.Offered, BackGroundManager.Chosen), static i => SettingManager.BackroundToggleChange(BackGroundManager.Offered[i]));
    }

    private static void DrawBoard(SKCanvas canvas, SKRect box, BoardStyle style)
    {
        const float cell = 52, margin = 16;
        var board = new BoardGeometry(box.Right - cell * 9 - margin * 2 + 4, -2, cell, 56, margin);
        const int second = 16;
        BoardArt.Draw(canvas, board, style, (PieceStyle)SaveData.LooksOfKoma, static (file, rank) => (file, rank) switch
        {
            (1, 1) => PieceCode.Lance + second,
            (2, 1) => PieceCode.Knight + second,
            (3, 2) => PieceCode.Gold + second,
            _ => 0,
        }, Language.NowLanguage == Language.LANGUAGE.English);
    }

    private void AddSound()
    {
        var card = Card("sound");
        card.AddSound();
        End(card);
    }

    private void AddBoardHelp()
    {
        var card = Card("game");
        card.AddBoard();
        card.Toggle(Icon.Scroll, Text("opening.computer"), static () => SaveData.OfflineSenkeiEffect, SettingManager.OfflineSenkeiEffectChange);
        card.Toggle(Icon.Scroll, Text("opening.online"), static () => SaveData.OnlineSenkeiEffect, SettingManager.OnlineSenkeiEffectChange);
        End(card);
    }

    private void AddComputer()
    {
        var levels = TaikyokuSetUpManager.LevelOptions;
        var card = Card("advice");
        card.Menu(Icon.Hint, Text("advice.hint"), levels, static () => Setting.hintAILevel, SettingManager.HintAILevelChenge);
        card.Menu(Icon.Retry, Text("advice.review"), levels, static () => Setting.kentouAILevel, SettingManager.KentouAILevelChenge);
        card.Menu(Icon.Book, Text("advice.comment"), levels, static () => Setting.kaisetsuAILevel, SettingManager.KaisetsuAILevelChenge);
        End(card);
    }

    private void AddNotices()
    {
        var card = Card("daily");
        card.Choice(Icon.Calendar, Text("daily.length"), Texts("daily.1", "daily.3", "daily.5"),
            static () => Math.Max(0, SaveData.DailyTsumeSetting), SettingManager.DailyTsumeToggleChange, 340);
        card.Toggle(Icon.Gift, Text("notice.fortune"), static () => SaveData.NoticeDivine == 1, SettingManager.NoticeDivineChange);
        card.Toggle(Icon.Clock, Text("notice.return"), static () => SaveData.NoticeReturn == 1, SettingManager.NoticeReturnChange);
        End(card);
    }

    private void AddApp()
    {
        var card = Card("app");
        card.Choice(Icon.Globe, Text("language"), ["日本語", "English", "中文"], static () => (int)Language.NowLanguage,
            static i => SettingManager.LocalizeToggleChange((Language.LANGUAGE)i), 380);
        card.Toggle(Icon.Lock, Text("awake"), static () => Setting.notSleep, SettingManager.NotSleepChenge);
        End(card);
    }

    private void AddWays()
    {
        bool game = Scene.Exists(Scene.NormalTikyokuSetup);
        _list.Content.Add(new UiButton(Left, _y, game ? 320 : 656, 88, Localization.Label("common.title"), ButtonKind.Normal, Icon.Home) { Clicked = TitleReturner.Title });
        if (game) _list.Content.Add(new UiButton(368, _y, 320, 88, Text("play"), ButtonKind.Primary, Icon.Play) { Clicked = SettingManager.NormalTaikyoku });
        _y += 88 + AfterContent;
    }

    private void AddBeginner()
    {
        var card = Card("beginner");
        card.AddBeginner(SettingManager.BegginerSettingOnOffAll, SettingManager.BegConf1Change, SettingManager.BegConf2Change);
        End(card);
    }

    private UiSettingCard Card(string section)
    {
        Section(section);
        return _list.Content.Add(new UiSettingCard(Left, _y, 656));
    }

    private void End(UiSettingCard card) => _y += card.Height + AfterContent;

    private void Section(string key)
    {
        _list.Content.Add(new UiSection(Left, _y, Text("section." + key)));
        _y += HeadToContent;
    }

    private void Tiles(TextSource[] names, float width, float step, float height, Action<SKCanvas, SKRect, int> draw, int chosen, Action<int> change)
    {
        var tiles = new UiPickTile[names.Length];
        for (int i = 0; i < names.Length; i++)
        {
            int index = i;
            tiles[i] = _list.Content.Add(new UiPickTile(Left + i * step, _y, width, height, names[i], (canvas, box) => draw(canvas, box, index)));
        }
        var group = new ToggleGroup(tiles) { Selected = chosen };
        group.Changed = () => change(group.Selected);
        _y += height + AfterContent;
    }
}
