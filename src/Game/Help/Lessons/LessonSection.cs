/*
 * Shows one kind of lesson at a time as a scrolling list of cards, or a loading sign or failure
 * card in its place. The attached catalogue holds the state, and this node only mirrors it. A tap
 * on a tab calls SetTab, the catalogue answers through Changed, and Show then rebuilds everything
 * under _list from the catalogue's state and rows. A tap on a card hands its row back to the
 * catalogue.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Help.HelpJosekiLearnParent;

namespace Shogi.Game.Help;

/// <summary>The lessons by their kind, or why there are none.</summary>
internal sealed class LessonSection : Node
{
    /// <summary>
    /// Step is 18 more than CardHeight, which is the gap between two cards: the third begins at 14
    /// + 2 * 242 = 498.
    /// </summary>
    private const float CardHeight = 224, Step = 242;

    /// <summary>By kind: the name of its tab, its heading, and the pieces that lean out of its cards in turn.</summary>
    private static readonly (string Tab, string Title, KOMAINF[] Pieces)[] Kinds =
    [
        ("lesson.general", "1356", [KOMAINF.FU, KOMAINF.KA, KOMAINF.OU, KOMAINF.GI]),
        ("1373", "1373", [KOMAINF.HI, KOMAINF.RY, KOMAINF.GI]),
        ("1374", "1374", [KOMAINF.KI, KOMAINF.OU, KOMAINF.KY]),
        ("1375", "1375", [KOMAINF.GI, KOMAINF.KE, KOMAINF.HI]),
        ("1376", "1376", [KOMAINF.FU, KOMAINF.KA, KOMAINF.TO]),
    ];

    private readonly HelpJosekiLearnParent _catalogue;
    private readonly UiTabs _tabs;
    private readonly Node _list;

    public LessonSection() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _catalogue = Attach<HelpJosekiLearnParent>();
        _tabs = Add(new UiTabs(32, 112, 656, 76, [.. Kinds.Select(static kind => Localization.Label(kind.Tab))]));
        // Tabs count from 0 and the kinds of TabType from 1, so the third tab asks for 3 and Show
        // takes the 1 off again. Kinds must therefore stay in the order of TabType.
        _tabs.Changed = () => _catalogue.SetTab((TabType)(_tabs.Selected + 1));
        _list = Add(new Node(0, 0, Width, Height));
        // Both handlers are in place before Load runs, so that nothing reported during that call
        // is missed.
        _catalogue.Changed += Show;
        _catalogue.Failed += static () => UiToast.Fail("lesson.away");
        _catalogue.Load();
    }

    private void Show()
    {
        // The tab follows the catalogue and not the tap, so that it agrees with the rows about to
        // be listed.
        _tabs.Selected = (int)currentTabType - 1;
        _list.DestroyChildren();
        switch (_catalogue.State)
        {
            case ListState.Loading: _list.Add(new UiLoading(257, 517, 206, 246, Localization.Label("common.loading"))); break;
            case ListState.Failed: ShowFailure(); break;
            // With no rows this leaves the heading above an empty scroll view.
            default: ShowLessons(Kinds[_tabs.Selected]); break;
        }
    }

    private void ShowFailure()
    {
        var card = _list.Add(new UiCard(32, 380, 656, 0, 20));
        var column = card.Add(new UiColumn(32, 40, 592));
        // The card starts with height 0 and takes its height from the text: 40 above the column
        // and 32 below it. This is set before the first line goes in, so that growth is noticed
        // from the start.
        column.Grown = () => card.Height = column.Height + 72;
        column.Line(Localization.Label("lesson.away"), 30, Palette.Ink, Font.SerifBold);
        column.Paragraph(ServerAway.Explain("lesson.away.text"));
        column.Buttons(new UiButton(Localization.Label("lesson.retry"), ButtonKind.Primary, Icon.Retry) { Clicked = _catalogue.Load });
    }

    private void ShowLessons((string Tab, string Title, KOMAINF[] Pieces) kind)
    {
        _list.Add(new UiSection(32, 228, Localization.Label(kind.Title)));
        var view = _list.Add(new UiScrollView(0, 252, Width, 1010) { Margin = 16 });
        foreach (var (at, row) in Rows.Index())
        {
            // The language is picked inside the function and not once beforehand, so each
            // evaluation of the source reads the current choice.
            var title = new TextSource(() => Language.Pick(row.title_jp, row.title_en, row.title_cn));
            var note = new TextSource(() => Language.Pick(row.note_jp, row.note_en, row.note_cn));
            // Piece and tilt follow from the index alone. In a kind with three pieces, the card at
            // index 3 shows the first piece again, turned by -8 as its index is odd.
            var card = view.Content.Add(new UiHeroCard(32, 14 + at * Step, 656, CardHeight, title, note, (int)kind.Pieces[at % kind.Pieces.Length])
            {
                TextLeft = 32,
                TitleSize = 34,
                TitleMiddle = 62,
                NoteSize = 23,
                NoteMiddle = 132,
                NoteFit = TextFit.Wrap,
                PieceSize = 150,
                PiecePlace = new SKPoint(82, 56),
                Turn = at % 2 == 0 ? 10 : -8,
                Style = (PieceStyle)SaveData.LooksOfKoma,
                Clicked = () => _catalogue.KifuLoad(row),
            });
            // Asked only while the list is built, so a badge stays until Show runs again.
            if (!SaveData.GetShownJoseki(row.id)) view.Content.Add(new UiBadge(card.X + card.Width - 34, card.Y + 6, Localization.Label("lesson.new")));
        }
    }
}
