using System.Collections;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// Shows a part of something longer than its box; children go into <see cref="Content"/>. It moves by finger with a run-out, by wheel,
/// by keys, and brings into view what the keyboard reaches.
/// </summary>
public class ScrollView : Node
{
    private const float WheelStep = 90;
    private const float Friction = 4.2f;

    private readonly Queue<(double Time, float At)> _trail = new();
    private Routine? _motion;
    private Routine? _fading;
    private float _grip;
    private float _target;
    private bool _dragging;

    public ScrollView(float x, float y, float width, float height, bool horizontal = false)
    {
        Horizontal = horizontal;
        Content = Add(new Node());
        SetBox(x, y, width, height);
        Clip = Touchable = true;
        Attach(new Keeper());
    }

    public Node Content { get; }
    public bool Horizontal { get; }

    /// <summary>Distance between the places where it comes to rest, 0 for any.</summary>
    public float Snap { get; set; }

    /// <summary>Length of the content: as far as its children reach, or its own size when that is set larger.</summary>
    public virtual float ContentLength
    {
        get
        {
            float length = Horizontal ? Content.Width : Content.Height;
            foreach (var child in Content.Children)
                if (child.Active) length = Math.Max(length, Horizontal ? child.X + child.Width : child.Y + child.Height);
            return length + Margin;
        }
    }

    /// <summary>Free room after the last child.</summary>
    public float Margin { get; set; }

    /// <summary>How far the content can move.</summary>
    public float Range => Math.Max(0, ContentLength - Length);

