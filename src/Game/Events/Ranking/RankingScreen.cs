/*
 * Builds the ranking's page once and then follows a RankingManager: tabs and month buttons tell it
 * what to look at, and its Changed event leads to Follow, which fills everything anew. Either the
 * page with cards and list is active or the choice of months. The cards need profiles that may
 * arrive later, so they are added one by one as the answers come. The player's own bar keeps no
 * values and reads the manager each time it is drawn.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The ranking of online wins as it is seen: tabs, the cards of the first three, the list and the player's own bar.</summary>
public sealed class RankingScreen : Node
{
    /// <summary>
    /// Holds a month button of 84 with 10 above it and 2 below.
    /// </summary>
    private const float MonthPitch = 96;

    private readonly RankingManager _ranking;
    private readonly Node _page, _cards;
    private readonly UiList _list, _months;
    private readonly UiParagraph _notice;
    private readonly UiButton _month;
    private readonly OwnBar _own;

    public RankingScreen(RankingManager ranking) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _ranking = ranking;
        Add(new UiGround());
        var tabs = Add(new UiTabs(32, 108, 656, 72, [.. Enum.GetNames<RankingManager.RankingType>().Select(static type => Localization.Label($"ranking.{type}"))], size: 25));
        // The tabs are made from the enum's names in order of value, so a tab's number can be cast
        // to the type; a new type needs a label under its name as well.
        tabs.Changed = () => ranking.RankingChange((RankingManager.RankingType)tabs.Selected);
        _page = Add(new Node(0, 0, Width, Height));
        // The count is read at drawing time, so Follow only has to invalidate this picture when
        // the lines change.
        _cards = _page.Add(new Picture(0, 0, Width, 520, (canvas, _) => RankingCard.DrawStands(canvas, ranking.Lines.Count)));
        var card = _page.Add(new UiCard(32, 528, 656, 576));
        _month = card.Add(new UiButton(8, 8, 640, 72, "", ButtonKind.Quiet, Icon.Back) { Clicked = () => ranking.RankingChange(RankingManager.RankingType.Generation) });
        _list = card.Add(new UiList(8, 8, 648, 560));
        _notice = card.Add(new UiParagraph(48, 240, 560, "", tone: Tone.Soft, align: TextAlign.Centre));
        // Added beside the page and not inside it, because the page is switched off while months
        // are chosen.
        _months = Add(new UiList(20, 196, 696, 908));
        _own = Add(new OwnBar(ranking) { Clicked = () => OpenProfile(SaveData.GenerateId) });
        Add(new NameButton { Clicked = () => new NameDialog { Registered = ranking.NameRegistration }.OpenOnce() });
        Add(new UiHeader(Localization.Label("ranking.title")) { Back = SceneChanger.SceneBack });
        Attach(new Returner());
        // Subscribed after all nodes are built, since Follow touches them, and before the first
        // choice, which raises Changed at once.
        ranking.Changed += Follow;
        ranking.RankingChange(RankingManager.RankingType.Daily);
    }

    private static string Wins(int wins) => Localization.GetText(wins == 1 ? "ranking.win" : "ranking.wins", wins);

    private static string MonthOf(DateTime month) => DateTimeConverter.DateTimeToString(month, Localization.GetText("ranking.month"));

    private void Follow()
    {
        // A reply can raise Changed after the screen has been destroyed.
        if (!Alive) return;
        // Tell makes a new list for each state, so this one stays as it is for the callbacks below
        // and can be told from a later one by reference.
        var lines = _ranking.Lines;
        _months.Active = _ranking.State == RankingManager.Progress.Choosing;
        _page.Active = !_months.Active;
        _own.Invalidate();
        if (_months.Active) ShowMonths();
        (_month.Active, _month.Text) = (_ranking.rankingType == RankingManager.RankingType.Generation, MonthOf(_ranking.rankingTime));
        // The month button takes 8 + 72 + 8 = 88 from the top; 88 + 480 and 8 + 560 both end at
        // 568, so the lower edge stays.
        _list.SetBox(8, _month.Active ? 88 : 8, 648, _month.Active ? 480 : 560);
        // Shown for want of lines, whatever the reason; the state then picks the words.
        _notice.Active = lines.Count == 0;
        _notice.Text = _ranking.State switch
        {
            RankingManager.Progress.Loading => Localization.Label("1359"),
            RankingManager.Progress.Failed => ServerAway.Explain("527"),
            _ => Localization.Label(Connection.IsHome ? "event.home" : "526"),
        };
        // The country is never null here, which keeps the flag's column open even for players
        // whose country isn't known.
        _list.Show(lines.Count, RankRow.Pitch, index => new RankRow(632, lines[index].Place, lines[index].Name, Wins(lines[index].Wins))
        {
            Own = lines[index].Own,
            Country = lines[index].Player.country ?? "",
            Clicked = () => OpenProfile(lines[index].Player.generate_id),
        });
        // Another list starts at its top and not where the last one was left.
        _list.Offset = 0;
        // Must come before the profiles are asked for: remembered ones answer at once, and their
        // new cards would be destroyed too.
        _cards.DestroyChildren();
        _cards.Invalidate();
        foreach (var (stand, line) in lines.Take(3).Index())
        {
            _ranking.Profile(line.Player.generate_id, profile =>
            {
                // Answers may come in any order, so each keeps the stand of its line. One that
                // arrives after the lines have been replaced belongs to another list and is
                // dropped.
                if (Alive && lines == _ranking.Lines) _cards.Add(new RankingCard(stand, line.Place, profile) { Clicked = () => ProfileDialog.Open(this, profile) });
            });
        }
    }

    private void ShowMonths()
    {
        var months = RankingManager.PastMonths();
        _months.Show(months.Count, MonthPitch, index =>
        {
            var row = new Node(0, 0, 680, MonthPitch);
            row.Add(new MonthButton(months[index].Number, months[index].Month) { Clicked = () => _ranking.GenerationTimeSet(months[index].Month) });
            return row;
        });
    }

    /// <summary>
    /// Serves both the rows and the own bar. Without an account the own id is empty, and Profile
    /// then does nothing.
    /// </summary>
    private void OpenProfile(string generateId) => _ranking.Profile(generateId, profile => ProfileDialog.Open(this, profile));

    private sealed class MonthButton(int number, DateTime month) : UiButton(12, 10, 656, 84, Localization.Label("ranking.number", Ordinals.InWords(number)))
    {
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            canvas.Write(Text.ToString(), 28, face.MidY, 28, colour, font: Font.SerifBold);
            canvas.Write(MonthOf(month), face.Right - 28, face.MidY, 22, Palette.InkSoft, TextAlign.Right);
        }
    }

    private sealed class OwnBar : UiButton
    {
        private readonly RankingManager _ranking;

        public OwnBar(RankingManager ranking) : base(32, 1128, 560, 108, TextSource.Empty, ButtonKind.Primary) => (_ranking, Name, Radius) = (ranking, "ranking.own", 16);

        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            // Outside the list there is no rank; 0 stands for that and is written as dashes.
            int place = _ranking.UserRank ?? 0;
            if (RankArt.HasMedal(place)) RankArt.Medal(canvas, place, 66, face.MidY, 1.1f);
            else canvas.Write(place == 0 ? "---" : Places.Of(place), 66, face.MidY, 34, colour, TextAlign.Centre, Font.SerifBold, 100, fit: TextFit.OneLine);
            RankArt.Flag(canvas, User.SystemLanguage, 142, face.MidY);
            // Dashes mean that the wins aren't known, for instance while loading; a known score of
            // 0 is written as such. Drawn before the name because its width is needed there.
            float taken = canvas.Write(_ranking.UserScore is { } wins ? Wins(wins) : "---", face.Right - 28, face.MidY, 34, colour, TextAlign.Right, Font.SerifBold);
            // The name begins at 178 and ends 16 before the score, which starts at the right edge
            // less 28 and its own width.
            canvas.Write(PlayerNames.Own, 178, face.MidY, 27, colour, font: Font.SansBold, max: face.Right - 222 - taken, fit: TextFit.OneLine);
        }
    }

    private sealed class NameButton() : UiButton(604, 1128, 84, 108, Localization.Label("ranking.name"))
    {
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            Icons.Draw(canvas, Icon.Pen, face.MidX, face.Top + 38, 32, colour, 2);
            canvas.Write(Text.ToString(), face.MidX, face.Top + 74, 19, colour, TextAlign.Centre, Font.SansBold, Width - 12);
        }
    }
}
