using System.Globalization;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Board;

// The end of a game and what is said about it.
public abstract partial class GameMoveController
{
    private const double ResultDialogSpeed = 3500;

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
        ["{0}手を超えたため、引き分けです", "{0}It is a draw because it exceeded the regulation number.", "由于超过{0}手棋，因此是平局"];

    private Func<string>? _endText;

    /// <summary>How the game ended, in words.</summary>
    public string endText => _endText?.Invoke() ?? "";

    /// <summary>The ending has been told.</summary>
    public bool resultShownFlg { get; private set; }

    /// <summary>The picture of the result: 0 won, 1 lost, 2 repetition, 3 move limit.</summary>
    public int resultPicture { get; private set; }

    /// <summary>A person has won: the winning effect is shown.</summary>
    public bool gameEndWinEffect { get; private set; }

    /// <summary>The picture of the result comes alone first, and the rest of the result after it.</summary>
    public bool beforeResult { get; protected set; }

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

    /// <summary>How high the result dialog rises.</summary>
    protected virtual float gameResultUpLimit => 1230;

    /// <summary>Ends the game once.</summary>
    /// <param name="result">The side that lost, or -1 for a draw.</param>
    /// <param name="resignation">The loser gave up, or ran out of time.</param>
    /// <param name="sennchite">The repetition test ended the game.</param>
    /// <returns>0 when the person won, 1 when the person lost, 2 for a draw, -1 when the game had ended before.</returns>
    public virtual int GameEnd(int result, bool resignation, bool sennchite)
    {
        if ((gameEnd && !waitAnime) || resultShownFlg) return -1;
        resultShownFlg = true;
        promotionQuestion = null;
        if (!waitAnime) SoundManager.CallSE((int)SoundName.Se.SE_Koma);
        Online?.GameEnded();
        AddToWeeklyReport(result);

        bool won = result >= 0 && (Online is { } online ? result == 0 != online.isSente : playerTypes[1 - result] == PlayerType.Player);
        int value = result < 0 ? 2 : won ? 0 : 1;
        bool onTime = netPlay ? onlineTimeOutResult : timeUp;
        _endText = () => EndText(result, resignation, sennchite, onTime);
        gameEndWinEffect = won;
        SoundManager.CallSE((int)(won ? SoundName.Se.SE_Win : SoundName.Se.SE_Lose));
        beforeResult = !resignation && !sennchite;
        resultPicture = maxTurnFlg && result < 0 ? 3 : value;
        waitAnime = false;
        gameEnd = true;
        LineImageClear();
        DropHint();
        CheckTarget();
        Touch();
        return value;
    }

    /// <summary>The person to move gives up.</summary>
    public void Resignation()
    {
        if (!CanResign) return;
        int loser = Online is { } online ? online.isSente ? 0 : 1 : gameProgram.gameSengo;
        GameEnd(loser, true, false);
        Online?.SetResign();
    }

    /// <summary>Giving up would be accepted now.</summary>
    public virtual bool CanResign => !gameEnd && !animating && !mattaCyecling && IsPersonToMove;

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
            Stage.Log.Info("棋譜データが空");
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
    /// <param name="result">0 won, 1 lost, 2 draw.</param>
    public int GetRate(int result, int myRate, int enemyRate) => RateChange.Of(result, myRate, enemyRate, Teai != 0, SaveData.SocialOnlineCountAll);

    private void ResutlDialogMoveCheck()
    {
        if (!gameEnd) return;
        float way = (float)(ResultDialogSpeed * Clock.Delta);
        float now = Math.Clamp(resultDialogHeight + (resultDialogUp ? way : -way), 0, gameResultUpLimit);
        if (now == resultDialogHeight) return;
        resultDialogHeight = now;
        Touch();
    }

    private string EndText(int result, bool resignation, bool sennchite, bool onTime)
    {
        if (result < 0)
        {
            return maxTurnFlg
                ? string.Format(CultureInfo.InvariantCulture, Language.Pick(HikiwakeString), MoveLimit)
                : Language.Pick(TenhikiString);
        }
        string loser = SideName(result);
        if (onTime) return loser + Language.Pick(TimeOutString);
        if (sennchite) return Language.Pick(Ten1String) + loser + Language.Pick(Ten2String);
        return resignation ? loser + Language.Pick(TouryouString) : SideName(1 - result) + Language.Pick(KatiString);
    }

    private void AddToWeeklyReport(int result)
    {
        if (TumeshogiMode || Online?.FriendMode == true) return;
        int side = PersonSide, outcome = result < 0 ? 2 : result == side ? 1 : 0;
        if (Online is { } online) rateFluctuation = GetRate(outcome, SaveData.OnlineRate, online.EnemyRate);
        BoardHooks.AddWeeklyData(new WeeklyGame(!netPlay, outcome, rateFluctuation, (int)playerTypes[1 - side] + 1, senkeiUsedIDList.FirstOrDefault()));
    }
}
