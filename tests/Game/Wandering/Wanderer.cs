/*
 * Plays the game as a restless user. Each Step gathers the visible nodes, lets the inspector judge
 * them, chooses one deed, notes it, carries it out and lets some time pass. If the game has quit,
 * is judged unusable or throws, it is started again. The chart counts what was met and steers the
 * choice towards the rare, while _homeward counts the steps of a wish to reach the title. The dice
 * are shared with the world, so one more or one less draw changes everything that follows.
 */
using Shogi.Game.Board;
using Shogi.Game.Online;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Wandering;

/// <summary>Somebody who touches everything, most of all what they have seldom touched, and now and then wants to go home.</summary>
internal sealed class Wanderer(Random dice, World world, Inspector inspector)
{
    /// <summary>In steps: enough to sit out the minutes for which a lost line to the hub is tried again.</summary>
    private const int LongestWayHome = 500;

    /// <summary>
    /// The first word fills three of eleven places and so comes up more often; the others try
    /// scripts, blanks, markup, control characters and length.
    /// </summary>
    private static readonly string[] Words =
        ["sakura123", "sakura123", "sakura123", "あおい", "1234", "あa漢😀", " ", "<b>{0}</b>,_@'\"\\%", "a\tb\nc", "a@b.example", new('長', 400)];

    /// <summary>
    /// Outlives a restart of the game, so what was tried before still counts as tried.
    /// </summary>
    private readonly Chart _chart = new();
    /// <summary>
    /// Zero means no wish to go home; otherwise the number of steps since the wish arose, the first
    /// included.
    /// </summary>
    private int _homeward;

    public int Steps { get; private set; }
    public int WaysHome { get; private set; }

    /// <summary>
    /// Looked up on every use, since a restart replaces the game.
    /// </summary>
    private App App => world.Game.App;
    private InputRouter Input => App.Input;
    /// <summary>
    /// Draws anew at every read, so two reads give two points.
    /// </summary>
    private SKPoint Anywhere => new(dice.Next(App.CanvasWidth), dice.Next(App.CanvasHeight));

    public void Step()
    {
        Steps++;
        try
        {
            if (!Act()) StartAnew();
        }
        catch (Exception exception)
        {
            inspector.Complain($"{exception.GetType().Name} {exception.Message}", exception.StackTrace ?? "");
            StartAnew();
        }
    }

    /// <summary>
    /// Leaves out a hidden node with all below it. Parents come before their children and siblings
    /// keep their order, which lets the callers take the last match as the innermost or latest one.
    /// </summary>
    private static void Collect(Node node, List<Node> shown)
    {
        if (!node.Active || node.Alpha <= 0) return;
        shown.Add(node);
        foreach (var child in node.Children) Collect(child, shown);
    }

    private static SKPoint Middle(SKRect box) => new(box.MidX, box.MidY);

    private void StartAnew()
    {
        _homeward = 0;
        inspector.Note("the game is started again");
        world.Start();
    }

    private bool Act()
    {
        if (world.Game.HasQuit) return false;
        List<Node> shown = [];
        Collect(App.Persistent.Parent!, shown);
        // These tools of a developer do on purpose what must never happen.
        if (shown.Exists(static node => node.GetType().Name == "DeveloperDialog"))
            foreach (var tool in Sight.All(App).Where(static seen => seen.Text is "Crash" or "Show the loading sign")) ((Widget)tool.Node).Enabled = false;
        // The hit test at its middle must return the widget itself, so one that is covered there
        // doesn't count as something to press.
        List<Widget> widgets = [.. shown.OfType<Widget>().Where(widget => widget.Enabled && Input.At(Middle(widget.CanvasBox)) == widget)];
        if (!inspector.Look(shown, canAct: widgets.Count > 0)) return false;
        var sheet = shown.FindLast(static node => node.Modal);
        // With no modal node open nothing follows the slash; the check for having come home relies
        // on that form.
        string place = $"{App.Scenes.Active}/{sheet?.GetType().Name}";
        // Everything is drawn now and then, and the first times in every place. A fade is no place.
        if ((widgets.Count > 0 && _chart.Arrive(place, isScene: sheet is null) <= 3) || Steps % 16 == 0) Sight.All(App);
        if (Steps % 500 == 0) App.Capture(90).Dispose();

        // One step in 400 starts the wish, and it grows by one per step until the bare title is
        // reached. It starts at 1, so the complaint comes when 501 is reached. During maintenance
        // the count stands still.
        if (_homeward > 0 && place == $"{Scene.Title}/") (_homeward, WaysHome) = (0, WaysHome + 1);
        // A closed server keeps everybody where it has met them.
        else if (world.Sky != World.Weather.Maintenance && (_homeward > 0 || dice.Next(400) == 0) && ++_homeward > LongestWayHome)
        {
            inspector.Complain($"There is no way back from {place}", string.Join(" | ", world.Game.Texts()));
            return false;
        }
        var (what, deed) = Choose(place, shown, widgets);
        // Noted before it is done, so that a deed that throws is the last step in the report.
        inspector.Note($"{Steps} {place}: {what}");
        deed();
        // Mostly as long as a dialog takes to come, but also far too soon.
        world.Pass(dice.Next(10) switch { < 2 => .05, < 8 => .3, 8 => .6, _ => 1.5 });
        return true;
    }

