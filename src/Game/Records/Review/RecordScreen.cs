using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>
/// What the screens that go through a record share: title, gauge, the board between its players, the steps and the graph. Each adds its own
/// buttons to <see cref="Desk"/>.
/// </summary>
public abstract class RecordScreen : BoardScreen
{
    protected const float Left = 44, Room = 632, CardTop = 918, RowTop = 1006, RowHeight = 84;

    private readonly GameControllerBase _game;
    private readonly Func<IEnumerable<int>> _graphPoints;

    protected RecordScreen(GameControllerBase game, KifuData record, TextSource title, Func<IEnumerable<int>> graphPoints) : base(game)
    {
        (_game, _graphPoints) = (game, graphPoints);
        Add(new UiButton(16, 12, 72, 72, Icon.Back) { Name = "back", Clicked = Leave });
        var heading = Add(new UiText(360, 30, title, 28, align: TextAlign.Centre, font: Font.SerifBold, max: 200) { Fit = TextFit.OneLine });
        var handicap = Add(new UiText(612, 32, new TextSource(() => RecordWords.Handicap(game.Teai)), 19, Tone.Soft, TextAlign.Right, Font.SansBold, 180) { Fit = TextFit.OneLine });
        Add(new GaugeBar(game, 108, 58, 504));
        Board = Add(new BoardView(game, TableGeometry.Review));
        ShowPlayers(record);
        Desk = Add(new Node());
        Graph = Add(new SituationGraphDialog(Left, CardTop));
        Steps = Add(new Node());
        Steps.Add(new StepSlider(game, Left, 1127, Room));
        Steps.Add(new StepRow(game, Left, 1164, Room, 78));
        Graph.Toggled += OnGraphToggled;
        EscapeManager.Instance!.EscapeAction += () =>
        {
            if (Graph.Active) Graph.Close();
            else Escape();
        };
        this.Follow(game, () =>
        {
            heading.Refresh();
            // A long title gives way to a long handicap.
            heading.X = Math.Min(360, 596 - handicap.Layout.Width - heading.Layout.Width / 2) - heading.Width / 2;
            heading.Y = (game.ShowsGauge ? 30 : 48) - heading.Height / 2;
            if (Graph.Active) Graph.Print(graphPoints());
        });
    }

    public BoardView Board { get; }

    public SituationGraphDialog Graph { get; }

    /// <summary>Holds what the graph covers: a card and a row of buttons.</summary>
    protected Node Desk { get; }

    /// <summary>Slider and step buttons.</summary>
    protected Node Steps { get; }

    protected abstract void Leave();

    /// <summary>The back key, when nothing is open.</summary>
    protected virtual void Escape() => Leave();

    protected virtual void OpenSituationGraph()
    {
        Graph.Print(_graphPoints());
        Graph.Open();
    }

    protected Tool GraphTool(float span = 1) => new("replay.graph", Icon.Chart, OpenSituationGraph) { Span = span };

    protected ToolBar Row(params Tool[] tools) => new(_game, Left, RowTop, Room, RowHeight, tools);

    private void ShowPlayers(KifuData record)
    {
        var (user, other) = (Board.Strips[_game.PersonSide], Board.Strips[1 - _game.PersonSide]);
        user.Player = new TextSource(() => record.player1Name.Length > 0 ? record.player1Name : RecordWords.User);
        if (record.player1Name.Length == 0) user.Level = new TextSource(static () => MyPageData.NowRankGet.Name);
        // The opponent of a restarted game may be another.
        other.Player = new TextSource(() => Level() < 0 && record.player2Name.Length > 0 ? record.player2Name : RecordWords.Opponent(Level()));

        int Level() => (int)_game.playerTypes[1 - _game.PersonSide];
    }

    private void OnGraphToggled()
    {
        Desk.Active = !Graph.Active;
        // The button that had the keyboard is gone; the one that leads back takes it.
        if (!App.Current.Input.FocusVisible) return;
        var next = Graph.Active ? Graph.Children[^1] : Desk.Tree().FirstOrDefault(static node => node is Tool { Icon: Icon.Chart, ActiveInTree: true });
        App.Current.Input.SetFocus(next, visible: true);
    }
}