    /// <summary>How far the content has moved, from 0 to <see cref="Range"/>.</summary>
    public float Offset
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, Range);
            if (Horizontal) Content.X = -value;
            else Content.Y = -value;
            if (field == value) return;
            field = value;
            // The thumb moves too.
            Invalidate();
            OnScrolled();
            ShowThumb();
        }
    }

    /// <summary>1 is the top (or the left end), 0 the bottom; 1 when everything is in view.</summary>
    public float Position
    {
        get => Range > 0 ? 1 - Offset / Range : 1;
        set => Offset = (1 - Math.Clamp(value, 0, 1)) * Range;
    }

    /// <summary>Number of the place it rests at when it snaps.</summary>
    public int SnapIndex
    {
        get => Snap > 0 ? (int)MathF.Round(Offset / Snap) : 0;
        set => Offset = value * Snap;
    }

    /// <summary>How clearly the thumb is to be seen; it fades soon after the last motion.</summary>
    public float ThumbAlpha { get; private set => Change(ref field, value); }

    /// <summary>Start and length of the thumb within a track of the given length.</summary>
    public (float Start, float Length) Thumb(float track)
    {
        float length = Math.Max(36, track * Length / Math.Max(1, ContentLength));
        return ((1 - Position) * (track - length), length);
    }

    private float Length => Horizontal ? Width : Height;

    /// <summary>Slides to a place.</summary>
    public void ScrollTo(float offset, double seconds = .2)
    {
        float from = Offset;
        _target = Math.Clamp(offset, 0, Range);
        _motion?.Stop();
        _motion = Tween.RunReal(this, seconds, Ease.Out, t => Offset = from + (_target - from) * t);
    }

    /// <summary>Moves as little as needed to have a node below the content in view.</summary>
    public void BringIntoView(Node node, float margin = 12, bool slide = true)
    {
        var from = Content.FromCanvas(node.ToCanvas(default));
        var to = Content.FromCanvas(node.ToCanvas(new SKPoint(node.Width, node.Height)));
        float start = (Horizontal ? from.X : from.Y) - margin, end = (Horizontal ? to.X : to.Y) + margin;
        float offset = Offset;
        if (end > offset + Length) offset = end - Length;
        if (start < offset) offset = start;
        Go(offset, slide);
    }

    /// <summary>Has a node below the content in the middle, as far as the ends allow.</summary>
    public void Centre(Node node, bool slide = true) => Go(OffsetToCentre(node), slide);

    /// <summary>The offset that would have a node below the content in the middle; it may lie beyond the ends.</summary>
    public float OffsetToCentre(Node node)
    {
        var middle = Content.FromCanvas(node.ToCanvas(new SKPoint(node.Width / 2, node.Height / 2)));
        return (Horizontal ? middle.X : middle.Y) - Length / 2;
    }

    protected virtual void OnScrolled()
    {
    }

    protected override void OnResized()
    {
        if (Horizontal) Content.Height = Height;
        else Content.Width = Width;
    }

    protected internal override void OnFocusBelow(Node focused) => BringIntoView(focused);

    protected internal override bool TakesDrag(PointerEvent e)
    {
        bool along = Horizontal ? Math.Abs(e.Moved.X) > Math.Abs(e.Moved.Y) : Math.Abs(e.Moved.Y) > Math.Abs(e.Moved.X);
        if (!along || Range <= 0) return false;
        _dragging = true;
        _grip = Along(e) + Offset;
        _trail.Clear();
        return true;
    }

    // A touch stops the run-out.
    protected internal override void OnPointerDown(PointerEvent e) => _motion?.Stop();

    protected internal override void OnPointerMove(PointerEvent e)
    {
        if (!_dragging) return;
        Offset = _grip - Along(e);
        _trail.Enqueue((App.Current.Clock.RealTime, Along(e)));
        while (_trail.Peek().Time < App.Current.Clock.RealTime - .1) _trail.Dequeue();
    }

    protected internal override void OnPointerUp(PointerEvent e)
    {
        if (!_dragging) return;
        _dragging = false;
        float speed = 0;
        if (_trail.TryPeek(out var first) && App.Current.Clock.RealTime - first.Time is > .01 and < .12 and var time)
            speed = (first.At - Along(e)) / (float)time;
        _motion?.Stop();
        _motion = Run(RunOut(speed));
    }

    protected internal override void OnPointerCancel()
    {
        if (!_dragging) return;
        _dragging = false;
        ScrollTo(Snapped(Offset));
    }

    protected internal override bool OnWheel(PointerEvent e)
    {
        if (Range <= 0) return false;
        float from = _motion is { IsDone: false } ? _target : Offset;
        float to = Math.Clamp(from - e.Wheel * (Snap > 0 ? Snap : WheelStep), 0, Range);
        ScrollTo(Snapped(to), .14);
        return true;
    }

    protected internal override bool OnKey(KeyEvent e)
    {
        if (Range <= 0) return false;
        switch (e.Key)
        {
            case Key.PageUp: ScrollTo(Snapped(Offset - Length * .9f)); return true;
            case Key.PageDown: ScrollTo(Snapped(Offset + Length * .9f)); return true;
            case Key.Home: ScrollTo(0); return true;
            case Key.End: ScrollTo(Range); return true;
            default: return false;
        }
    }

    private float Along(PointerEvent e) => Horizontal ? FromCanvas(e.Position).X : FromCanvas(e.Position).Y;

    private float Snapped(float offset) => Snap > 0 ? MathF.Round(offset / Snap) * Snap : offset;

    private void Go(float offset, bool slide)
    {
        offset = Math.Clamp(Snapped(offset), 0, Range);
        if (offset == Offset) return;
        if (slide) ScrollTo(offset);
        else Offset = offset;
    }

    private IEnumerator RunOut(float speed)
    {
        if (Snap > 0)
        {
            ScrollTo(Snapped(Offset + speed / Friction), .25);
            yield break;
        }
        while (Math.Abs(speed) > 12)
        {
            float before = Offset, time = (float)App.Current.Clock.RealDelta;
            Offset = before + speed * time;
            if (time > 0 && Offset == before) yield break;
            speed *= MathF.Exp(-Friction * time);
            _target = Offset;
            yield return null;
        }
    }

    private void ShowThumb()
    {
        ThumbAlpha = 1;
        _fading?.Stop();
        _fading = Run(Fade());

        IEnumerator Fade()
        {
            yield return Wait.RealSeconds(.8);
            yield return Tween.RunReal(this, .2, Ease.Linear, t => ThumbAlpha = 1 - t);
        }
    }

    /// <summary>Comes back when the content has become shorter than the way it was scrolled.</summary>
    private sealed class Keeper : Component
    {
        protected override void LateStep()
        {
            var view = (ScrollView)Node;
            if (view.Offset > 0 && view.Offset > view.Range) view.Offset = view.Range;
        }
    }
}
