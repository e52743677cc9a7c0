/*
 * Builds the screen for going over a finished online game and for reading, writing and removing
 * its tags. Build takes the current visit, starts a controller for it and adds the screen. The
 * constructor looks once at whether a tag is shown and puts either the tag's note and tools or the
 * record's cards, picker and tools under the board, so going from one to the other takes a newly
 * loaded scene. AddPlayControls does the same for play: a draft gets the TagWriter, the player's
 * own game the base class's controls. What must outlast a load is kept in Game.Review.
 */
using Shogi.Game.AI;
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The review of an online game. Under the board lies what belongs to the game, to the tag that is shown, or to the one being written.</summary>
public sealed class OnlineKansouGameScreen : KansouGameScreen
{
    /// <summary>
    /// Null unless a tag is being written. Leave asks it first, so that the writer can decide
    /// whether to quit at once.
    /// </summary>
    private TagWriter? _writer;

    /// <summary>
    /// The title reads the parameter and not the Game property, which is set only after the base
    /// constructor has run.
    /// </summary>
    private OnlineKansouGameScreen(OnlineKansouGameController game) : base(game, new TextSource(() => Title(game)))
    {
        Game = game;
        Add(new UiButton(632, 12, 72, 72, Icon.Flip) { Name = "flip", Clicked = game.Flip });
        Seat(RecordedPlayer.Owner(game.Review.Row));
        Seat(RecordedPlayer.Opponent(game.Review.Row));
        if (game.Review is { TagShowMode: true, NowTagDto: { } tag }) AddTagControls(tag);
        else AddRecordControls();
    }

    public new OnlineKansouGameController Game { get; }

    public static new void Build(Node root)
    {
        // Without a visit there is no record to review, so the scene with the online records is
        // loaded and nothing is built.
        if (OnlineKansouGameController.Visit is not { } visit)
        {
            App.Current.Scenes.Load(Scene.OnlineRecord);
            return;
        }
        var game = new OnlineKansouGameController(visit, root.Attach<KifuSituationAnalyzer>());
        game.Start();
        root.Add(new OnlineKansouGameScreen(game));
    }

    protected override void Leave()
    {
        // The order of the cases counts. A draft comes first, as its text may be lost, then the
        // player's own game. A tag opened from the game closes back to that game; one with
        // TagShowForce set leaves the review, just as the plain record does.
        if (_writer is not null) _writer.Quit();
        else if (Game.playMode) base.Leave();
        else if (Game.Review is { TagShowMode: true, TagShowForce: false }) Game.TagShowQuitButton();
        else Game.ReturnButton();
    }

    protected override Tool[] MorePlayTools() => [Tools.Hint(Game, Add(new HintDialog(new PaidHint(Game))).Open)];

    protected override void AddPlayControls()
    {
        if (Game.Draft is { } draft)
        {
            _writer = Desk.Add(new TagWriter(Game, draft, Board.Board));
            // First() relies on the TagWriter having added its comment field in its constructor.
            PassKeyboard(_writer.Children.OfType<TextField>().First());
            Add(new PromotionDialog(Game, Board));
            return;
        }
        // From here on it is the player's own game.
        var (near, far) = (Board.Strips[Game.PersonSide], Board.Strips[1 - Game.PersonSide]);
        (near.Player, near.Level) = (new TextSource(static () => RecordWords.User), TextSource.Empty);
        (far.Player, far.Level) = (new TextSource(() => RecordWords.Opponent(Game.OpponentLevel)), TextSource.Empty);
        base.AddPlayControls();
    }

    /// <summary>
    /// The draft is asked for first because a shown tag may be the one being changed. tag_trun
    /// counts the moves before the tag's position, so a tag with 20 is titled with 21.
    /// </summary>
    private static string Title(OnlineKansouGameController game) =>
        game.Draft is { } draft ? Localization.GetText(draft.tagChange ? "tag.changing" : "tag.write")
        : game.Review is { TagShowMode: true, NowTagDto: { } tag } ? Localization.GetText("tag.title", tag.tag_trun + 1)
        : Localization.GetText("play.review");

    private void PassKeyboard(Node next)
    {
        if (Game.Review.ByKeyboard) App.Current.Input.SetFocus(next, visible: true);
    }

    private void Seat(RecordedPlayer player) =>
        (Board.Strips[player.Side].Player, Board.Strips[player.Side].Level) = (player.Name, new TextSource(() => player.IsGone ? "" : player.Rank.Name));

