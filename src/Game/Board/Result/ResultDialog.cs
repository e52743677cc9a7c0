using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>
/// The result of a game: the big word, how it came about, and the ways on. It opens by itself. Its handle lowers it out of sight, so that the final
/// position can be seen. A screen adds its own parts to the sheet from <see cref="ContentTop"/> on.
/// </summary>
public abstract class ResultDialog : UiDialog
{
    protected const float Left = 32, Room = 576, Half = 280, Right = 328, ContentTop = 290;

    private readonly GameMoveController _game;
    private readonly Handle _handle;
    private readonly UiText _words;
    private readonly SaveRecordDialog _save;
    private readonly UiColumn _ways;
    private float _top;

    /// <param name="waysTop">Where the screen's own parts end and the ways on begin.</param>
    protected ResultDialog(GameMoveController game, float waysTop = ContentTop) : base(40, 100, 640, 1000, scrim: ResultScrim)
    {
        _game = game;
        Back = game.ResultDialogMove;
        Sheet.Add(new Head(game));
        _handle = Sheet.Add(new Handle(game));
        _words = Sheet.Add(new UiText(320, 243, new TextSource(() => game.endText), 24, Tone.Mid, TextAlign.Centre, max: Room)
        {
            Fit = TextFit.Wrap,
            LineHeight = 32,
        });
        _ways = Sheet.Add(new UiColumn(Left, waysTop, Room) { Gap = 12 });
        Restore = Add(new UiButton(8, 1146, 704, 96, Localization.Label("play.result"), ButtonKind.Primary, size: 30) { Clicked = game.ResultDialogMove, Active = false });
        _save = Add(new SaveRecordDialog(game));
        game.Settled += Follow;
    }

    /// <summary>Brings the lowered panel back. It lies over the tools, which are of no use any more.</summary>
    protected UiButton Restore { get; }

    public override void Open()
    {
        if (IsOpen) return;
        _words.Refresh();
        PlaceWays([.. Ways()]);
        base.Open();
        App.Current.Input.SetFocus(_ways.Children.OfType<UiButton>().FirstOrDefault(static button => button.Kind == ButtonKind.Primary), App.Current.Input.FocusVisible);
    }

    /// <summary>The ways on, asked for when the game has ended. What can't be done isn't among them.</summary>
    protected abstract IEnumerable<UiButton> Ways();

    /// <param name="kind">The primary way takes a row of its own, and Enter.</param>
    protected static UiButton Way(string text, Icon icon, Action go, ButtonKind kind = ButtonKind.Normal) =>
        new(0, 0, Half, 78, Localization.Label(text), kind, icon, kind == ButtonKind.Primary ? 32 : 25) { Clicked = go };

    /// <summary>Asks for a title and saves the game, once.</summary>
    protected UiButton SaveWay()
    {
        var way = Way("play.save", Icon.Save, _save.Open);
        return way.Follow(_game, () => way.Enabled = !_game.isKifuSave);
    }

    protected override void OnDestroyed()
    {
        _game.Settled -= Follow;
        base.OnDestroyed();
    }

    private void Follow()
    {
        if (!_game.resultShownFlg || _game.beforeResult) return;
        Open();
        float lowered = 1 - _game.resultDialogHeight / GameMoveController.gameResultUpLimit;
        Sheet.Y = _top + (App.CanvasHeight - _top) * lowered;
        BackFilter.Active = Modal = lowered < 1;
        BackFilter.Alpha = 1 - lowered;
        bool aside = lowered >= 1 && !_game.resultDialogUp;
        if (aside == Restore.Active) return;
        // What is below the edge of the window is out of the keyboard's reach too.
        var input = App.Current.Input;
        bool held = Tree().Contains(input.Focus);
        (Sheet.Active, Restore.Active) = (!aside, aside);
        if (held) input.SetFocus(aside ? Restore : _handle, input.FocusVisible);
    }

    /// <summary>Two in a row; a last one alone takes the whole row.</summary>
    private void PlaceWays(UiButton[] ways)
    {
        foreach (var main in ways.Where(static way => way.Kind == ButtonKind.Primary)) _ways.Put(main.SetBox(0, 0, Room, 92));
        UiButton[] others = [.. ways.Where(static way => way.Kind != ButtonKind.Primary)];
        if (others.Length % 2 == 1) others[^1].Width = Room;
        if (others.Length > 0) UiButton.ShareSize(others);
        foreach (var row in others.Chunk(2)) _ways.Put(new UiAcross(row));
        Sheet.Height = _ways.Y + _ways.Height + Left;
        Sheet.Y = _top = (App.CanvasHeight - Sheet.Height) / 2;
    }

    private sealed class Head(GameMoveController game) : Node(0, 12, 640, 205)
    {
        protected override float KeptMargin => 1;

        protected override IEnumerable<Spot> Spots => [new("Result", Box, $"{game.resultPicture}")];

        protected override void Draw(SKCanvas canvas) => ResultWord.DrawHead(canvas, Box, game);
    }

    /// <summary>Lowers the panel.</summary>
    private sealed class Handle : Button
    {
        public Handle(GameMoveController game) : base(160, 12, 320, 48)
        {
            Clicked = game.ResultDialogMove;
            TouchMargin = 10;
        }

        protected override void Draw(SKCanvas canvas)
        {
            if (Hovered || Pressed) canvas.FillRound(new SKRect(100, 2, Width - 100, 34), 16, Palette.Ai.Fade(Pressed ? .16 : .08));
            Icons.Draw(canvas, Icon.Down, Width / 2, 18, 28, Palette.Ai, 2.4f);
            if (FocusSeen) canvas.FocusRing(new SKRect(100, 6, Width - 100, 34), 14);
        }
    }
}
