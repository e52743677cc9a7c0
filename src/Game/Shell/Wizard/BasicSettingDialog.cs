/*
 * Shows the four first questions over BasicSettingManager, which holds the page number and stores
 * the answers; the dialog keeps only its nodes and the page it last showed. Answers and steps go
 * to the manager, whose Changed event comes back to Follow, and that opens or closes the sheet,
 * picks the page and sets the buttons. The dialog must therefore exist before the manager's
 * Initialize raises its first Changed, since nothing else here opens it. The later pages also
 * listen to Changed, to read the stored settings back into their controls.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The first steps as they are seen: a host who asks, and samples that show what each answer does.</summary>
public sealed class BasicSettingDialog : UiDialog
{
    /// <summary>
    /// Room is what both margins leave of the sheet: 640 - 2 * 32 = 576.
    /// </summary>
    private const float SheetWidth = 640, SheetHeight = 940, Left = 32, Room = SheetWidth - 2 * Left;
    /// <summary>
    /// Added to a piece code, it gives the piece to the player at the top of the board, as
    /// StartPosition does for the upper ranks.
    /// </summary>
    private const int Second = 16;

    /// <summary>
    /// Indexed by file - 1. The row reads the same from both ends, so StartPosition uses it for
    /// either side without mirroring the file.
    /// </summary>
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
        // The place in this array is the manager's page number, so it sets the order of the
        // questions, and its length has to agree with PageCount, from which the dots are made.
        _pages = [Sheet.Add(Greeting()), Sheet.Add(Help()), Sheet.Add(Confirm()), Sheet.Add(Background())];
        _back = new UiButton(0, 0, 160, 92, Localization.Label("common.back"), ButtonKind.Normal, Icon.Back) { Clicked = steps.BackButton };
        _next = new UiButton(Localization.Label("common.next"), ButtonKind.Primary, size: 30, height: 92) { Clicked = steps.NextButton };
        _skip = Way("common.skip", Icon.None, steps.SkipButton);
        var help = Way("title.help", Icon.Help, TitleManager.HelpFromBasicSetting);
        // The sheet keeps its size, so that the same place leads on from every page.
        Sheet.Add(new UiAcross(_back, _next) { X = Left, Y = 744, Width = Room });
        Sheet.Add(new UiAcross(_skip, help, Way("wizard.settings", Icon.Settings, steps.SettingButton)) { X = Left, Y = 852, Width = Room, Gap = 0 });
        // Subscribed after the pages are built, so their own handlers run first and the controls
        // hold the stored answers by the time Follow invalidates the sheet.
        steps.Changed += Follow;

        static UiButton Way(string key, Icon icon, Action clicked) => new(Localization.Label(key), ButtonKind.Quiet, icon, 23, 72) { Clicked = clicked };
    }

    /// <summary>
    /// Runs on each Changed, also when an answer changed but not the page. Next on page 3 raises
    /// the manager's page to 4, but the steps are closed before Changed is raised, so IsOpen is
    /// already false here.
    /// </summary>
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
        // An answer given on the same page gets this far too; leaving now keeps the keyboard where
        // it is. The start value -1 matches no page, so the first call goes on.
        if (_shown == page) return;
        _shown = page;
        // What had the keyboard may have gone with its page; Enter always leads on.
        var input = App.Current.Input;
        // Back keeps the focus when it leads from page 3 to 2, so it can be pressed again; on page
        // 0 it is hidden and the first answer card takes over.
        if (input.Focus != _back || page == 0) input.SetFocus(page > 0 ? _next : _pages[0].Tree().OfType<UiHeroCard>().First(), input.FocusVisible);
    }

    /// <summary>The two answers lead on, so this page needs no button for it.</summary>
    private Node Greeting()
    {
        var page = new UiColumn(Left, 70, Room);
        page.Put(new Picture(0, 0, 300, 350, static (canvas, box) => FigurePictures.DrawWhole(canvas, Portraits.All[10], box)));
        // Read through a function because IsNew is set in Initialize, after this page has been
        // built.
        page.Line(new TextSource(() => Localization.GetText(_steps.IsNew ? "wizard.welcome" : "wizard.again")), 32, Tone.Text, Font.SerifBold);
        page.Line(Localization.Label("wizard.ask"), gap: 6);
        page.Buttons(
            new UiHeroCard(0, 0, 0, 250, Localization.Label("wizard.new"), Localization.Label("wizard.new.note"), PieceCode.Pawn, HeroColour.Ai)
            {
                Clicked = _steps.MoveToPage2,
                Turn = 10,
                PieceSize = 156,
                PiecePlace = new(92, 66),
            },
            new UiHeroCard(0, 0, 0, 250, Localization.Label("wizard.known"), Localization.Label("wizard.known.note"), PieceCode.Rook)
            {
                Clicked = _steps.KnownButton,
                Turn = -8,
                PieceSize = 150,
                PiecePlace = new(92, 66),
            });
        return page;
    }

    private Node Help()
    {
        var page = Page("wizard.help");
        // The picture needs no handler of its own: DrawHelp reads the settings each time it draws,
        // and Follow invalidates the sheet on a change.
        page.Put(Sample(DrawHelp));
        var card = page.Put(new UiSettingCard(0, 0, Room), 22);
        card.AddBeginner(_steps.BegginerSettingOnOffAll, _steps.BegConf1Change, _steps.BegConf2Change);
        _steps.Changed += card.Refresh;
        return page;
    }

    private static void DrawHelp(SKCanvas canvas, SKRect box)
    {
        var pieces = new Dictionary<(int, int), int>
        {
            // A cell of 74 gives rows 80 high, so a picture 290 high holds ranks 4 to 6 whole, and
            // the pieces keep to those. The pawn on 4-4 stands where the silver on 5-5 can take
            // it.
            [(5, 5)] = PieceCode.Silver,
            [(4, 4)] = PieceCode.Pawn + Second,
            [(7, 4)] = PieceCode.Gold + Second,
            [(2, 6)] = PieceCode.Gold,
            [(2, 4)] = PieceCode.Knight + Second,
        };
        // BegConf1Target can also be 2, for never chosen, so it is compared with 1 and not with 0.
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
        page.Paragraph(Localization.Label("wizard.confirm.text"), 23);
        // Both tiles tell of the same pawn step from 5-6 to 5-5: here it is done, in the other the
        // pawn still waits on 5-6 with a preview ahead of it.
        var direct = Answer("wizard.confirm.no", static (canvas, box) => BoardSample.Draw(canvas, box, 74,
            new Dictionary<(int, int), int> { [(5, 5)] = PieceCode.Pawn }, null, (Mark.LastMoveOrigin, 5, 6), (Mark.LastMove, 5, 5)));
        var twice = Answer("wizard.confirm.yes", static (canvas, box) => BoardSample.Draw(canvas, box, 74,
            new Dictionary<(int, int), int> { [(5, 6)] = PieceCode.Pawn }, null, (Mark.Selected, 5, 6), (Mark.Preview, 5, 5)));
        page.Buttons(direct, twice);
        // Tile 0 is the direct move and tile 1 the confirmed one; the two conversions below rely
        // on that order. A stored value other than 1 selects tile 0.
        var group = new ToggleGroup(direct, twice);
        group.Changed = () => _steps.PredictChange(group.Selected == 1);
        _steps.Changed += () => group.Selected = SaveData.PredictConf == 1 ? 1 : 0;
        return page;

        static UiPickTile Answer(string key, Action<SKCanvas, SKRect> sample) => new(0, 0, 0, 440, Localization.Label(key), sample);
    }

    private Node Background()
    {
        var page = Page("wizard.ground");
        page.Put(Sample(DrawGround));
        // Has to follow the order of BackGroundManager.Offered: tile i takes its label from here,
        // but its picture and the type that is stored from Offered[i].
        string[] names = ["washi", "night", "lacquer"];
        UiPickTile[] tiles = [.. names.Select((name, i) => new UiPickTile(0, 0, 0, 150, Localization.Label("setting.ground." + name),
            (canvas, box) => GroundArt.DrawSample(canvas, box, BackGroundManager.StyleOf(BackGroundManager.Offered[i]))))];
        page.Buttons(tiles);
        var group = new ToggleGroup(tiles);
        group.Changed = () => _steps.BackroundToggleChange(BackGroundManager.Offered[group.Selected]);
        // IndexOf gives -1 when the chosen ground is not among those offered.
        _steps.Changed += () => group.Selected = Array.IndexOf(BackGroundManager.Offered, BackGroundManager.Chosen);
        page.Paragraph(Localization.Label("wizard.later"), 22, Tone.Soft, gap: 20);
        return page;
    }

    /// <summary>The chosen ground with a board on it, smaller than on the screen.</summary>
    private static void DrawGround(SKCanvas canvas, SKRect box)
    {
        canvas.Save();
        // Only the ground is scaled; the board below is measured in the box's own units, so the
        // canvas is restored before it.
        canvas.Scale(.8f);
        GroundArt.Draw(canvas, Ground.Style);
        canvas.Restore();
        const float cell = 25.5f, height = 27.6f, margin = 6;
        // Nine cells and two margins make 9 * 25.5 + 12 = 241.5 by 9 * 27.6 + 12 = 260.4, so the
        // whole board fits the height of 290.
        var board = new BoardGeometry(box.MidX - cell * 4.5f - margin, box.MidY - height * 4.5f - margin, cell, height, margin);
        BoardArt.Draw(canvas, board, (BoardStyle)SaveData.LooksOfBoard, (PieceStyle)SaveData.LooksOfKoma, StartPosition);
    }

    /// <summary>A picture by itself, in a frame. A tile has its own.</summary>
    private static Picture Sample(Action<SKCanvas, SKRect> draw) => new(0, 0, 0, 290, (canvas, box) =>
    {
        canvas.Save();
        canvas.ClipRound(box, 14);
        draw(canvas, box);
        canvas.Restore();
        // Drawn after the clip is lifted, which would otherwise cut off the outer half of the
        // line.
        canvas.StrokeRound(box, 14, Surfaces.SheetLine, 1.5f);
    });

    private static int StartPosition(int file, int rank)
    {
        // Turns the upper side round so that one table serves both: near counts ranks from the
        // owner's edge. Rank 8, file 8 gives (2, 8), a bishop; rank 2, file 2 gives (2, 8) as
        // well, the bishop of the other side. Ranks 4 to 6 match no case and stay empty.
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

    private static UiColumn Page(string title)
    {
        var page = new UiColumn(Left, 78, Room);
        page.Line(Localization.Label(title), 31, Tone.Text, Font.SerifBold);
        return page;
    }
}