    private void AddRecordControls()
    {
        MoveCard wide = Desk.Add(new MoveCard(Game, Left, CardTop, "")), narrow = Desk.Add(new MoveCard(Game, Left, CardTop, "", narrow: true));
        var picker = Desk.Add(new TagPicker(Game, 332, CardTop + 2));
        var restart = RestartTool();
        Tool[] writing = ServerSave.IsOnlineTagUse ? [new("tag.write", Icon.Pen, Game.CreateTagButton)] : [];
        var row = Desk.Add(Row([.. ((Tool[])[GraphTool(), SaveTool(), restart, .. writing]).Select(Tile)]));
        // At the end there is nothing to play on, and the place is free for the way to the next game.
        var own = Tile(new Tool("tag.own.games", Icon.Scroll, RecordHistory.OpenOnlineRecordScene));
        // The tile takes over the box of restart and its place in the order: graph 0, save 1,
        // restart 2, own 3. As the two are never active together, they can share the spot.
        row.Insert(3, own.SetBox(restart.X, restart.Y, restart.Width, restart.Height));
        row.Follow(Game, () =>
        {
            // With at least one tag the narrow card and the picker share the width; with none the
            // wide card has it alone. The list can be replaced while the screen stands, so the
            // count is read each time.
            wide.Active = !(narrow.Active = picker.Active = Game.Review.tagDtoList.Count > 0);
            restart.Active = !(own.Active = Game.Record is { AtEnd: true });
        });
        // The picker's first child is its drop-down, so the keyboard starts on the choice of tag
        // if there is one.
        PassKeyboard(picker.Active ? picker.Children[0] : row.Children[0]);
    }

    private void AddTagControls(OnlineTagDto tag)
    {
        Desk.Add(new TagNote(Left, CardTop + 2, tag.tag_comment ?? ""));
        var like = new Tool("tag.like", Icon.Good, () =>
        {
            TagLogs.Like(tag);
            Game.Touch();
        })
        { When = tag.IsLike };
        like.Follow(Game, () =>
        {
            // IsLike is also the button's condition and tells whether the tag can still be liked.
            // An own tag is left out, since there a false answer doesn't mean that it has been
            // liked.
            if (!tag.IsOwn() && !tag.IsLike()) (like.Text, like.Icon) = (Localization.Label("tag.liked"), Icon.Check);
        });
        Tool[] tools =
        [
            like,
            new("tag.report", Icon.Alert, () => new TagReportDialog(tag, DropTag).OpenOnce()) { When = tag.IsNG },
            new("tag.change", Icon.Pen, Game.CreateTagButton) { When = tag.IsOwn },
            new("tag.delete", Icon.Trash, () => AskToDelete(tag)) { When = tag.IsOwn },
            new("common.close", Icon.Close, Game.TagShowQuitButton),
        ];
        Desk.Add(new ToolBar(Game, Left, 1018, Room, 78, [.. tools.Select(Tile)]));
        // The last tool is the close button, so a further key press doesn't like, report or delete
        // anything.
        PassKeyboard(tools[^1]);
    }

    /// <summary>
    /// Passed to the report dialog. The review outlives the scene, so the tag must be off its list
    /// before the scene is loaded again.
    /// </summary>
    private void DropTag()
    {
        Game.Review.DropTag();
        OnlineKansouGameController.LoadAgain();
    }

    private void AskToDelete(OnlineTagDto tag) => new MessageDialog(
        Localization.Label("tag.delete.title"), Localization.Label("tag.delete.text"), new(Localization.Label("common.cancel")),
        new(Localization.Label("records.delete.yes"), ButtonKind.Danger, () =>
        {
            // Await comes before the request because it puts up the loading overlay, which only
            // done takes away; both outcomes must therefore call it.
            var done = TagSendResultDialog.Await(this, "tag.deleted", "tag.delete.failed");
            OnlineTag.UpdateOnlineTagDelete(tag, _ =>
            {
                Log.Info("付箋の削除に成功しました");
                // The tag goes before done(true), whose dialog ends in a reload that reads the
                // review. After a failure the tag stays in the list and on the screen.
                Game.Review.DropTag();
                done(true);
            }, () =>
            {
                Log.Warning("付箋の削除に失敗しました");
                done(false);
            });
        })).OpenOnce();
}
