using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Brings pointer and keys to the nodes.</summary>
public sealed class InputRouter(Node root)
{
    /// <summary>A press that moves further than this is a drag.</summary>
    public const float DragDistance = 12;

    private const double DoubleClickTime = .4;

    private readonly Dictionary<int, Press> _presses = [];
    private Node? _hovered;
    private (Node? Target, SKPoint Position, double Time) _lastPress;
    private SKPoint _mouse = new(-1, -1);

    /// <summary>Escape and the back button of the mouse, when no widget used them.</summary>
    public event Action? Back;

    /// <summary>Called for every key first; true keeps it from the widgets. It ends with the scene that has set it.</summary>
    public Func<KeyEvent, bool>? Preview { get; set; }

    /// <summary>A pointer has gone down, on this node and at this point.</summary>
    internal event Action<Node?, SKPoint>? Pressed;

    public Node? Focus { get; private set; }

    /// <summary>The focus came from the keyboard and should be seen.</summary>
    public bool FocusVisible { get; private set; }

    internal List<Shortcuts> Shortcuts { get; } = [];

    /// <summary>What a press at this point would meet.</summary>
    public Node? At(SKPoint position) => root.Hit(position);

    /// <summary>
    /// The second half of a double click is meant for nothing: not for what the first has brought under the pointer or taken away from over it,
    /// and not for the same button once more. An ignored press doesn't prolong this, so whoever keeps clicking is heard.
    /// </summary>
    internal bool Ignores(Node? target, SKPoint position) =>
        _lastPress.Target is { } first && App.Current.Clock.RealTime - _lastPress.Time < DoubleClickTime
        && (position - _lastPress.Position).Length <= DragDistance && (target != first || first is Button { Repeats: false });

    public void PointerDown(int id, SKPoint position, PointerButton button = PointerButton.Left)
    {
        if (_presses.ContainsKey(id)) return;
        var target = At(position);
        if (button == PointerButton.Left)
        {
            if (Ignores(target, position)) return;
            _lastPress = (target, position, App.Current.Clock.RealTime);
        }
        Pressed?.Invoke(target, position);
        var focusable = target;
        while (focusable is { Focusable: false }) focusable = focusable.Parent;
        if (FocusVisible || focusable != Focus) SetFocus(focusable, visible: false);
        if (target is null) return;
        _presses[id] = new Press(target, position, button);
        target.OnPointerDown(new PointerEvent(id, position, button, position));
    }

    public void PointerMove(int id, SKPoint position)
    {
        if (id == 0)
        {
            _mouse = position;
            if (_presses.Count == 0) Hover(root.Hit(position));
        }
        if (!_presses.TryGetValue(id, out var press)) return;
        if (!press.Target.Alive)
        {
            _presses.Remove(id);
            return;
        }
        var e = new PointerEvent(id, position, press.Button, press.Start);
        if (!press.Dragging && e.Moved.Length > DragDistance)
        {
            press.Dragging = true;
            for (Node? node = press.Target; node is not null; node = node.Parent)
            {
                if (!node.TakesDrag(e)) continue;
                if (node != press.Target)
                {
                    press.Target.OnPointerCancel();
                    press.Target = node;
                    node.OnPointerDown(e);
                }
                break;
            }
        }
        press.Target.OnPointerMove(e);
    }

    public void PointerUp(int id, SKPoint position)
    {
        if (!_presses.Remove(id, out var press) || !press.Target.Alive) return;
        if (press.Target.ActiveInTree) press.Target.OnPointerUp(new PointerEvent(id, position, press.Button, press.Start));
        else press.Target.OnPointerCancel();
        if (id == 0) Hover(root.Hit(position));
    }

    /// <summary>The system has taken a touch away, for a gesture of its own.</summary>
    public void PointerCancel(int id)
    {
        if (_presses.Remove(id, out var press) && press.Target.Alive) press.Target.OnPointerCancel();
    }

    public void PointerLeft()
    {
        (_mouse, _lastPress) = (new(-1, -1), default);
        Hover(null);
    }

    public void Wheel(SKPoint position, float amount)
    {
        var e = new PointerEvent(0, position, PointerButton.None, position, amount);
        for (var node = root.Hit(position); node is not null; node = node.Parent)
            if (node.OnWheel(e)) return;
        ShortcutsInReach()?.OnWheel(amount);
    }

    public void KeyDown(KeyEvent e)
    {
        if (Preview?.Invoke(e) == true) return;
        for (var node = Listener(); node is not null; node = node.Modal ? null : node.Parent)
            if (node.OnKey(e)) return;
        if (ShortcutsInReach()?.OnKey(e) == true) return;
        switch (e.Key)
        {
            case Key.Tab: MoveFocus(e.Shift ? -1 : 1); break;
            case Key.Left: MoveFocus(-1, 0); break;
            case Key.Right: MoveFocus(1, 0); break;
            case Key.Up: MoveFocus(0, -1); break;
            case Key.Down: MoveFocus(0, 1); break;
            case Key.Escape when !e.Repeated: Back?.Invoke(); break;
            // Without a focus these go where the wheel would.
            case Key.PageUp or Key.PageDown or Key.Home or Key.End when Focus is null:
                for (var node = root.Hit(_mouse); node is not null; node = node.Parent)
                    if (node.OnKey(e)) return;
                break;
        }
    }