    /// <summary>
    /// The checks run from the most pressing to the most general, and the first that applies wins.
    /// The deed comes back undone, with its description, so that it can be noted first.
    /// </summary>
    private (string, Action) Choose(string place, List<Node> shown, List<Widget> widgets)
    {
        var (point, other) = (Anywhere, Anywhere);
        if (widgets.Count == 0 && dice.Next(3) > 0) return ("waits", () => world.Pass(1));
        if (_homeward > 0 && dice.Next(3) == 0) return ("Escape, to go home", () => Input.PressBack());
        if (_homeward == 0 && OnlineManager.Match is { State: not (MatchState.Playing or MatchState.Ended) } && dice.Next(8) > 0) return ("waits for the other", () => world.Pass(.5));
        // Only a board that isn't covered and a running game that is no replay count. Seven times
        // in ten, or eight with an online match, the wanderer attends to the game; otherwise it
        // goes on to touch other things.
        if (_homeward == 0 && shown.OfType<BoardView>().LastOrDefault(board => Input.At(Middle(board.CanvasBox)) == board) is { } board
            && GameMoveController.Instance is { gameEnd: false, Record: null } game && dice.Next(10) < (OnlineManager.Match is null ? 7 : 8))
            return game is { IsPersonToMove: true, komaMoving: false, lastTeNum: > 0 } ? Move(board, game) : ("waits for the turn", () => world.Pass(.7));
        if (Input.Focus is TextField && dice.Next(3) > 0 && dice.GetItems(Words, 1) is [var word]) return ($"types {word[..Math.Min(20, word.Length)]}", () => Type(word));
        // Without widgets the first case fails and its rolls fall to the next, so a click at a
        // random point then has 75 chances in 100 instead of 7.
        switch (dice.Next(100))
        {
            case < 68 when widgets.Count > 0:
                var (widget, name) = Pick(place, widgets);
                _chart.Take(name);
                var box = widget.CanvasBox;
                // Other widgets are hit anywhere along their width, since the place of the click
                // may matter there.
                var at = widget is Button ? Middle(box) : new SKPoint(box.Left + box.Width * dice.NextSingle(), box.MidY);
                return dice.Next(6) == 0 ? ($"double click on {name}", () => DoubleClick(at)) : ($"click on {name}", () => Click(at));
            case < 75: return ($"click at {point}", () => Click(point, dice.Next(6) == 0 ? PointerButton.Right : PointerButton.Left));
            case < 79: return ($"drag from {point} to {other}", () => Drag(point, other));
            case < 86: return ($"wheel at {point}", () => Input.Wheel(point, dice.Next(-12, 7)));
            case < 91: return ("Escape", () => Input.PressBack());
            case < 97:
                // Tab and Enter are in the list three times each, and the same key may be drawn
                // more than once.
                var keys = dice.GetItems([.. Enum.GetValues<Key>(), Key.Tab, Key.Tab, Key.Enter, Key.Enter], 3);
                return (string.Join(' ', keys), () => Array.ForEach(keys, Press));
            case 97: return ($"holds {point}", () => Drag(point, point, 1));
            default: return ("looks on", () => world.Pass(dice.Next(12)));
        }
    }

