using System.Collections;
using System.Globalization;
using Shogi.Game.Art.Results;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

// The end of a game and what is said about it.
public abstract partial class GameMoveController
{
    /// <summary>How high the result dialog rises.</summary>
    public const float gameResultUpLimit = 1230;

    private const double ResultDialogSpeed = 3500, BeforeEndDialog2Interval = 2;

    /// <summary>A game that seems to have lasted longer has seen the machine's clock change.</summary>
    private const double LongestGame = 100_000;

    private static readonly string[] Ten1String =
        ["四回同じ局面が現れたので千日手です\n", "The same position appeared four times.\n", "出现了4次相同的局面，因此是千日手，\n由于"];
    private static readonly string[] Ten2String =
        ["は王手をかけていたので反則負けです", " was giving check and loses by the rules.", "玩家为将军一方，所以是犯规输棋"];
    private static readonly string[] TouryouString = ["が投了しました", " resignation.", "方认输"];
    private static readonly string[] KatiString = ["の勝ちです", " win.", "获胜"];
    private static readonly string[] TimeOutString = ["の時間切れです", " Time out.", "时间到"];
    private static readonly string[] TenhikiString =
    [
        "四回同じ局面が現れました。\n千日手が成立し、引き分けです", "The same aspect appeared four times. Draw by repetition of moves.",
        "出现了4次相同的局面。\n千日手成立，棋局为平局",
    ];
    private static readonly string[] HikiwakeString =
        ["{0}手を超えたため、引き分けです", "{0} moves: It is a draw because it exceeded the regulation number.", "由于超过{0}手棋，因此是平局"];

    /// <summary>How the game ended; none until that has been told.</summary>
    public Verdict? Verdict { get; private set; }

    /// <summary>How it went for the person; between two persons for the one who moved first.</summary>
    public Outcome? Outcome => Verdict?.For(PersonSide);

    /// <summary>How the game ended, in words.</summary>
    public string endText => Verdict is { } verdict ? EndText(verdict) : "";

    /// <summary>The ending has been told.</summary>
    public bool resultShownFlg => Verdict is not null;

    public ResultPicture resultPicture => Verdict?.Reason switch
    {
        EndReason.Repetition => ResultPicture.Repetition,
        EndReason.MoveLimit => ResultPicture.MoveLimit,
        _ => gameEndWinEffect ? ResultPicture.Won : ResultPicture.Lost,
    };

    /// <summary>A person at this machine has won: the winning effect is shown.</summary>
    public bool gameEndWinEffect => Verdict?.Winner is { } winner && (netPlay ? winner == PersonSide : playerTypes[winner] == PlayerType.Player);

    /// <summary>The picture of the result comes alone first, and the rest of the result after it.</summary>
    public bool beforeResult { get; private set; }

    /// <summary>Rating change of the online game that has just ended.</summary>
    public int rateFluctuation { get; private set; }

    /// <summary>The result dialog is up; lowered it leaves the final position to be seen.</summary>
    public bool resultDialogUp { get; private set; } = true;

    /// <summary>How far up it is on its way.</summary>
    public float resultDialogHeight { get; private set; }

    /// <summary>Saves the finished game to a record slot under a title; false when all are taken. None without a game or without slots.</summary>
    public Func<string, bool>? kifuLocalUserData { get; protected set; }

    /// <summary>The game has been saved to a record slot.</summary>
    public bool isKifuSave { get; private set; }

    /// <summary>A game that counts for the week's report has ended.</summary>
    public static event Action<WeeklyGame>? WeeklyGameEnded;

    /// <summary>Ends the game once.</summary>
    /// <returns>How it went for the person; none when the game had ended before.</returns>
    public virtual Outcome? GameEnd(Verdict verdict)
    {
        if ((gameEnd && !waitAnime) || resultShownFlg) return null;
        Verdict = verdict;
        if (!waitAnime) SoundManager.CallSE((int)SoundName.Se.SE_Koma);
        (waitAnime, gameEnd) = (false, true);
        _enemyMoves.Clear();
        AddToWeeklyReport(verdict.For(PersonSide));
        SoundManager.CallSE((int)(gameEndWinEffect ? SoundName.Se.SE_Win : SoundName.Se.SE_Lose));
        if (verdict.Reason is EndReason.Mate or EndReason.MoveLimit) Run(ShowEndDialog());
        ClearMarks();
        Touch();
        return Outcome;
    }

    /// <summary>The person to move gives up.</summary>
    public void Resignation()
    {
        if (!CanResign) return;
        GameEnd(new(EndReason.Resignation, netPlay ? PersonSide : gameProgram.gameSengo));
        Online?.SetResign();
    }

