/*
 * Lists the online games in which one opening or castle was built, with a card for its diagram on
 * top. The constructor settles the formation's id through RecordHistory, then gives the same id to
 * the OnlineSenkeiManager that fetches the games and to the diagram. GameList shows what that
 * manager holds, and the manager is asked to load last, when the nodes are in place. Header and
 * escape key share one way back, which RecordHistory decides.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Backend;
using Shogi.Game.Openings;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>The online games of one opening or castle.</summary>
internal sealed class OnlineSenkeiScreen : Node
{
    public OnlineSenkeiScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        // Enter gives back the handed-over list only if it belongs to the same scene as this
        // fallback, and the scene depends on whether senkeiID is set. So the id is there to be
        // read.
        int id = RecordHistory.Enter(OnlineRecordData.OfOpening(SenkeiRankManager.OpenSenkei_ID)).senkeiID!.Value;
        var (pages, actions, diagram) = (new OnlineSenkeiManager(id), new GameActions(), new SenkeiBoardDialog());
        Add(new UiGround());
        Add(new UiHeader(Localization.Label("browser.opening"), Icon.Home) { Back = Back, Action = TitleReturner.Title });
        EscapeManager.Instance!.EscapeAction += Back;
        BrowserTools.AddTo(this, () => pages);
        if (SenkeiData.Find(id) is { } formation) Add(new NameCard(formation) { Name = "browser.diagram", Clicked = () => diagram.Open(id) });
        Add(new GameList(270, pages, actions, static () => new NoticeCard(
            Localization.Label("browser.none.other"),
            Connection.IsHome ? Localization.Label("event.home") : Localization.GetText("browser.none.opening", GamePages.Days))));
        Add(actions);
        Add(diagram);
        pages.Load();
    }

    private static void Back() => RecordHistory.Back(BackButton.BackScene);

    /// <summary>The formation's name beside the piece that makes it; a click shows its diagram.</summary>
    private sealed class NameCard(Formation formation) : Button(32, 130, 656, 116), IPaper
    {
        protected override float KeptMargin => 20;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Card(Box, 16, Pressed ? Palette.Washi : Hovered ? Palette.White : null);
            canvas.Save();
            // The piece is drawn at size 126 on a card 116 high, so the clip keeps it within the
            // rounded corners. Restore must come before the text, or that would be turned and cut
            // too.
            canvas.ClipRound(Box, 16);
            canvas.Translate(Width - 84, 82);
            canvas.RotateDegrees(10);
            // A formation without a trigger piece gets OU if it is a castle and HI if not.
            PieceArt.Draw(canvas, PieceStyle.Japanese, (int)(formation.Trigger?.Piece ?? (formation.IsCastle ? KOMAINF.OU : KOMAINF.HI)), 0, 0, 126);
            canvas.Restore();
            canvas.Write(Language.Pick(formation.Names), 28, 42, 36, Palette.Ink, font: Font.SerifBold, max: 470, fit: TextFit.OneLine);
            float link = canvas.Write(Localization.GetText("browser.diagram"), 28, 88, 20, Palette.Ai, font: Font.SansBold);
            Icons.Draw(canvas, Icon.Right, 42 + link, 88, 20, Palette.Ai, 2.2f);
            if (FocusSeen) canvas.FocusRing(Box, 16);
        }
    }
}
