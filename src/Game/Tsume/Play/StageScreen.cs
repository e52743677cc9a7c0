/*
 * Lays out a numbered stage around the board and keeps it in step with the game. Each change of
 * the game leads to the private Follow, which passes it on to the moves, the answer panel, the
 * tools and, from the end of the game, the result dialog. State lives in the mode and the game;
 * the screen holds only its nodes.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>A numbered stage as it is seen. Its dialogs are built when they are first wanted: most attempts need only the last.</summary>
public sealed class StageScreen : ProblemScreen
{
    private readonly StageMode _mode;
    private readonly MovesCard _moves;
    private readonly AnswerPanel _line;
    private readonly UiButton _favorite;
    private readonly Tool _answer;
    private MattaDialog? _mattaDialog;
    private AnswerUnlockDialog? _unlock;
    private StageResultDialog? _result;

    public StageScreen(StageMode mode) : base(mode, TitleOf(mode.Played), Icon.Back, TableGeometry.Problem)
    {
        _mode = mode;
        _favorite = Add(new BookmarkButton(632, 12, ButtonKind.Normal) { Name = "tsume.favorite", Clicked = mode.TapFavoriteButton });
        _moves = Add(new MovesCard(Game));
        _line = Add(new AnswerPanel(Game.Answer));
        // Offered on the person's turn, and also on the defender's while the answer is open, so
        // that it can still be closed then.
        _answer = new Tool("tsume.answer", Icon.Book, AnswerShowButton) { When = () => !Game.gameEnd && (Game.IsPersonToMove || Game.Answer.IsOpen) };
        Add(new ToolBar(Game, Tools.Matta(Game, () => (_mattaDialog ??= Add(new MattaDialog(mode.Matta))).Open()), _answer));
        OfferSettings();
        if (Developer.DebugMode)
        {
            DeveloperStep(528, Icon.FastPrev, -1);
            DeveloperStep(580, Icon.Fast, 1);
        }
        this.Follow(Game, Follow);
        // The application outlives this screen, so OnDestroyed has to take the handler off again;
        // otherwise finished attempts would stay referenced and be called on quitting.
        App.Current.Quitting += mode.KeepFavorite;
    }

    public static TextSource TitleOf(TsumeShogiStage stage) => new(() => FormattableString.Invariant($"{Localization.GetText("56")} {stage.StageNumber}"));

    protected override void OnDestroyed()
    {
        App.Current.Quitting -= _mode.KeepFavorite;
        base.OnDestroyed();
    }

    private void Follow()
    {
        _favorite.IconFilled = _mode.IsFavorite;
        _moves.Follow();
        _line.Follow();
        (_answer.Icon, _answer.Kind) = (_mode.IsAnswerFree ? Icon.Check : Icon.Book, Game.Answer.IsOpen ? ButtonKind.Reward : ButtonKind.Normal);
        // Follow runs many times after the end, and the null check lets the dialog be built and
        // opened just once.
        if (Game.gameEnd && _result is null) (_result = Add(new StageResultDialog(_mode, Board))).Open();
        _result?.Follow();
    }

    private void AnswerShowButton()
    {
        // An open answer closes, a free one shows at once, and any other goes through the unlock
        // dialog, which opens only while the answer could be shown.
        if (Game.Answer.IsOpen) Game.Answer.Close();
        else if (_mode.IsAnswerFree) Game.Answer.Show();
        else if (Game.Answer.CanShow) (_unlock ??= Add(new AnswerUnlockDialog(_mode, Board))).Open();
    }

    private void DeveloperStep(float x, Icon icon, int step)
    {
        // The set stays the same and only the number moves. From stage 1 a step of -1 gives stage
        // 0, which doesn't exist, so the button is disabled.
        var stage = _mode.Played with { StageNumber = _mode.Played.StageNumber + step };
        Add(new UiButton(x, 24, 48, 48, icon) { Enabled = stage.Exists, Clicked = () => StageMode.Start(stage) });
    }
}
