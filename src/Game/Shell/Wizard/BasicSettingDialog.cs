using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The first steps as they are seen: a host who asks, and samples that show what each answer does.</summary>
public sealed class BasicSettingDialog : UiDialog
{
    private const float SheetWidth = 640, SheetHeight = 940, Left = 32, Room = SheetWidth - 2 * Left;
    private const int Second = 16;

    private static readonly int[] BackRank =
    [
        PieceCode.Lance, PieceCode.Knight, PieceCode.Silver, PieceCode.Gold, PieceCode.King, PieceCode.Gold, PieceCode.Silver, PieceCode.Knight, PieceCode.Lance,
    ];

    private readonly BasicSettingManager _steps;
    private readonly Node[] _pages;
    private readonly UiPageDots _dots;
    private readonly UiButton _back, _next, _skip;
    private int _shown = -1;

    public BasicSettingDialog(BasicSettingManager steps) : base(40, 170, SheetWidth, SheetHeight, scrim: ResultScrim)
    {
        _steps = steps;
        Back = steps.BackButton;
        _dots = Sheet.Add(new UiPageDots(SheetWidth / 2, 50, BasicSettingManager.PageCount));
        _pages = [Sheet.Add(Greeting()), Sheet.Add(Help()), Sheet.Add(Confirm()), Sheet.Add(Background())];
        _back = Sheet.Add(new UiButton(Left, 744, 160, 92, Localization.Label("common.back"), ButtonKind.Normal, Icon.Back) { Clicked = steps.BackButton });
        _next = Sheet.Add(new UiButton(208, 744, 400, 92, Localization.Label("common.next"), ButtonKind.Primary, size: 30) { Clicked = steps.NextButton });
        _skip = Sheet.Add(new UiButton(Left, 852, 200, 72, Localization.Label("common.skip"), ButtonKind.Quiet, size: 23) { Clicked = steps.SkipButton });
        float right = SheetWidth - Left;
        if (Scene.Exists(Scene.Setting)) AddWay("wizard.settings", Icon.Settings, steps.SettingButton);
        AddWay("title.help", Icon.Help, TitleManager.HelpFromBasicSetting);
        steps.Changed += Follow;

        void AddWay(string key, Icon icon, Action clicked)
        {
            right -= 184;
            Sheet.Add(new UiButton(right, 852, 184, 72, Localization.Label(key), ButtonKind.Quiet, icon, 23) { Clicked = clicked });
        }
    }

    private void Follow()
    {
        if (!_steps.IsOpen)
        {
            Close();
            return;
        }
        Open();
        int page = Math.Min(_steps.page, _pages.Length - 1);
        bool last = page == _pages.Length - 1;
        for (int i = 0; i < _pages.Length; i++) _pages[i].Active = i == page;
        _dots.Current = page;
        _back.Active = _next.Active = page > 0;
        _skip.Active = !last;
        _next.Text = Localization.Label(last ? "wizard.start" : "common.next");
        Sheet.Invalidate();
        if (_shown == page) return;
        _shown = page;
        // What had the keyboard may have gone with its page; Enter always leads on.
        var input = App.Current.Input;
        if (input.Focus != _back || page == 0) input.SetFocus(page > 0 ? _next : _pages[0].Children.OfType<UiHeroCard>().First(), input.FocusVisible);
    }

    /// <summary>The two answers lead on, so this page needs no button for it.</summary>
    private Node Greeting()
    {
        var page = new Node(0, 0, SheetWidth, SheetHeight);
        page.Add(new Picture(170, 70, 300, 350, static (canvas, box) => FigurePictures.DrawWhole(canvas, Portraits.All[10], box)));
        page.Add(new UiText(SheetWidth / 2, 454, new TextSource(() => Localization.GetText(_steps.IsNew ? "wizard.welcome" : "wizard.again")), 32,
            align: TextAlign.Centre, font: Font.SerifBold, max: Room));
        page.Add(new UiText(SheetWidth / 2, 500, Localization.Label("wizard.ask"), 24, Tone.Mid, TextAlign.Centre, max: Room));
        page.Add(new UiHeroCard(Left, 548, 280, 250, Localization.Label("wizard.new"), Localization.Label("wizard.new.note"), PieceCode.Pawn, HeroColour.Ai)
        {
            Clicked = _steps.MoveToPage2,
            Turn = 10,
            PieceSize = 156,
            PiecePlace = new(92, 66),
        });
        page.Add(new UiHeroCard(328, 548, 280, 250, Localization.Label("wizard.known"), Localization.Label("wizard.known.note"), PieceCode.Rook)
        {
            Clicked = _steps.NextButton,
            Turn = -8,
            PieceSize = 150,
            PiecePlace = new(92, 66),
        });
        return page;
    }

    private Node Help()
    {
        var page = Page("wizard.help");
        page.Add(new Picture(Left, 140, Room, 290, static (canvas, box) => DrawHelp(canvas, box)));
        var card = page.Add(new UiSettingCard(Left, 452, Room));
        card.AddBeginner(_steps.BegginerSettingOnOffAll, _steps.BegConf1Change, _steps.BegConf2Change);
        _steps.Changed += card.Refresh;
        return page;
    }

