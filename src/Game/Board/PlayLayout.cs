/*
 * Builds the widgets of a playing screen once, in the constructor, and from then on copies the
 * game's state into them. The game's Changed event only sets a flag; Follower sees it in LateStep
 * and calls Follow a single time, however many changes came in between. Taps go the other way:
 * Turn and Settings call the game directly, while Home, Matta, Hint and Resign get no handler
 * here. The promotion question listens to the game by itself and isn't touched by Follow.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Shell;
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>
/// The table of every screen on which games are played: the board with its hands, a plate for each player, the row above with turn, thinking
/// meter and gauge, and the buttons below. The screen fills in who plays and what the buttons do. It also brings the game to life.
/// </summary>
public class PlayLayout : Node
{
    private readonly GameMoveController _game;
    private readonly UiText _turn, _thinking;
    private readonly UiProgress _meter;
    private bool _stale;

    /// <summary>
    /// The order counts: ShareToolSize needs all four tools, PromotionDialog needs Board, and
    /// Follow comes last because it writes to nearly everything built before. Follow is virtual, so
    /// an override already runs here, before the body of the derived constructor, and can't rely on
    /// what that body sets.
    /// </summary>
    public PlayLayout(GameMoveController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _game = game;
        Add(new UiGround());
        _turn = Add(new UiText(108, 32, new TextSource(() => Localization.GetText("board.turn", game.gameTurn)), 24, font: Font.SansBold, max: 150));
        _thinking = Add(new UiText(290, 32, Localization.Label("board.thinking"), 19, Tone.Soft, TextAlign.Right, max: 90));
        _meter = Add(new UiProgress(300, 28, 102, 9) { RollTime = 0 });
        Gauge = Add(new GaugeBar(108, 56, 504));
        Plates = [Add(NewPlate(0)), Add(NewPlate(1))];
        Board = Add(new BoardView(game));
        Home = Add(new UiButton(16, 12, 72, 72, Icon.Home));
        Turn = Add(new UiButton(632, 12, 72, 72, Icon.Flip));
        Turn.Clicked += game.Flip;
        Matta = Tool(0, "board.matta", Icon.Undo);
        Hint = Tool(1, "board.hint", Icon.Hint);
        Resign = Tool(2, "board.resign", Icon.Flag);
        Settings = Tool(3, "board.settings", Icon.Settings);
        Settings.Clicked += game.SettingDialogActive;
        ShareToolSize();
        AddBadge(Matta, static () => SaveData.HitHaveKey is > 0 and int held ? held.ToString(CultureInfo.InvariantCulture) : "");
        AddBadge(Hint, static () => SaveData.SaleHint == 1 ? Localization.GetText("board.sale") : "");
        Question = Add(new PromotionDialog(game, Board));
        Attach(new BoardRunner(game));
        Attach(new Follower(this));
        game.Changed += OnChanged;
        game.HintEffect += Beckon;
        Localization.Changed += ShareToolSize;
        Follow();
    }

    public BoardView Board { get; }
    public GaugeBar Gauge { get; }
    public PromotionDialog Question { get; }

    /// <summary>The players' plates by side.</summary>
    public UiPlate[] Plates { get; }

    public UiButton Home { get; }

    /// <summary>Turns the board round.</summary>
    public UiButton Turn { get; }

    public UiButton Matta { get; }
    public UiButton Hint { get; }
    public UiButton Resign { get; }
    public UiButton Settings { get; }

    /// <summary>
    /// The game and the static Localization event would otherwise keep a destroyed table reachable
    /// and go on calling it.
    /// </summary>
    protected override void OnDestroyed()
    {
        _game.Changed -= OnChanged;
        _game.HintEffect -= Beckon;
        Localization.Changed -= ShareToolSize;
    }

    /// <summary>Brings everything beside the board in line with the game.</summary>
    protected virtual void Follow()
    {
        for (int side = 0; side < 2; side++)
        {
            // Read as (side == 1) == IsTurned. Unturned, side 0 is near and gets (8, 1010), side 1
            // gets (444, 100); turned, they swap.
            bool near = side == 1 == _game.IsTurned;
            (Plates[side].X, Plates[side].Y) = near ? (8, 1010) : (444, 100);
            Plates[side].ToMove = _game.gameProgram.gameSengo == side && !_game.gameEnd;
        }
        _turn.Refresh();
        bool computer = _game.playerTypes[0] != PlayerType.Player || _game.playerTypes[1] != PlayerType.Player;
        // The label also shows while the situation is being computed between two persons; the
        // meter needs a computer player.
        _thinking.Active = computer || _game.IsComputingSituation;
        _meter.Active = computer;
        _meter.Jump(_game.thinkMeter);
        Gauge.Active = _game.ShowsGauge;
        Gauge.Value = _game.situationGauge;
        Matta.Enabled = !_game.mattaButtonGuard && !_game.gameEnd;
        // A hint already present keeps the button usable even when no new one can be asked for.
        Hint.Enabled = _game.CanShowHint || _game.HintTe is not null;
        Hint.Kind = _game.HintTe is not null ? ButtonKind.Reward : ButtonKind.Normal;
        Resign.Enabled = _game.IsPersonToMove && !_game.gameEnd;
    }

    private void OnChanged() => _stale = true;

    private UiPlate NewPlate(int side) => new(0, 0, side == 1) { Side = new TextSource(() => _game.SideName(side)) };

    /// <summary>
    /// The lefts are 8, 186.7, 365.4 and 544.1, so the fourth tool ends at 712.1.
    /// </summary>
    private UiButton Tool(int place, string text, Icon icon) =>
        Add(new UiButton(8 + place * 178.7f, 1146, 168, 96, Localization.Label(text), ButtonKind.Normal, icon, 25));

    private void AddBadge(UiButton button, Func<string> text) => Add(new UiBadge(button.X + button.Width - 10, button.Y + 6, new TextSource(text)));

    /// <summary>The hint button swells twice.</summary>
    private void Beckon() => Tween.Run(this, 1.2, Ease.Linear, t => Hint.ScaleX = Hint.ScaleY = 1 + .05f * MathF.Abs(MathF.Sin(2 * MathF.PI * t)));

    /// <summary>
    /// Each size goes back to 25 first, so that the sharing after a change of language doesn't
    /// start from the size found for the last one.
    /// </summary>
    private void ShareToolSize()
    {
        UiButton[] tools = [Matta, Hint, Resign, Settings];
        foreach (var tool in tools) tool.Size = 25;
        UiButton.ShareSize(tools);
    }

    /// <summary>A move changes much at once; what stands beside the board follows it once a frame.</summary>
    private sealed class Follower(PlayLayout table) : Component
    {
        protected override void LateStep()
        {
            if (!table._stale) return;
            // Cleared before Follow, so a change raised during it is kept for the next frame.
            table._stale = false;
            table.Follow();
        }
    }
}
