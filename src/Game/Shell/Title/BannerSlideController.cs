using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>The banners of the running events in one slot, one at a time: they slide on by themselves, under a finger or by the arrow keys.</summary>
/// <remarks>
/// A banner is available while it is active, and only its owner switches that. What is shown and hidden here are the slides that carry the
/// banners, so none is lost for being out of sight when an event ends.
/// </remarks>
public sealed class BannerSlideController : Node
{
    public const float BannerWidth = 440, BannerHeight = 128;

    /// <summary>Room around a banner for its shadow and its focus ring; two of them make the gap.</summary>
    public const float Rim = 8;

    private const double displayDuration = 4, slideDuration = .4;
    private const float Distance = BannerWidth + 2 * Rim, switchThresholdRatio = .3f;

    private List<Node> activeBanners = [];
    private Routine? _motion;
    private State _state;
    private int currentIndex;
    private float _offset;

    public BannerSlideController() : base(0, 0, Distance, BannerHeight + 2 * Rim) => Clip = true;

    private enum State { Resting, Sliding, Dragged }

    /// <summary>The banner in the slot, or the one that is just leaving it.</summary>
    public Node? Shown => activeBanners.ElementAtOrDefault(currentIndex)?.Children[0];

    protected override bool SelfContained => true;

    private IEnumerable<Node> Available => Children.Where(static slide => slide.Children is [{ Active: true }]);

    private bool HasKeyboard => App.Current.Input.Focus is Widget { FocusSeen: true } focus && Tree().Contains(focus);

    /// <summary>Banners slide in the order in which they were taken.</summary>
    public T Take<T>(T banner) where T : Node
    {
        Add(new Node(0, 0, Width, Height) { Active = false, KeepPicture = true }).Add(banner).SetBox(Rim, Rim, BannerWidth, BannerHeight);
        return banner;
    }

    /// <summary>Starts over when a banner has come or gone.</summary>
    public void Follow()
    {
        if (!Available.SequenceEqual(activeBanners)) RefreshActiveBanners();
    }

    public void RefreshActiveBanners()
    {
        activeBanners = [.. Available];
        Active = activeBanners.Count > 0;
        Rest(0);
    }

    public void StopSlideLoop() => _motion?.Stop();

    protected override bool TakesDrag(PointerEvent e)
    {
        if (_state == State.Sliding || activeBanners.Count < 2) return false;
        StopSlideLoop();
        _state = State.Dragged;
        return true;
    }

    protected override void OnPointerMove(PointerEvent e)
    {
        if (_state == State.Dragged) Place(Math.Clamp(e.Moved.X, -Distance, Distance));
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        if (_state == State.Dragged) Slide(Math.Abs(e.Moved.X) >= Distance * switchThresholdRatio ? -Math.Sign(e.Moved.X) : 0);
    }

    protected override void OnPointerCancel()
    {
        if (_state == State.Dragged) Slide(0);
    }

    protected override bool OnKey(KeyEvent e)
    {
        if (e.Key is not (Key.Left or Key.Right) || activeBanners.Count < 2) return false;
        if (_state == State.Resting) Slide(e.Key == Key.Right ? 1 : -1);
        return true;
    }

    private void Rest(int index)
    {
        bool keyboard = HasKeyboard;
        StopSlideLoop();
        (_state, currentIndex) = (State.Resting, index);
        Place(0);
        if (keyboard) App.Current.Input.SetFocus(Shown, visible: true);
        if (activeBanners.Count > 1) _motion = Run(SlideLoop());
    }

    private IEnumerator SlideLoop()
    {
        // The banner that the keyboard has reached stays, or Enter would open another.
        do yield return Wait.Seconds(displayDuration);
        while (HasKeyboard);
        Slide(1);
    }

    /// <param name="direction">1 to the next banner, -1 to the one before, 0 back to the one that was dragged.</param>
    private void Slide(int direction)
    {
        StopSlideLoop();
        _state = State.Sliding;
        float from = _offset, to = -direction * Distance;
        _motion = Tween.Run(this, slideDuration, Ease.Linear, t => Place(from + (to - from) * t), () => Rest(Beside(direction)));
    }

    private int Beside(int direction) => (currentIndex + direction + activeBanners.Count) % activeBanners.Count;

    private void Place(float offset)
    {
        _offset = offset;
        var shown = activeBanners.ElementAtOrDefault(currentIndex);
        var neighbour = offset == 0 ? null : activeBanners[Beside(-Math.Sign(offset))];
        foreach (var slide in Children) slide.Active = slide == shown || slide == neighbour;
        shown?.X = MathF.Round(offset);
        neighbour?.X = MathF.Round(offset) - Math.Sign(offset) * Distance;
    }
}
