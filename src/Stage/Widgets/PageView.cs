namespace Shogi.Stage;

/// <summary>Pages side by side of which one is in view. A flick or the arrow keys turn them, and after the last comes the first.</summary>
public class PageView : Node
{
    private Routine? _turning;
    private float _grip;
    private bool _dragging;

    public PageView(float x, float y, float width, float height) : base(x, y, width, height) => Clip = Touchable = Focusable = true;

    /// <summary>Another page has come into view, whoever turned it.</summary>
    public Action? Turned { get; set; }

    public IReadOnlyList<Node> Pages { get; private set; } = [];
    public int Page { get; private set; }

    /// <summary>Distance between neighbouring pages, 0 for the view's width.</summary>
    public float Spacing { get; set; }

    /// <summary>A drag longer than this turns the page.</summary>
    public float FlickDistance { get; set; } = 60;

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

    /// <summary>Takes other pages; the old ones are destroyed.</summary>
    public void Show(params Node[] pages)
    {
        _turning?.Stop();
        foreach (var page in Pages.Except(pages)) page.Destroy();
        foreach (var page in pages) Add(page);
        (Pages, Page, Position) = (pages, 0, 0);
    }

    public void Next() => Turn(1);

    public void Previous() => Turn(-1);

    public void JumpTo(int page, bool slide = true)
    {
        if (page < 0 || page >= Pages.Count || page == Page) return;
        float from = Page;
        Page = page;
        Slide(from, page, slide ? TurnTime : 0);
        Raise(Turned);
    }

    protected internal override bool TakesDrag(PointerEvent e)
    {
        if (Pages.Count < 2 || Math.Abs(e.Moved.X) <= Math.Abs(e.Moved.Y)) return false;
        _turning?.Stop();
        _dragging = true;
        _grip = Position * Distance + FromCanvas(e.Position).X;
        return true;
    }

    protected internal override void OnPointerMove(PointerEvent e)
    {
        if (_dragging) Position = (_grip - FromCanvas(e.Position).X) / Distance;
    }

    protected internal override void OnPointerUp(PointerEvent e)
    {
        if (!_dragging) return;
        _dragging = false;
        if (Math.Abs(e.Moved.X) > FlickDistance) Turn(e.Moved.X < 0 ? 1 : -1);
        else Slide(Position, PageAhead, TurnTime);
    }

    protected internal override void OnPointerCancel() => _dragging = false;

    protected internal override bool OnKey(KeyEvent e)
    {
        if (e.Key is not (Key.Left or Key.Right) || Pages.Count < 2) return false;
        Turn(e.Key == Key.Right ? 1 : -1);
        return true;
    }

    /// <summary>The current page counted on from the position, also while pages are turning around the end.</summary>
    private float PageAhead => Page + MathF.Round((Position - Page) / Pages.Count) * Pages.Count;

    private float Distance => Spacing > 0 ? Spacing : Width;

    private void Turn(int by)
    {
        if (Pages.Count < 2) return;
        float from = Position, to = PageAhead + by;
        Page = (Page + by + Pages.Count) % Pages.Count;
        Slide(from, to, TurnTime);
        Raise(Turned);
    }

    private void Slide(float from, float to, double seconds)
    {
        _turning?.Stop();
        _turning = Tween.RunReal(this, seconds, Ease.Out, t => Position = from + (to - from) * t, () => Position = Page);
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
