/*
 * Turns one server record into a player's card, with child nodes for frame, ground and figure and
 * the writing drawn by the card itself. Initialize takes the record apart into Rank, Rate and
 * History, sets up the children and asks for a new drawing. DrawOver then fills the column between
 * Left and Right, where a text drawn first reports its width and so sets the room for its
 * neighbour. A derived card can replace the rank, the place beside the streak and the history
 * marks through the virtual methods, and keep the rest of the layout.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>A player's card, 656 x 436: figure, rank, rating, record and the last ten games, in the frame that the player has chosen.</summary>
public class OnlineVsProfile : Node, IPaper
{
    protected const float Left = 286, Right = 622;

    private static readonly SKRect Portrait = SKRect.Create(30, 30, 232, 284), Marks = SKRect.Create(30, 328, 596, 78);

    private readonly CardFrame _frame;
    private readonly AvatarItem _avatar;
    private readonly Picture _ground;
    /// <summary>
    /// The ground's paint callback reads this when it runs, so a change needs _ground.Invalidate()
    /// to show.
    /// </summary>
    private bool _own;

    public OnlineVsProfile(float x, float y) : base(x, y, 656, 436)
    {
        _frame = Add(new CardFrame(0, 0, Width, Height));
        _ground = Add(new Picture(Portrait.Left, Portrait.Top, Portrait.Width, Portrait.Height,
            (canvas, box) => canvas.FillRound(box, 12, _own ? FigurePictures.BlueGround : FigurePictures.WarmGround)));
        _avatar = Add(new AvatarItem(Portrait.Left + 8, Portrait.Top + 16, Portrait.Width - 16, Portrait.Height - 22));
    }

    /// <summary>The side that the player has in the game, shown beside the name: its word, and whether it is the second.</summary>
    public (TextSource Text, bool Second)? Side { get; set => Change(ref field, value); }

    protected OnlineDto Profile { get; private set; } = new();
    protected MyPageData.Rank Rank { get; set => Change(ref field, value); } = MyPageData.RankMaster[0];
    protected int Rate { get; set => Change(ref field, value); }
    protected IReadOnlyList<PlayHistory> History { get; private set; } = [];

    /// <summary>
    /// The column is 336 wide. A side mark of 60 would leave 336 - 60 - 12 = 264 for the name.
    /// </summary>
    protected virtual float NameRoom => Right - Left - (Side is { } side ? SideMarkArt.WidthOf(side.Text.ToString()) + 12 : 0);
    protected virtual SKColor RateColour => Palette.Ink;

    /// <param name="oldRank">Shown in place of the record's rank, unless it is -1.</param>
    /// <param name="first">With the things around the figure.</param>
    public OnlineVsProfile Initialize(OnlineDto? record, int oldRank = -1, bool first = true)
    {
        // A null record becomes a blank one, so the drawing needs no null checks for Profile; the
        // frame then gets -1, which selects the plain picture.
        Profile = record ?? new();
        (Rank, Rate, History) = (OnlineProfile.Rank(oldRank == -1 ? Profile.rank : oldRank), Profile.rate, PlayHistory.Read(Profile.log_battle));
        // Name and icon must both match the saved ones; the figure then comes from the player's
        // own save instead of the record's icon.
        _own = Profile.name == SaveData.UserName && Profile.icon == SaveData.OnlineIcon;
        _avatar.Initialize(_own ? AvatarManager.AvatarLoad() : AvatarManager.AvatarLoad(Profile.icon, 1), !first, !first);
        // What stands beside the figure must stay clear of the writing.
        _avatar.ScaleX = _avatar.ScaleY = first && _avatar.Figure is not { Decoration: "", Food: "" } ? .88f : 1;
        _frame.SetFrame(record?.battle_card ?? -1);
        _ground.Invalidate();
        // Profile and History have plain setters that don't go through Change, so the redraw is
        // asked for here.
        Invalidate();
        return this;
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        CustomRank.Draw(canvas, Portrait.Left + 8, Portrait.Top + 8, Rank);
        // The leaf's 34 come off the name's room beforehand: with nine games and no side, the name
        // may take 336 - 34 = 302.
        float mark = Profile.count_all < PlayHistory.BeginnerGames ? 34 : 0;
        float width = canvas.Write(Profile.name ?? "", Left, 56, 32, Palette.Ink, font: Font.SansBold, max: NameRoom - mark, fit: TextFit.OneLine);
        if (mark > 0) BeginnerMark.Draw(canvas, Left + width + 20, 56, 26);
        // The pattern doesn't match a null Side, so no mark is drawn then.
        if (Side is var (word, second) && word.ToString() is var text)
            SideMarkArt.Draw(canvas, SKRect.Create(Right - SideMarkArt.WidthOf(text), 42, SideMarkArt.WidthOf(text), 28), text, second);

        DrawRank(canvas, Left, 138);
        canvas.Write(Localization.GetText("268"), Right, 114, 19, Palette.InkSoft, TextAlign.Right);
        canvas.Write(Number(Rate), Right, 154, 46, RateColour, TextAlign.Right, Font.SerifBold, 132, fit: TextFit.OneLine);

        canvas.Line(Left, 200, Right, 200, Palette.Line, 1.5f);
        // Whole percent, rounded down: 2 wins of 3 games give 66. No games give 0 instead of a
        // division by zero, and 100L keeps the product from overflowing an int.
        long percent = Profile.count_all > 0 ? Math.Clamp(Profile.count_win * 100L / Profile.count_all, 0, 100) : 0;
        // The share of wins is drawn first because its width limits the counts on the left: if it
        // takes 120, they get 336 - 120 - 12 = 204.
        float taken = Row(canvas, 228, TextAlign.Right, 150, Word("91"), new(" " + Number(percent)), Unit("%"));
        Row(canvas, 228, TextAlign.Left, Right - Left - taken - 12, new(Number(Profile.count_all)), Word("269"), new(" " + Number(Profile.count_win)), Word("270"));
        canvas.Line(Left, 256, Right, 256, Palette.Line, 1.5f);
        taken = Row(canvas, 286, TextAlign.Left, 140, new(Number(Profile.win_consective)), Word("265"));
        DrawBesideStreak(canvas, Right - Left - taken - 14);

        canvas.FillRound(Marks, 12, Palette.Sunk);
        if (History.Count == 0) canvas.Write(Localization.GetText("online.history.none"), Marks.MidX, Marks.MidY, 21, Palette.InkSoft, TextAlign.Centre, max: Marks.Width - 32);
        // Ten places of 58.4 make 584, which with 6 at either side fills the 596 of Marks.
        // PlayHistory.Read returns ten at most; fewer leave the right end empty.
        for (int i = 0; i < History.Count; i++) DrawMark(canvas, i, SKRect.Create(Marks.Left + 6 + 58.4f * i, Marks.Top + 5, 58.4f, 68));
    }

    protected virtual void DrawRank(SKCanvas canvas, float x, float y) => BigWord.Draw(canvas, Rank.Name, x, y, 78, Palette.Rgb(0x241A10), 184, TextAlign.Left);

    protected virtual void DrawBesideStreak(SKCanvas canvas, float room)
    {
        string name = SenkeiData.Name(Profile.tactics, (int)Language.NowLanguage);
        if (name == "") return;
        // Measured without a width limit, to learn whether heading and name fit at full size;
        // otherwise the name is written alone, a little smaller.
        TextRun[] runs = [Word("online.tactics"), new(" " + name, Scale: .92f)];
        // A long name needs the room of its heading.
        if (new TextLayout(runs, new TextFormat(26, Font.SerifBold)).Width <= room) Row(canvas, 286, TextAlign.Right, room, runs);
        else canvas.Write(name, Right, 286, 24, Palette.Ink, TextAlign.Right, Font.SerifBold, room);
    }

    protected virtual void DrawMark(SKCanvas canvas, int place, SKRect box)
    {
        History[place].Draw(canvas, box.MidX, box.Top + 24, .78f);
        canvas.Write(History[place].Rank.Name, box.MidX, box.Top + 53, 18, Palette.InkMid, TextAlign.Centre, max: box.Width - 3, fit: TextFit.OneLine);
    }

    protected static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// A translation may contain line breaks, which would split a row meant to be one line.
    /// </summary>
    private static TextRun Word(string key) => Unit(Localization.GetText(key).ReplaceLineEndings(" "));

    private static TextRun Unit(string text) => new(text, Font.Sans, .73f, Palette.InkSoft);

    /// <summary>
    /// Left-aligned runs start at Left, others are anchored at Right. The returned width lets the
    /// caller work out what is left for the other side.
    /// </summary>
    private static float Row(SKCanvas canvas, float y, TextAlign align, float room, params TextRun[] runs)
    {
        var layout = new TextLayout(runs, new TextFormat(26, Font.SerifBold, room, align, TextFit.OneLine));
        layout.Draw(canvas, align == TextAlign.Left ? Left : Right, y, Palette.Ink);
        return layout.Width;
    }
}