    private static void DrawHelp(SKCanvas canvas, SKRect box)
    {
        var pieces = new Dictionary<(int, int), int>
        {
            [(5, 5)] = PieceCode.Silver,
            [(4, 4)] = PieceCode.Pawn + Second,
            [(7, 4)] = PieceCode.Gold + Second,
            [(2, 6)] = PieceCode.Gold,
            [(2, 4)] = PieceCode.Knight + Second,
        };
        bool target = SaveData.BegConf1Target == 1, arrows = SettingManager.MoveHelp;
        BoardSample.Draw(canvas, box, 74, pieces,
            (on, board) =>
            {
                if (arrows) BoardArrows.Moves(on, board, 5, 5, PieceCode.Silver, own: true);
            }, target ? [(Mark.Chance, 4, 4)] : []);
    }

    private Node Confirm()
    {
        var page = Page("wizard.confirm");
        page.Add(new UiParagraph(Left, 138, Room, Localization.Label("wizard.confirm.text"), 23, 34, Tone.Mid, TextAlign.Centre));
        var direct = page.Add(Answer(Left, "wizard.confirm.no", static (canvas, box) => BoardSample.Draw(canvas, box, 74,
            new Dictionary<(int, int), int> { [(5, 5)] = PieceCode.Pawn }, null, (Mark.LastMoveOrigin, 5, 6), (Mark.LastMove, 5, 5))));
        var twice = page.Add(Answer(328, "wizard.confirm.yes", static (canvas, box) => BoardSample.Draw(canvas, box, 74,
            new Dictionary<(int, int), int> { [(5, 6)] = PieceCode.Pawn }, null, (Mark.Selected, 5, 6), (Mark.Preview, 5, 5))));
        var group = new ToggleGroup(direct, twice);
        group.Changed = () => _steps.PredictChange(group.Selected == 1);
        _steps.Changed += () => group.Selected = SaveData.PredictConf == 1 ? 1 : 0;
        return page;

        static UiPickTile Answer(float x, string key, Action<SKCanvas, SKRect> sample) => new(x, 232, 280, 440, Localization.Label(key), sample);
    }

    private Node Background()
    {
        var page = Page("wizard.ground");
        page.Add(new Picture(Left, 140, Room, 330, static (canvas, box) => DrawGround(canvas, box)));
        string[] names = ["washi", "night", "lacquer"];
        UiPickTile[] tiles = [.. names.Select((name, i) => page.Add(new UiPickTile(Left + i * 197.5f, 496, 181, 150, Localization.Label("setting.ground." + name),
            (canvas, box) => GroundArt.DrawSample(canvas, box, BackGroundManager.StyleOf(BackGroundManager.Offered[i])))))];
        var group = new ToggleGroup(tiles);
        group.Changed = () => _steps.BackroundToggleChange(BackGroundManager.Offered[group.Selected]);
        _steps.Changed += () => group.Selected = Array.IndexOf(BackGroundManager.Offered, BackGroundManager.Chosen);
        page.Add(new UiText(SheetWidth / 2, 694, Localization.Label("wizard.later"), 22, Tone.Soft, TextAlign.Centre, max: Room));
        return page;
    }

    /// <summary>The chosen ground with a board on it, smaller than on the screen.</summary>
    private static void DrawGround(SKCanvas canvas, SKRect box)
    {
        canvas.Save();
        canvas.ClipRound(box, 14);
        canvas.Save();
        canvas.Scale(.8f);
        GroundArt.Draw(canvas, Ground.Style);
        canvas.Restore();
        const float cell = 29, height = 31.4f, margin = 7;
        var board = new BoardGeometry(box.MidX - cell * 4.5f - margin, box.MidY - height * 4.5f - margin, cell, height, margin);
        BoardArt.Draw(canvas, board, (BoardStyle)SaveData.LooksOfBoard, (PieceStyle)SaveData.LooksOfKoma, StartPosition);
        canvas.Restore();
        canvas.StrokeRound(box, 14, Surfaces.SheetLine, 1.5f);
    }

    private static int StartPosition(int file, int rank)
    {
        int side = rank > 5 ? 0 : Second, near = rank > 5 ? 10 - rank : rank, ownFile = rank > 5 ? file : 10 - file;
        return (near, ownFile) switch
        {
            (1, _) => BackRank[file - 1] + side,
            (2, 8) => PieceCode.Bishop + side,
            (2, 2) => PieceCode.Rook + side,
            (3, _) => PieceCode.Pawn + side,
            _ => 0,
        };
    }

    private static Node Page(string title)
    {
        var page = new Node(0, 0, SheetWidth, SheetHeight);
        page.Add(new UiText(SheetWidth / 2, 100, Localization.Label(title), 31, align: TextAlign.Centre, font: Font.SerifBold, max: Room));
        return page;
    }
}