    /// <summary>What leads towards a place seldom seen, or else what was seldom pressed. On the way home anything is as good as another.</summary>
    private (Widget, string) Pick(string place, List<Widget> widgets)
    {
        // The tiles of one list are one thing to try.
        var alike = widgets.CountBy(static widget => widget.GetType()).ToDictionary();
        (Widget Widget, string Name)[] named = [.. widgets.Select(widget =>
            (widget, $"{place} {widget.GetType().Name} {(alike[widget.GetType()] > 6 && widget.GetType() != typeof(UiButton) ? "" : $"{widget.Name} {widget.X:0},{widget.Y:0}")}"))];
        foreach (var (_, name) in named) _chart.See(name);
        // MaxBy and DistinctBy keep the first of equals, so without the shuffle the same tile of a
        // list would be taken every time.
        dice.Shuffle(named);
        if (_homeward > 0) return named[0];
        if (dice.Next(3) > 0 && named.MaxBy(one => _chart.Lure(one.Name)) is var best && _chart.Lure(best.Name) > 1) return best;
        // A weighted draw: the smallest value wins, with a chance in proportion to 1 / (1 +
        // times)². Of two names with 0 and 2 times, the weights are 1 and 1/9, so the first wins
        // nine times in ten. Taking 1 - NextDouble keeps zero out of the logarithm.
        return named.DistinctBy(static one => one.Name).MinBy(one => -Math.Log(1 - dice.NextDouble()) * Math.Pow(1 + _chart.Times(one.Name), 2));
    }

    /// <summary>A mate when there is one, so that games are won and problems solved.</summary>
    private (string, Action) Move(BoardView board, GameMoveController game)
    {
        // Shuffles a copy, so the game's own list keeps its order; equal moves are then decided by
        // chance.
        var moves = game.lastTeBuf.ToArray();
        dice.Shuffle(moves);
        var move = moves.MinBy(Answers);
        var (from, to) = (Middle(board.PlaceOf(game.Origin(move))), Middle(board.PlaceOf(game.Panel(move._to))));
        return ($"plays {move}", dice.Next(3) == 0 ? () => Drag(from, to) : () => Array.ForEach([from, to], point => Click(point)));

        // Counts the replies left to the other side, on a clone so that the real position stays as
        // it is. None is a mate and sorts first. From 12 on all count the same: 0, 5 and 40
        // replies give 0, 5 and 12.
        int Answers(GameProgram.Te move)
        {
            var (after, side) = (game.gameProgram.kyokumen.Clone(), game.gameProgram.gameSengo);
            after.Move(side, ref move);
            return Math.Min(after.LegalMoves(1 - side).Length, 12);
        }
    }

    private void Click(SKPoint point, PointerButton button = PointerButton.Left)
    {
        Input.PointerMove(0, point);
        Input.PointerDown(0, point, button);
        world.Pass(.05);
        // The frame between press and release may have closed the game.
        if (!world.Game.HasQuit) Input.PointerUp(0, point);
    }

    private void DoubleClick(SKPoint point)
    {
        Click(point);
        // A gap of .05 to .45 seconds, so that quick and slow pairs both occur.
        world.Pass(.05 * dice.Next(1, 10));
        if (!world.Game.HasQuit) Click(point);
    }

    private void Drag(SKPoint from, SKPoint to, double held = .05)
    {
        Input.PointerMove(0, from);
        Input.PointerDown(0, from);
        world.Pass(held);
        // A stop halfway, with a frame of its own, lets the game see the pointer travel instead of
        // jump.
        Input.PointerMove(0, new SKPoint((from.X + to.X) / 2, (from.Y + to.Y) / 2));
        world.Pass(.05);
        Input.PointerMove(0, to);
        Input.PointerUp(0, to);
    }

    private void Press(Key key)
    {
        // An earlier key of the same three may have closed the game.
        if (!world.Game.HasQuit) Input.KeyDown(new KeyEvent(key, dice.Next(5) == 0, dice.Next(5) == 0));
        world.Pass(.05);
    }

    private void Type(string word)
    {
        if (dice.Next(4) > 0) Input.KeyDown(new KeyEvent(Key.A, false, true));
        Input.Text(word);
        // Half of the time the field is left as it is; otherwise Enter follows once in three and
        // Tab in the rest.
        if (dice.Next(2) == 0) Input.KeyDown(new KeyEvent(dice.Next(3) == 0 ? Key.Enter : Key.Tab));
    }
}