    /// <summary>Giving up would be accepted now.</summary>
    public virtual bool CanResign => Record is null && !gameEnd && !animating && !mattaCyecling && IsPersonToMove;

    public void ResultDialogMove()
    {
        resultDialogUp = !resultDialogUp;
        Touch();
    }

    /// <summary>Saves the finished game under a title.</summary>
    public KifuSaveResult UserKifuConfirmButton(string title)
    {
        if (kifuLocalUserData is not { } save)
        {
            Log.Info("棋譜データが空");
            return KifuSaveResult.NoGame;
        }
        if (title.Length == 0) return KifuSaveResult.NoTitle;
        if (!save(title)) return KifuSaveResult.Full;
        UserKifuSaveSuccess();
        return KifuSaveResult.Saved;
    }

    /// <summary>Asks for the title under which the game is saved; none on screens that don't save.</summary>
    public Action? kifuResultDialog { get; set; }

    public virtual void UserKifuCheckButton() => kifuResultDialog?.Invoke();

    public virtual void UserKifuSaveSuccess()
    {
        isKifuSave = true;
        Touch();
    }

    /// <summary>The rating change of an online game.</summary>
    public int GetRate(Outcome result, int myRate, int enemyRate) => RateChange.Of(result, myRate, enemyRate, Teai != 0, SaveData.SocialOnlineCountAll);

    /// <summary>The record of the game that has just ended, without the players' names.</summary>
    /// <param name="checkmate">The mates that were found.</param>
    protected KifuData RecordOfGame(Verdict verdict, string checkmate = "")
    {
        int unique = verdict.Reason switch
        {
            EndReason.Resignation => 1,
            EndReason.Repetition or EndReason.PerpetualCheck => 2,
            EndReason.TimeUp => 3,
            _ => 0,
        };
        return new KifuData(
            1, [.. log], OpponentLevel, (int)verdict.For(PersonSide), gameSetting.shidouMode ? 0 : 1, PlayTime(), log.Count, PersonSide, unique,
            maxOuteCount[(log.Count + 1) % 2], "", DateTimeConverter.DateTimeNow().ToString(DateTimeConverter.StandardCultureInfo), checkmate, Teai);
    }

    /// <summary>Whole seconds since the game began.</summary>
    public int PlayTime()
    {
        double seconds = Math.Floor((DateTimeConverter.DateTimeNow() - gameStartTime).TotalSeconds);
        if (seconds is >= 0 and < LongestGame) return (int)seconds;
        Log.Warning($"The game seems to have lasted {seconds} s");
        return 0;
    }

    private void ResutlDialogMoveCheck()
    {
        if (!gameEnd) return;
        float way = (float)(ResultDialogSpeed * Clock.Delta);
        float now = Math.Clamp(resultDialogHeight + (resultDialogUp ? way : -way), 0, gameResultUpLimit);
        if (now == resultDialogHeight) return;
        resultDialogHeight = now;
        Touch();
    }

    private IEnumerator ShowEndDialog()
    {
        beforeResult = true;
        yield return Wait.Seconds(BeforeEndDialog2Interval);
        beforeResult = false;
        Touch();
    }

    /// <summary>The final position stands there with nothing but its last move marked.</summary>
    private void ClearMarks()
    {
        promotionQuestion = null;
        LetGo();
        SelectEffect(static _ => false);
        ResetPredict();
        CheckMoveArrow(null);
        LineImageClear();
        DropHint();
        CheckTarget();
    }

    private string EndText(Verdict verdict)
    {
        if (verdict.Loser is not { } loser)
        {
            return verdict.Reason == EndReason.MoveLimit
                ? string.Format(CultureInfo.InvariantCulture, Language.Pick(HikiwakeString), GameProgram.MoveLimit)
                : Language.Pick(TenhikiString);
        }
        return verdict.Reason switch
        {
            EndReason.TimeUp => SideName(loser) + Language.Pick(TimeOutString),
            EndReason.PerpetualCheck => Language.Pick(Ten1String) + SideName(loser) + Language.Pick(Ten2String),
            EndReason.Resignation => SideName(loser) + Language.Pick(TouryouString),
            _ => SideName(1 - loser) + Language.Pick(KatiString),
        };
    }

    private void AddToWeeklyReport(Outcome outcome)
    {
        if (Kind != BoardKind.Game || IsAtOneTable || Online?.FriendMode == true) return;
        if (Online is { } online) rateFluctuation = online.RatesAfter(outcome).Mine - SaveData.OnlineRate;
        WeeklyGameEnded?.Invoke(new WeeklyGame(!netPlay, outcome, rateFluctuation, OpponentLevel + 1, senkeiUsedIDList.FirstOrDefault()));
    }
}
