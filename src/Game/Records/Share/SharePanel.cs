/*
 * Lets the player step through a finished game and share the position shown. The constructor puts
 * the controls on Frame and all that belongs in the picture on _view. Slider, step row and flip
 * button act on the game, and the Follow callback rewrites the move text and the counter from it.
 * PostSNS then swaps the names for ranks, has ShareSheet save the picture, and reports to the game
 * if that worked.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>Lies over a finished game: its record to step through, and the button that shares the position shown.</summary>
public sealed class SharePanel : FullWindowDialogOpenClose
{
    /// <summary>
    /// LineAt has to stay within Shot, which ends at 1000; the slider starts below it, at 1008.
    /// </summary>
    private const float Left = 44, Room = 632, LineAt = 954;

    /// <summary>The part of the panel that is shared: both hands, the board and the line below.</summary>
    private static readonly SKRect Shot = new(0, 64, App.CanvasWidth, 1000);

    /// <summary>What the picture is taken of. No control lies in it, so none has to be hidden and brought back.</summary>
    private readonly Node _view;
    private readonly BoardView _board;

    internal SharePanel(PostSNSController game)
    {
        Game = game;
        Attach(new BoardRunner(game));
        Frame.Add(new UiButton(16, 12, 72, 72, Icon.Close) { Name = "share.close", Clicked = () => AdInterstitial.Show(Close) });
        Frame.Add(new UiText(360, 48, Localization.Label("play.share"), 28, align: TextAlign.Centre, font: Font.SerifBold, max: 480));
        Frame.Add(new UiButton(632, 12, 72, 72, Icon.Flip) { Name = "share.flip", Clicked = game.Flip });
        _view = Frame.Add(new Node(0, 0, Width, Height));
        _board = _view.Add(new BoardView(game, TableGeometry.Review));
        var move = _view.Add(new UiText(Left, LineAt, "", 34, font: Font.SerifBold, max: 290));
        _view.Add(new UiText(540, LineAt, new(() => RecordWords.Handicap(game.Teai)), 21, Tone.Soft, TextAlign.Right, Font.SansBold, 196));
        var counter = _view.Add(new UiText(Left + Room, LineAt, "", 27, Tone.Soft, TextAlign.Right, Font.SansBold));
        Frame.Add(new StepSlider(game, Left, 1008, Room));
        Frame.Add(new StepRow(game, Left, 1044, Room, 80, nextLeads: false));
        Frame.Add(new UiButton(Left, 1146, Room, 100, Localization.Label("share.post"), ButtonKind.Primary, Icon.Share, 32) { Clicked = PostSNS }).Attach<FirstFocus>();
        // Reads Game and _board, so it has to come after both are set.
        ShowPlayers(named: true);
        this.Follow(game, () => (move.Text, counter.Text) = (game.kifuText, FormattableString.Invariant($"{game.gameTurn}/{game.Record!.Last}")));
    }

    public PostSNSController Game { get; }

    private void PostSNS()
    {
        // The text and the picture are both taken from the game as it stands, so the board is
        // brought to rest before either is made.
        Game.EndSlide();
        Game.Settle();
        ShowPlayers(named: false);
        try
        {
            // Offer catches only file errors and returns false for them; anything else passes
            // through, and the finally block still brings the names back.
            if (ShareSheet.Offer(Game.PostText, Shot, Frame.Children.OfType<UiGround>().First(), _view)) Game.Report();
        }
        finally
        {
            ShowPlayers(named: true);
        }
    }

    private void ShowPlayers(bool named)
    {
        Write(_board.Strips[Game.PersonSide], Game.kifuData.player1Name is { Length: > 0 } name ? name : RecordWords.User, Game.myRankStr);
        Write(_board.Strips[1 - Game.PersonSide], Game.opponentNameStr, Game.opponentRankStr);

        // Without a name to show, the rank moves into the name's place and the level is left
        // empty. That also holds with named true for an opponent whose name is null, as in a
        // practice game.
        void Write(HandStrip strip, string? name, string rank) => (strip.Player, strip.Level) = named && name is { Length: > 0 } ? (name, rank) : (rank, "");
    }
}
