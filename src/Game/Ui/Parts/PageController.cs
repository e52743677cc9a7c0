using Shogi.Game.Art;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// Pages that turn by flick, by the arrows and dots below them and, if asked to, by themselves. After the last comes the first.
/// </summary>
public class PageController : Node
{
    /// <summary>Room below the pages for arrows and dots.</summary>
    public const float FootHeight = 56;

    private const float ButtonSize = 56;

    /// <summary>The pages are seen so far beyond their box: their shadows, and their way out.</summary>
    private const float Bleed = 32;

    private readonly PageView _pages;
    private readonly UiPageDots _dots;
    private readonly UiButton _left, _right;

    /// <param name="height">Height of the pages; the foot comes on top.</param>
    public PageController(float x, float y, float width, float height) : base(x, y, width, height + FootHeight)
    {
        float foot = height + FootHeight / 2;
        _pages = Add(new PageView(-Bleed, -Bleed, width + 2 * Bleed, height + 2 * Bleed) { TouchMargin = -Bleed, Focusable = false, Turned = ShowPage });
        _dots = Add(new UiPageDots(width / 2, foot, 0) { Picked = JumpPage });
        _left = Add(new UiButton(0, foot - ButtonSize / 2, ButtonSize, ButtonSize, Icon.Back, ButtonKind.Quiet) { Clicked = LeftButton });
        _right = Add(new UiButton(0, foot - ButtonSize / 2, ButtonSize, ButtonSize, Icon.Right, ButtonKind.Quiet) { Clicked = RightButton });
        Attach(new AutoMover());
        SetPageObject([]);
    }

    public int nowPage => _pages.Page;

    /// <summary>Seconds between two pages that turn by themselves.</summary>
    public double autoMoveIntervalTime { get; set; } = 3;

    /// <summary>While it answers true no page turns by itself, as under an open dialog.</summary>
    public Func<bool>? autoScrollCancel { get; set; }

    private bool Auto { get; set; }

    /// <summary>Takes other pages and shows the first. The old ones are destroyed, or kept hidden for another time.</summary>
    public void SetPageObject(IReadOnlyList<Node> pages, bool noDestroy = false)
    {
        _pages.Show(pages, noDestroy);
        foreach (var page in pages) page.Y = Bleed;
        _dots.Count = pages.Count;
        float middle = Width / 2, away = (pages.Count - 1) * UiPageDots.Step / 2 + 24;
        (_left.X, _right.X) = (middle - away - ButtonSize, middle + away);
        _left.Active = _right.Active = pages.Count > 1;
        ShowPage();
    }

    public void JumpPage(int page) => _pages.JumpTo(page);

    public void LeftButton() => _pages.Previous();

    public void RightButton() => _pages.Next();

    public void SetAutoMode(bool on) => Auto = on;

    private void ShowPage() => _dots.Current = nowPage;

    private sealed class AutoMover : Component
    {
        private double _timer;

        protected override void Step()
        {
            var owner = (PageController)Node;
            _timer = owner.Auto && !owner._pages.Moving && owner.autoScrollCancel?.Invoke() != true ? _timer + App.Current.Clock.Delta : 0;
            if (_timer < owner.autoMoveIntervalTime) return;
            _timer = 0;
            owner._pages.Next();
        }
    }
}
