/*
 * Builds the closing sheet of an online game in its constructor: head, both cards, rating remark,
 * greetings and the buttons that lead on. After that it lives by events: greetings fill the two
 * speech remarks, and a follower of the game switches the buttons as the rematch changes its
 * state. Putting the sheet aside closes it and shows a separate button over the board, whose click
 * opens the same sheet again. The owner must add the sheet to a parent before opening it.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Results;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>The end of the presentation: both players, the last greetings and the ways on. It can be put aside for a look at the final position.</summary>
internal sealed class ResultSheet : UiDialog
{
    /// <summary>
    /// Two cards of 304 with a gap of 16 fill the room: 24 + 304 + 16 = 344, and 344 + 304 = 648,
    /// which is also 24 + 624.
    /// </summary>
    private const float Left = 24, Right = 344, Room = 624;

    /// <summary>A game of no more moves than these isn't worth showing to anybody.</summary>
    private const int TooShort = 5;

    private readonly OnlineGameController _game;
    /// <summary>
    /// Lies beside the sheet under the same parent, not inside it, so it can be seen while the
    /// sheet is closed.
    /// </summary>
    private readonly UiButton _back;

    /// <param name="heard">What the opponent has said since the end.</param>
    public ResultSheet(OnlineGameController game, OnlineBooks books, int? heard, Action showEnemy) : base(24, 64, 672, 1164, scrim: ResultScrim)
    {
        _game = game;
        _back = new UiButton(8, 1146, 704, 96, Localization.Label("play.result"), ButtonKind.Primary, size: 30) { Clicked = Open, Active = false };
        _back.Attach<FirstFocus>();
        // Going back only clears the view of the board; it doesn't leave the scene.
        Back = PutAside;
        Sheet.Add(new Picture(0, 0, Sheet.Width, 220, DrawHead) { KeepPicture = true, Name = $"result.{game.resultPicture}" });
        Sheet.Add(new UiText(336, 184, new TextSource(() => ResultWords.Of(game)), 24, Tone.Mid, TextAlign.Centre, max: Room) { Fit = TextFit.OneLine });
        Sheet.Add(new UiButton(10, 22, 140, 64, Localization.Label("match.aside"), ButtonKind.Quiet, Icon.Down, 21) { Clicked = PutAside });
        Sheet.Add(new ResultCard(Left, 286, OnlineProfile.UserInit(), SaveData.OnlineRank, books.Outcome, own: true));
        // The enemy's card shows the rank from before the game and the outcome turned round, since
        // the books hold it from the player's side.
        Sheet.Add(new ResultCard(Right, 286, game.Enemy, books.EnemyOldRank, Rating.Mirrored(books.Outcome), own: false))
            .Add(new Button(0, 0, ResultCard.CardWidth, ResultCard.CardHeight) { Clicked = showEnemy, Focusable = false });
        AddRating(books);
        Sheet.Add(new EnemyRating(Right, 574, game.Enemy.name ?? "", books.PlayId, Add(new ReportNGUserDialog(game.Enemy.name ?? "", books.PlayId))));
        AddGreetings(heard);
        AddWays(books);
    }

    public override void Open()
    {
        // The parent isn't known in the constructor, so the button is added at the first opening.
        // Later openings find it in place and only hide it.
        if (_back.Parent is null) Parent!.Add(_back);
        _back.Active = false;
        base.Open();
    }

    private void PutAside()
    {
        Close();
        _back.Active = true;
    }

    private void DrawHead(SKCanvas canvas, SKRect box)
    {
        if (_game.Outcome == Outcome.Won) canvas.GoldLeaf(box, depth: 170);
        ResultArt.DrawWord(canvas, _game.resultPicture, box.MidX, 96, Language.IsJapanese ? 120 : 92, Palette.Rgb(0x241A10), 340);
        // The pill at the right of the head is for a first win only; the rest of the head is
        // complete by here.
        if (!_game.Presentation.IsFirstWin) return;
        var pill = SKRect.Create(516, 66, 132, 50);
        canvas.FillRound(pill, 25, Palette.GoldTint);
        canvas.StrokeRound(pill, 25, Palette.Gold, 2);
        canvas.Write(Localization.GetText("match.firstwin"), pill.MidX, pill.MidY, 24, Palette.GoldDeep, TextAlign.Centre, Font.SerifBold, 112, fit: TextFit.OneLine);
    }

    private void AddRating(OnlineBooks books)
    {
        // The words are chosen in order: a friend game is called unrated, a near rank is named,
        // and otherwise the old and the present rating are given. The gold colours go by the near
        // rank alone.
        var near = _game.Presentation.NearRank;
        string words = _game.FriendMode ? Localization.GetText("match.unrated")
            : near is null ? Localization.GetText("match.change", books.OldRate, SaveData.OnlineRate)
            : Localization.GetText("match.near", near.Name);
        var colours = near is null ? (Palette.Sunk, Palette.Line, Palette.InkMid) : (Palette.GoldTint, Palette.Gold, Palette.GoldDeep);
        Sheet.Add(new Remark(Left, 576, 304, 72, new SKPoint(242, -11)) { Colours = colours, Font = Font.SerifBold, Size = 24 }).Say(words);
    }

    private void AddGreetings(int? heard)
    {
        var own = Sheet.Add(new Remark(Left, 216, 304, 52, new SKPoint(110, 63)) { Name = "said.own" });
        var enemy = Sheet.Add(new Remark(Right, 216, 304, 52, new SKPoint(110, 63)) { Name = "said.enemy" });
        _game.Greetings.Said += greeting => own.Say(Greetings.Words(greeting));
        _game.Greetings.Heard += greeting => enemy.Say(Greetings.Words(greeting));
        // A greeting heard before this sheet was built can't reach the handler just added, so it
        // is said here by hand.
        if (heard is { } early) enemy.Say(Greetings.Words(early));
        var row = Sheet.Add(new Picture(Left, 668, Room, 104, static (canvas, box) => canvas.FillRound(box, 16, Palette.Sunk)));
        // Each button is 195 wide and starts 204.5 after the last, so three of them end at 614 and
        // leave the same 10 at the right of the row as at the left.
        for (int i = 0; i < Greetings.Count; i++) row.Add(new GreetingButton(_game, i, 10 + 204.5f * i, 10, 195, 86, 22));
        // The whole row goes when the opponent is gone, as nobody is left to greet.
        row.Follow(_game, () => row.Active = _game.Rematch.State != Rematch.Stand.Gone);
    }

    private void AddWays(OnlineBooks books)
    {
        var rematch = _game.Rematch;
        // This button and the waiting one below share one place; the follower at the end sees to
        // it that they aren't active together.
        var again = Sheet.Add(new UiButton(Left, 854, Room, 96, Localization.Label("match.again"), ButtonKind.Primary, Icon.Retry, 32) { Clicked = rematch.Ask });
        var waiting = Sheet.Add(new UiButton(Left, 854, Room, 96, Localization.Label("match.asked"), size: 27) { Enabled = false });
        waiting.Add(new Spinner(64, 46, Palette.Ai));
        // Among friends nobody is searched for.
        var another = Way("match.another", Icon.Search, OnlineManager.SearchAnother, !_game.FriendMode);
        var home = Way("common.title", Icon.Home, static () => AdInterstitial.Show(OnlineManager.ForceTitle));
        var ways = Sheet.Add(new UiColumn(Left, 964, Room) { Gap = 12 });
        ways.Put(new UiAcross(another, home));
        // What can be offered is settled here, once. Tag and share need more than TooShort moves,
        // so a game of 5 has neither and one of 6 may have both.
        ways.Put(new UiAcross(
            Way("play.review", Icon.Pen, rematch.Review, rematch.CanReview),
            Way("tag.result", Icon.Tag, () => rematch.OnlineTagButton(this), ServerSave.IsOnlineTagUse && books.Moves > TooShort),
            Way("play.share", Icon.Share, () => PostSNSController.DisplayPostSNS(books.Record!, practice: false, "1", _game.FriendMode), books.Moves > TooShort)));
        // The sheet's height follows the column, with 28 left below it. The call after this line
        // is needed because the buttons were put in before the handler was set.
        ways.Grown = () => Sheet.Height = ways.Y + ways.Height + Left + 4;
        ways.Grown();

        // Sits just above the rematch button and does the same when clicked, so an offer can be
        // taken up on the remark itself.
        var offer = Sheet.Add(new Remark(116, 786, 440, 50, new SKPoint(220, 62)) { Colours = (Palette.Ink, Palette.Ink, Palette.Rgb(0xFFF8EA)) });
        offer.Add(new Button(0, 0, offer.Width, offer.Height) { Clicked = rematch.Ask, Focusable = false });
        // The others keep their places under the mouse when greetings and rematch go.
        var cushion = new Figure { Cushion = AvatarManager.AvatarLoad(_game.Enemy.icon, 1).ToFigure().Cushion };
        // Only the cushion of the enemy's figure is drawn: an empty seat where the rematch button
        // was.
        var seat = Sheet.Add(new Picture(Left, 780, Room, 150, (canvas, box) => FigurePictures.DrawFitted(canvas, cushion, box, 110)) { Active = false });
        var gone = Sheet.Add(new Remark(116, 686, 440, 60, new SKPoint(340, -12)) { Colours = (Palette.Paper, Palette.Border, Palette.InkMid) });
        again.Attach<FirstFocus>();
        // Null matches no state, so the first call always sets up the buttons.
        Rematch.Stand? shown = null;
        // Later calls with an unchanged state return at once and don't repeat the remarks. The
        // rematch button shows for states below Asked, so it depends on the order in which Stand
        // declares them.
        this.Follow(_game, () =>
        {
            if (shown == rematch.State) return;
            shown = rematch.State;
            (again.Active, waiting.Active, seat.Active, offer.Active) = (shown < Rematch.Stand.Asked, shown == Rematch.Stand.Asked, shown == Rematch.Stand.Gone, false);
            // With the rematch button gone another one must lead: home among friends, where no
            // search is offered, and otherwise the search.
            if (seat.Active) (_game.FriendMode ? home : another).Kind = ButtonKind.Primary;
            // Must come after the assignment above, which switches the offer off for every state.
            if (shown == Rematch.Stand.Offered) offer.Say(Named("match.offered"));
            if (shown == Rematch.Stand.Gone) gone.Say(Named("match.gone"));
        });
    }

    /// <summary>
    /// The lambda looks up the text and the name when it is called, not when the remark is set.
    /// </summary>
    private TextSource Named(string key) => new(() => Localization.GetText(key, _game.Enemy.name));

    /// <summary>
    /// A way that isn't offered is still built and put into its row, only inactive.
    /// </summary>
    private static UiButton Way(string key, Icon icon, Action go, bool offered = true) =>
        new(Localization.Label(key), icon: icon, size: 25, height: 78) { Clicked = go, Active = offered };
}
