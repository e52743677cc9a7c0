using Shogi.Game.AI;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>
/// The review of an online game, anybody's. Beyond the review of a local one its board can be turned, a restarted game has hints, and positions
/// have tags: one is shown as a record of its own, and written as a restarted game between two persons.
/// </summary>
public sealed class OnlineKansouGameController : KansouGameController
{
    /// <summary>The record's owner, and from a restart on whoever sat at the bottom then.</summary>
    private int _side;

    public OnlineKansouGameController(OnlineReview review, KifuSituationAnalyzer analyzer)
        : base(new ReviewRequest(review.OnBoard, review.StartTurn), analyzer, (int)PlayerType.Player, MattaSpot.OnlineKansou) =>
        (Review, _side) = (review, review.OnBoard.order);

    /// <summary>What the scene shows when it is loaded.</summary>
    public static OnlineReview? Visit { get; private set; }

    public OnlineReview Review { get; }

    /// <summary>The tag that is being written or changed.</summary>
    public TagDraft? Draft { get; private set; }

    /// <summary>The line that is being written has ended the game. It can still be taken back.</summary>
    public bool tagEditGameEnd { get; private set; }

    public override int PersonSide => _side;

    public override bool IsRecordSaved { get => Review.Saved; protected set => Review.Saved = value; }

    /// <summary>A tag, or the opponent's list, shows an own game from the other side.</summary>
    protected override (int Side, int Result) UsersPart =>
        RecordedPlayer.Opponent(Review.Row) is { IsUser: true } other ? (other.Side, other.Result) : base.UsersPart;

    protected override bool IsBetweenOthers => !RecordedPlayer.Owner(Review.Row).IsUser && !RecordedPlayer.Opponent(Review.Row).IsUser;

    public override bool AcceptsInput => base.AcceptsInput && !tagEditGameEnd && Draft is not { IsFull: true };

    /// <summary>Reviews a game, or says that it can't be done.</summary>
    /// <param name="row">With its moves.</param>
    /// <param name="back">The way out; to the list of games that was seen last unless it is given.</param>
    /// <param name="tag">To be shown at once.</param>
    public static bool Open(OnlineRecordDto row, Action? back = null, OnlineTagDto? tag = null)
    {
        if (OnlineReview.RecordOf(row) is not { } record) return Refuse("tag.game.damaged");
        var visit = new OnlineReview(row, record, back ?? RecordHistory.Return) { TagShowForce = tag is not null };
        if (tag is not null && !Show(visit, tag, tag.tag_trun)) return false;
        Visit = visit;
        SceneChanger.SceneChangeStart(Scene.OnlineKansouGame);
        return true;
    }

    public override void Start()
    {
        base.Start();
        FlipMode = Review.Flipped;
        if (Review.TagShowMode || !ServerSave.IsOnlineTagUse) return;
        // An answer to an earlier load of the scene must not take the place of a tag that is shown or written by now.
        OnlineTag.GetOnlineTagPlayList(Review.Row.play_id, reply => Listed(TagLogs.Visible(reply)), () => Listed([]));

        void Listed(List<OnlineTagDto> tags)
        {
            if (Instance != this || Review.TagShowMode || Draft is not null) return;
            Review.List(tags);
            Touch();
        }
    }

    /// <summary>Only local reviews are counted.</summary>
    public override void Note(KansouUse.Kind use)
    {
    }

    public override void Flip()
    {
        base.Flip();
        Review.Flipped = !Review.Flipped;
    }

    /// <summary>Against the computer the player takes the side at the bottom.</summary>
    public override void KansouRestart(int level)
    {
        if (playMode) return;
        (_side, FlipMode) = (IsTurned ? 1 : 0, false);
        base.KansouRestart(level);
    }

    public override Outcome? GameEnd(Verdict verdict)
    {
        if (Draft is null) return base.GameEnd(verdict);
        tagEditGameEnd = true;
        Touch();
        return null;
    }

    public void ReturnButton()
    {
        Visit = null;
        Review.Back();
    }

    /// <summary>Shows the chosen tag.</summary>
    public void TagShowButton()
    {
        if (Review.NowTagDto is { } tag && Show(Review, tag, gameTurn)) LoadAgain();
    }

    public void TagShowQuitButton()
    {
        Review.CloseTag();
        LoadAgain();
    }

    /// <summary>Begins a tag at the position shown; while a tag is shown, that one is written anew.</summary>
    public void CreateTagButton()
    {
        if (playMode) return;
        var changed = Review.TagShowMode ? Review.NowTagDto : null;
        // Moves of the old line that are on the board are not the game's: they begin the new line.
        Draft = new TagDraft(Review, Math.Min(gameTurn, changed?.tag_trun ?? gameTurn), changed);
        (Review.StartTurn, Review.ByKeyboard) = (gameTurn, App.Current.Input.FocusVisible);
        turnInterbalTime = 0;
        KansouRestart((int)PlayerType.Player);
        MovesBefore = Draft.TagTurn;
        tagEditGameEnd |= gameTurn > GameProgram.MoveLimit;
        Draft.TagProcessSet(log);
        Touch();
    }

    /// <summary>Builds the screen anew from <see cref="Review"/>, which ends the writing of a tag.</summary>
    public static void LoadAgain()
    {
        Visit?.ByKeyboard = App.Current.Input.FocusVisible;
        LoadAgain(Scene.OnlineKansouGame);
    }

    protected override void Reload(int turn)
    {
        Review.StartTurn = turn;
        LoadAgain();
    }

    protected override void TagProcessSetDirect()
    {
        tagEditGameEnd = false;
        Draft?.TagProcessSet(log);
        Touch();
    }

    private static bool Show(OnlineReview review, OnlineTagDto tag, int turn)
    {
        if (!review.Show(tag, turn)) return Refuse("tag.damaged");
        TagLogs.SetNew(tag);
        GameHistory.InsertTagHistory(tag.id, tag.play_id ?? "");
        return true;
    }

    private static bool Refuse(string why)
    {
        UiToast.Fail(why);
        return false;
    }
}