    public void Text(string text) => Listener()?.OnText(text);

    /// <param name="clause">So many characters from the cursor on are being converted.</param>
    public void Composing(string text, int cursor, int clause = 0) => Listener()?.OnComposing(text, cursor, clause);

    /// <summary>The back button of the mouse or a phone: a widget may use it first.</summary>
    public void PressBack() => KeyDown(new KeyEvent(Key.Escape));

    public void SetFocus(Node? node, bool visible = false)
    {
        if (Focus == node && FocusVisible == visible) return;
        var old = Focus;
        (Focus, FocusVisible) = (node, visible);
        if (old is { Alive: true } && old != node) old.OnFocus(false);
        // Whoever was told may have moved it on.
        if (Focus != node) return;
        node?.OnFocus(true);
        for (var above = node?.Parent; above is not null && visible; above = above.Parent) above.OnFocusBelow(node!);
        old?.Invalidate();
        node?.Invalidate();
    }

    /// <summary>To the next widget in reading order, around the ends.</summary>
    public void MoveFocus(int by)
    {
        var all = Reachable();
        if (all.Count == 0) return;
        int now = Focus is null ? -1 : all.IndexOf(Focus);
        int next = now < 0 ? (by > 0 ? 0 : all.Count - 1) : (now + by + all.Count) % all.Count;
        SetFocus(all[next], visible: true);
    }

    internal void Step()
    {
        if (Focus is { } focus && !IsWithin(root, focus)) SetFocus(null);
        // What lies under a resting mouse can change without it moving.
        if (_presses.Count == 0 && _mouse.X >= 0 && App.Current.Dirty) Hover(root.Hit(_mouse));
    }

    internal void Release()
    {
        // What outlives the scene must not stay pressed, lit or open for typing.
        Press[] presses = [.. _presses.Values];
        _presses.Clear();
        foreach (var press in presses)
            if (press.Target.Alive) press.Target.OnPointerCancel();
        Hover(null);
        SetFocus(null);
        Preview = null;
    }

    /// <summary>Who gets the keys: the focus, unless something covers it.</summary>
    private Node? Listener()
    {
        var top = TopModal();
        return Focus is { } focus && IsWithin(top ?? root, focus) ? focus : top;
    }

    private Shortcuts? ShortcutsInReach() => Shortcuts.FindLast(shortcuts => IsWithin(TopModal() ?? root, shortcuts.Node));

    /// <summary>Whether the keyboard can get from one node down to another.</summary>
    private static bool IsWithin(Node above, Node node)
    {
        for (Node? at = node; at is { Alive: true, Active: true, Inert: false }; at = at.Parent)
            if (at == above) return true;
        return false;
    }

    private void Hover(Node? node)
    {
        if (node == _hovered) return;
        var old = _hovered;
        _hovered = node;
        if (old is { Alive: true }) old.OnHover(false);
        node?.OnHover(true);
    }

    /// <summary>To the nearest widget in a direction; left and right only within the row.</summary>
    private void MoveFocus(int dx, int dy)
    {
        var all = Reachable();
        if (Focus is null || !all.Contains(Focus))
        {
            if (all.Count > 0) SetFocus(all[0], visible: true);
            return;
        }
        var from = Focus.CanvasBox;
        Node? best = null;
        float nearest = float.MaxValue;
        foreach (var node in all)
        {
            if (node == Focus) continue;
            var to = node.CanvasBox;
            float along = (to.MidX - from.MidX) * dx + (to.MidY - from.MidY) * dy;
            if (along < 4) continue;
            float aside = Math.Abs((to.MidX - from.MidX) * dy) + Math.Abs((to.MidY - from.MidY) * dx);
            // A wide neighbour is near however far its middle is.
            float apart = dx == 0 ? Math.Max(to.Left - from.Right, from.Left - to.Right) : Math.Max(to.Top - from.Bottom, from.Top - to.Bottom);
            if (dx != 0 && apart >= 0) continue;
            float distance = along + .3f * aside + 2.5f * Math.Max(apart, 0);
            if (distance >= nearest) continue;
            (best, nearest) = (node, distance);
        }
        if (best is not null) SetFocus(best, visible: true);
    }

    private List<Node> Reachable()
    {
        var shown = new List<Node>();
        Collect(TopModal() ?? root, shown);
        return [.. shown.Where(static node => node.Focusable)];
    }

    private Node? TopModal()
    {
        var shown = new List<Node>();
        Collect(root, shown);
        return shown.FindLast(static node => node.Modal);
    }

    private static void Collect(Node node, List<Node> shown)
    {
        if (!node.Active || node.Inert) return;
        shown.Add(node);
        foreach (var child in node.Children) Collect(child, shown);
    }

    private sealed class Press(Node target, SKPoint start, PointerButton button)
    {
        public Node Target { get; set; } = target;
        public SKPoint Start { get; } = start;
        public PointerButton Button { get; } = button;
        public bool Dragging { get; set; }
    }
}
