using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>The table of a game on this machine with all its dialogs.</summary>
public sealed class NormalGameScreen : PlayLayout
{
    /// <summary>The plate turns red for the last seconds.</summary>
    private const double Hurry = 6;

    private readonly GameController _game;
    private readonly MattaDialog _matta;
    private readonly HintDialog _hint;
    private readonly MessageDialog _resign, _leave, _close;
    private readonly BoardSettingDialog _settings;
    private readonly CountdownView _countdown;
    private readonly TimeUpDialog _timeUp;
    private readonly ResultWord _word;
    private readonly ResultPanel _result;
    private readonly MessageDialog _rate;

    public NormalGameScreen(GameController game) : base(game)
    {
        _game = game;
        _countdown = Add(new CountdownView(game));
        _matta = Add(new MattaDialog(game.PaidMatta));
        _hint = Add(new HintDialog(game));
        _resign = Add(new MessageDialog(
            Localization.Label("play.resign"), Localization.Label("play.resign.text"),
            new(Localization.Label("play.resign.yes"), ButtonKind.Danger, game.Resignation), new(Localization.Label("play.resign.no"))));
        _leave = Add(new MessageDialog(
            Localization.Label("play.leave"), Localization.Label("play.leave.text"),
            new(Localization.Label("play.leave.yes"), ButtonKind.Normal, TitleReturner.Title), new(Localization.Label("play.leave.no"), ButtonKind.Primary)));
        _close = Add(new MessageDialog(
            Localization.Label("play.close"), Localization.Label("play.close.text"),
            new(Localization.Label("play.close.yes"), ButtonKind.Normal, App.Current.Host.Quit), new(Localization.Label("play.leave.no"), ButtonKind.Primary)));
        _settings = Add(new BoardSettingDialog());
        _timeUp = Add(new TimeUpDialog(game));
        _word = Add(new ResultWord(game));
        _result = Add(new ResultPanel(game));
        _rate = Add(new MessageDialog(
            Localization.Label("play.rate"), Localization.Label("play.rate.text"), new(Localization.Label("play.rate.no"), Chosen: game.RateNegative),
            new(Localization.Label("play.rate.later"), Chosen: game.RateNeutral), new(Localization.Label("play.rate.yes"), ButtonKind.Primary, game.RatePositive)));

        Matta.Clicked += _matta.Open;
        Hint.Clicked += _hint.Open;
        Resign.Clicked += () =>
        {
            if (game.CanResign) _resign.Open();
        };
        Home.Clicked += Leave;
        game.settingDialog = () =>
        {
            if (!game.gameEnd) _settings.Open();
        };
        DialogOpenClose[] pausing = [_matta, _hint, _resign, _leave, _close, _settings];
        game.IsStopped = () => !game.HasBegun || AdReward.Instance.IsShowing || Array.Exists(pausing, static dialog => dialog.IsOpen);
        EscapeManager.Instance!.EscapeAction += game.Back;
        _settings.Closed += Follow;
        game.ClockMoved += ShowClocks;
        App.Current.Closing = MayClose;
        SetPlates();
        if (Developer.DebugMode) Add(new DeveloperPanel(game));
        Add(new VersusPanel(game)).Open();
        Follow();
    }

    /// <summary>Seats the players and begins.</summary>
    public static NormalGameScreen Start()
    {
        var game = new GameController();
        game.Start();
        return new NormalGameScreen(game);
    }

    protected override void OnDestroyed()
    {
        App.Current.Closing = null;
        base.OnDestroyed();
    }

    protected override void Follow()
    {
        base.Follow();
        // The base looks at the game before this screen is complete.
        if (_game is null) return;
        ShowClocks();
        _timeUp.Follow();
        _word.Follow();
        _result.Follow();
        Settings.Enabled = !_game.gameEnd;
        if (_game.rateDialog && _result.IsOpen && !_rate.IsOpen) _rate.Open();
    }

    private void ShowClocks()
    {
        var timer = _game.cpuTimer;
        int person = _game.PersonSide;
        ShowClock(Plates[person], timer.isPlayer, timer.playerLimit);
        ShowClock(Plates[1 - person], timer.isEnemy, timer.enemyLimit);
        _countdown.Follow();

        static void ShowClock(UiPlate plate, bool shown, double limit)
        {
            (plate.Clock, plate.ClockFraction) = shown ? CPUTimer.FormatTimer(limit) : ("", "");
            plate.Hurry = shown && limit < Hurry;
        }
    }

    private void SetPlates()
    {
        var (person, other) = (Plates[_game.PersonSide], Plates[1 - _game.PersonSide]);
        person.Player = PlayerName;
        person.Level = new TextSource(static () => MyPageData.NowRankGet.Name);
        person.Avatar = static (canvas, box) => PlayerFigure.DrawPlate(canvas, box, 10);
        bool computer = _game.cpuLevel >= 0;
        other.Player = computer ? "CPU" : new TextSource(static () => GameController.OpponentLabel(-1));
        if (computer) other.Level = new TextSource(() => TaikyokuSetUpManager.LevelNames[_game.cpuLevel + 1]);
        var portrait = _game.usingCPUSprite;
        other.Avatar = (canvas, box) => FigurePictures.DrawPlate(canvas, portrait, box, FigurePictures.WarmGround, 10);
    }

    internal static TextSource PlayerName => new(static () => SaveData.UserName is { Length: > 0 } name ? name : Localization.GetText("play.you"));

    /// <summary>Closing the window gives up a running game, so it is asked for twice.</summary>
    private bool MayClose()
    {
        if (_game.gameEnd || _close.IsOpen) return true;
        AdReward.Instance.Stop();
        _close.Open();
        return false;
    }

    private void Leave()
    {
        if (_game.gameEnd) TitleReturner.Title();
        else _leave.Open();
    }
}
