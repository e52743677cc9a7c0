using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The table of a game against a person, with everything that lies over it.</summary>
public sealed class OnlineGameScreen : BoardScreen
{
    private readonly MessageDialog _close;

    private OnlineGameScreen(OnlineGameController game) : base(game)
    {
        Game = game;
        Add(new ZevovuGlow(game));
        Add(new TopRow(game));
        var plates = Add(new MatchPlates(game));
        var board = Add(new BoardView(game, TableGeometry.Play));
        var countdown = Add(new CountdownView());
        plates.Ticked += () => countdown.Show(game.Countdown);

        var resign = Add(new ResignDialog(game));
        var card = Add(new EnemyCardDialog(game.Enemy));
        var use = Add(new ZevovuUseDialog(game));
        // As under a tool bar, no piece stays chosen below a dialog.
        Action letGo = game.DropSelection;
        plates.EnemyTapped += letGo + card.Open;
        var tools = Add(new Node(0, 0, Width, Height));
        var giveUp = tools.Add(Tools.Resign(game, letGo + resign.Open));
        giveUp.SetBox(8, 1146, 168, 96);
        tools.Add(new ZevovuButton(game, letGo + use.Open));
        tools.Add(new GreetingMenu(game));
        if (Developer.DebugMode) AddDeveloperRow();
        Add(new ZevovuEntrance(game.Zevovu));
        Add(new PromotionDialog(game, board));
        Add(new VersusDialog(game));
        Add(new ResultLayers(game, card.Open));
        _close = Add(new MessageDialog(
            Localization.Label("play.close"), Localization.Label("match.close"),
            new(Localization.Label("play.leave.no"), ButtonKind.Primary), new(Localization.Label("play.close.yes"), ButtonKind.Normal, App.Current.Host.Quit)));

        EscapeManager.Instance!.EscapeAction += game.Back;
        App.Current.Closing = MayClose;
        this.Follow(game, () =>
        {
            giveUp.Enabled = game.CanResign;
            if (!game.gameEnd || game.Books is not null && game.Presentation.Shown == Presentation.Step.Sheet) return;
            foreach (var dialog in (DialogOpenClose[])[resign, card, _close]) dialog.Close();
        });
    }

    public OnlineGameController Game { get; }

    /// <summary>Builds the table and tells the match that the player sits at it.</summary>
    public static void Seat(Node root, Match match)
    {
        try
        {
            var game = new OnlineGameController(match);
            game.Start();
            root.Add(new OnlineGameScreen(game));
            match.Attach(game);
        }
        catch (Exception exception) { OnlineManager.BoardFailed(exception); }
    }

    protected override void OnDestroyed()
    {
        if (App.Current.Closing == MayClose) App.Current.Closing = null;
        base.OnDestroyed();
    }

    /// <summary>There is no button that wins: that is for the hub to say.</summary>
    private void AddDeveloperRow()
    {
        var hints = new DeveloperHints(Game);
        Add(new DeveloperRow(
            ("Hint", hints.Show), (new TextSource(() => "オートヒント " + (hints.IsAutomatic ? "ON" : "OFF")), hints.SwitchAutomatic),
            ("Lose", Game.Resignation), ("Zevovu off", Game.Zevovu.Dismiss), ("Reload", () => Game.Match.ForceReconnect("Reload"))));
    }

    /// <summary>Somebody is waiting at the other end, so closing the window is asked for twice.</summary>
    private bool MayClose()
    {
        if (Game.gameEnd || _close.IsOpen) return true;
        _close.Open();
        return false;
    }
}
