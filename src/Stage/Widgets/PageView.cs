namespace Shogi.Stage;

/// <summary>Pages side by side of which one is in view. A flick or the arrow keys turn them, and after the last comes the first.</summary>
public class PageView : Node
{
    private Routine? _turning;
    private float _goal;
    private float _grip;

    public PageView(float x, float y, float width, float height) : base(x, y, width, height) => Clip = Touchable = Focusable = true;

    /// <summary>Another page has come into view, whoever turned it.</summary>
    public Action? Turned { get; set; }

    public IReadOnlyList<Node> Pages { get; private set; } = [];
    public int Page { get; private set; }

    /// <summary>A finger holds the pages or they are on their way.</summary>
    public bool Moving => Dragging || _turning is { IsDone: false };

    /// <summary>Distance between neighbouring pages, 0 for the view's width.</summary>
    public float Spacing { get; set; }

    /// <summary>A drag longer than this turns the page.</summary>
    public float FlickDistance { get; set; } = 100;

    public double TurnTime { get; set; } = .3;

    /// <summary>The place in view, counted in pages; it moves on beyond the last page while pages turn around.</summary>
    public float Position
    {
        get;
        private set
        {
            field = value;
            Arrange();
        }
    }

    protected bool Dragging { get; private set; }

    /// <summary>Takes other pages; the old ones are destroyed, or hidden to be shown again another time.</summary>
    public void Show(IReadOnlyList<Node> pages, bool keepOld = false)
    {
        _turning?.Stop();
        foreach (var page in Pages.Except(pages))
        {
            if (keepOld) page.Active = false;
            else page.Destroy();
        }
        foreach (var page in pages) Add(page);
        (Dragging, Pages, Page, _goal, Position) = (false, pages, 0, 0, 0);
    }

    public void Next() => Turn(1);

    public void Previous() => Turn(-1);

    public void JumpTo(int page, bool slide = true)
    {
        if (page < 0 || page >= Pages.Count || page == Page) return;
        _goal += page - Page;
        Page = page;
        Slide(slide ? TurnTime : 0);
        Raise(Turned);
    }

    protected internal override bool TakesDrag(PointerEvent e)
    {
        if (Pages.Count < 2 || Math.Abs(e.Moved.X) <= Math.Abs(e.Moved.Y)) return false;
        _turning?.Stop();
        Dragging = true;
        _grip = Position * Distance + FromCanvas(e.Position).X;
        return true;
    }

    protected internal override void OnPointerMove(PointerEvent e)
    {
        if (Dragging) Position = (_grip - FromCanvas(e.Position).X) / Distance;
    }

    protected internal override void OnPointerUp(PointerEvent e)
    {
        if (!Dragging) return;
        Dragging = false;
        if (Math.Abs(e.Moved.X) > FlickDistance) Turn(e.Moved.X < 0 ? 1 : -1);
        else Slide(TurnTime);
    }

    protected internal override void OnPointerCancel()
    {
        if (!Dragging) return;
        Dragging = false;
        Slide(TurnTime);
    }

    protected internal override bool OnKey(KeyEvent e)
    {
        // Widgets on the page have the arrows for themselves.
        if (e.Key is not (Key.Left or Key.Right) || Pages.Count < 2 || App.Current.Input.Focus != this) return false;
        Turn(e.Key == Key.Right ? 1 : -1);
        return true;
    }

    private float Distance => Spacing > 0 ? Spacing : Width;

    private void Turn(int by)
    {
        if (Pages.Count < 2) return;
        _goal += by;
        Page = (Page + by + Pages.Count) % Pages.Count;
        Slide(TurnTime);
        Raise(Turned);
    }

    private void Slide(double seconds)
    {
        float from = Position, to = _goal;
        _turning?.Stop();
        // At rest the places are counted from the first page again.
        _turning = Tween.RunReal(this, seconds, Ease.Out, t => Position = from + (to - from) * t, () => Position = _goal = Page);
    }

    /// <summary>Every page stands on the side from which it is nearer.</summary>
    private void Arrange()
    {
        int count = Pages.Count;
        for (int i = 0; i < count; i++)
        {
            float away = i - Position;
            away -= MathF.Round(away / count) * count;
            Pages[i].X = (Width - Pages[i].Width) / 2 + away * Distance;
            Pages[i].Active = Math.Abs(away) * Distance < Width + Pages[i].Width / 2;
        }
    }
}
