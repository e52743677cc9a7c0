/*
 * Puts a started GameController on the screen: plates, clocks, tools, dialogs and the result. The
 * game reaches back through what the constructor hands it: IsStopped, by which dialogs halt the
 * clocks, settingDialog, and ClockMoved, which redraws the clocks alone. Refresh follows the
 * game's other changes and, once the game has ended, closes the pausing dialogs. Leaving by the
 * tool and closing the window both ask first while a game runs.
 */
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>The table of a game on this machine with all its dialogs.</summary>
public sealed class NormalGameScreen : BoardScreen
{
    /// <summary>The plate turns red for the last seconds.</summary>
    private const double Hurry = 6;

    private readonly GameController _game;
    private readonly MessageDialog _leave, _close;
    private readonly CountdownView _countdown;
    private readonly TimeUpDialog _timeUp;
    private readonly ResultPanel _result;

    /// <summary>The dialogs that stop the clocks, and that the end of the game closes.</summary>
    private readonly DialogOpenClose[] _pausing;

    public NormalGameScreen(GameController game) : base(game)
    {
        _game = game;
        var matta = Add(new MattaDialog(game.PaidMatta));
        var hint = Add(new HintDialog(game.PaidHint));
        var resign = Add(new ResignDialog(game));
        var settings = Add(new BoardSettingDialog());
        Table = Add(new PlayLayout(game, Leave, Tools.Matta(game, matta.Open), Tools.Hint(game, hint.Open), Tools.Resign(game, resign.Open), Tools.Settings(game)));
        ImmersiveAdManager.RequestImmersiveInGameDisplayAd();
        _countdown = Add(new CountdownView());
        _leave = Add(new MessageDialog(
            Localization.Label("play.leave"), Localization.Label("play.leave.text"),
            new(Localization.Label("play.leave.no"), ButtonKind.Primary), new(Localization.Label("play.leave.yes"), ButtonKind.Normal, TitleReturner.Title)));
        _close = Add(new MessageDialog(
            Localization.Label("play.close"), Localization.Label("play.close.text"),
            new(Localization.Label("play.leave.no"), ButtonKind.Primary), new(Localization.Label("play.close.yes"), ButtonKind.Normal, App.Current.Host.Quit)));
        _timeUp = Add(new TimeUpDialog(game));
        Add(new ResultWord(game));
        _result = Add(new ResultPanel(game));
        game.settingDialog = () =>
        {
            if (!game.gameEnd) settings.Open();
        };
        // A dialog that is to halt the clocks has to be in this list; being in it also means that
        // Refresh closes it at the end of the game.
        _pausing = [matta, hint, resign, _leave, _close, settings];
        // GameController.Update asks this before it takes time off a clock. The introduction and a
        // running clip halt the clocks too.
        game.IsStopped = () => !game.HasBegun || AdReward.Instance.IsShowing || Array.Exists(_pausing, static dialog => dialog.IsOpen);
        EscapeManager.Instance!.EscapeAction += game.Back;
        settings.Closed += game.Touch;
        game.ClockMoved += ShowClocks;
        // Set for as long as this screen lives; OnDestroyed clears it, so that a destroyed screen
        // is not asked whether the app may close.
        App.Current.Closing = MayClose;
        SetPlates();
        if (Developer.DebugMode)
        {
            Add(new DeveloperRow(
                ("Win", game.DebugWinButton), ("Lose", game.DebugLoseButton), ("Seat", game.DebugAILevelChangeButton), ("Speed", game.DebugSpeedChangeButton),
                ("Send", game.DebugKifuSend)));
            Add(new UiText(712, 1136, $"後手(手前)CPUレベル : {GameMoveController.CPULevel2}", 18, Tone.Soft, TextAlign.Right, max: 400));
        }
        Add(new VersusPanel(game)).Open();
        this.Follow(game, Refresh);
    }

    public PlayLayout Table { get; }

    /// <summary>Seats the players and begins.</summary>
    public static NormalGameScreen Start()
    {
        var game = new GameController();
        // The game starts before the screen is built, because the constructor reads cpuLevel,
        // which Start sets, and the plates depend on it.
        game.Start();
        return new NormalGameScreen(game);
    }

    protected override void OnDestroyed()
    {
        App.Current.Closing = null;
        base.OnDestroyed();
    }

    private void Refresh()
    {
        ShowClocks();
        _timeUp.Follow();
        if (_game.gameEnd) Array.ForEach(_pausing, static dialog => dialog.Close());
        // Waits for the result panel, so that the prompt lies over the result. The game hands its
        // prompt out once, so later refreshes open nothing.
        if (_result.IsOpen) _game.OpenRatePrompt();
    }

    private void ShowClocks()
    {
        var timer = _game.cpuTimer;
        int person = _game.PersonSide;
        // Plates are indexed by side, 0 or 1, so 1 - person is the opponent's.
        ShowClock(Table.Plates[person], timer.isPlayer, timer.playerLimit);
        ShowClock(Table.Plates[1 - person], timer.isEnemy, timer.enemyLimit);
        _countdown.Show(timer.Countdown);

        // A side without a clock gets empty texts and no hurry, whatever its limit says. With a
        // clock, 5.9 seconds left turn the plate red and 6.0 do not.
        static void ShowClock(UiPlate plate, bool shown, double limit)
        {
            (plate.Clock, plate.ClockFraction) = shown ? CPUTimer.FormatTimer(limit) : ("", "");
            plate.ClockRest = limit;
            plate.Hurry = shown && limit < Hurry;
        }
    }

    private void SetPlates()
    {
        var (person, other) = (Table.Plates[_game.PersonSide], Table.Plates[1 - _game.PersonSide]);
        person.Player = PlayerName;
        person.Level = new TextSource(static () => MyPageData.NowRankGet.Name);
        person.Avatar = static (canvas, box) => PlayerFigure.DrawFramed(canvas, box);
        // Level -1 stands for a second person, who gets a translated name and no level line.
        bool computer = _game.cpuLevel >= 0;
        other.Player = computer ? "CPU" : new TextSource(static () => GameController.OpponentLabel(-1));
        if (computer) other.Level = new TextSource(() => PlayerNames.Level(_game.cpuLevel));
        var portrait = _game.usingCPUSprite;
        other.Avatar = (canvas, box) => FigurePictures.DrawPlate(canvas, portrait, box, FigurePictures.WarmGround, 10);
    }

    /// <summary>
    /// A missing or empty user name falls back to the text for "you".
    /// </summary>
    internal static TextSource PlayerName => new(static () => SaveData.UserName is { Length: > 0 } name ? name : Localization.GetText("play.you"));

    /// <summary>Closing the window gives up a running game, so it is asked for twice.</summary>
    private bool MayClose()
    {
        // True lets the window close. The first try in a running game opens the question and
        // returns false; a second try while it is open goes through.
        if (_game.gameEnd || _close.IsOpen) return true;
        AdReward.Instance.Stop();
        _close.Open();
        return false;
    }

    /// <summary>
    /// After the end there is nothing to lose, so the title comes without a question.
    /// </summary>
    private void Leave()
    {
        if (_game.gameEnd) TitleReturner.Title();
        else _leave.Open();
    }
}
