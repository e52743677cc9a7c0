/*
 * Turns presses, drags and keys into a value between two ends. Pointer events reach Move through
 * Follow, keys through OnKey; Move rounds, clamps and raises Changed only if the value differs.
 * Assigning Value goes round Move and so stays silent.
 */
namespace Shogi.Stage;

/// <summary>A value between two ends, dragged or moved with the arrow keys. Setting it from code doesn't raise <see cref="Changed"/>.</summary>
public class Slider : Widget
{
    private bool _dragging;

    public Slider()
    {
    }

    public Slider(float x, float y, float width, float height) => SetBox(x, y, width, height);

    /// <summary>A person has moved it to another value.</summary>
    public Action? Changed { get; set; }

    public float Minimum { get; set => Change(ref field, value); }
    public float Maximum { get; set => Change(ref field, value); } = 1;

    /// <summary>Distance between the values it stops at, 0 for any.</summary>
    public float Interval { get; set; }

    /// <summary>
    /// The field keeps what was set and the limits apply on reading: 5 reads as 1 while Maximum is
    /// 1, and as 5 once Maximum is 10. The inner Max keeps Clamp from throwing when Maximum lies
    /// below Minimum.
    /// </summary>
    public float Value { get => Math.Clamp(field, Minimum, Math.Max(Minimum, Maximum)); set => Change(ref field, value); }

    /// <summary>The value as a share of the way.</summary>
    public float Share => Maximum > Minimum ? (Value - Minimum) / (Maximum - Minimum) : 0;

    protected internal override bool TakesDrag(PointerEvent e) => _dragging;

    protected internal override void OnPointerDown(PointerEvent e)
    {
        if (!Enabled || e.Button != PointerButton.Left) return;
        _dragging = Pressed = true;
        Follow(e);
    }

    protected internal override void OnPointerMove(PointerEvent e)
    {
        if (_dragging) Follow(e);
    }

    protected internal override void OnPointerUp(PointerEvent e) => OnPointerCancel();

    protected internal override void OnPointerCancel()
    {
        if (!_dragging) return;
        _dragging = Pressed = false;
    }

    protected internal override bool OnKey(KeyEvent e)
    {
        // Without an interval a key goes a twentieth of the way, .05 from 0 to 1.
        float step = Interval > 0 ? Interval : (Maximum - Minimum) / 20;
        switch (e.Key)
        {
            case Key.Left: Move(Value - step); return true;
            case Key.Right: Move(Value + step); return true;
            case Key.Home: Move(Minimum); return true;
            case Key.End: Move(Maximum); return true;
            default: return false;
        }
    }

    private void Follow(PointerEvent e)
    {
        if (Width > 0) Move(Minimum + (Maximum - Minimum) * FromCanvas(e.Position).X / Width);
    }

    private void Move(float value)
    {
        if (!Enabled) return;
        // Steps count from Minimum, not from zero. Rounding can overshoot, hence the clamp after
        // it: with 0 to 8 and an interval of 3, 8 becomes 9 and then 8 again.
        if (Interval > 0) value = Minimum + MathF.Round((value - Minimum) / Interval) * Interval;
        value = Math.Clamp(value, Minimum, Math.Max(Minimum, Maximum));
        if (value == Value) return;
        Value = value;
        Raise(Changed);
    }
}
