using System.Collections;

namespace Shogi.Stage;

/// <summary>Clicked by pointer, Enter or Space. Held down it tells <see cref="Held"/> again and again.</summary>
public class Button : Widget
{
    /// <summary>A finger that slips so far off the button still clicks.</summary>
    public const float Slip = 16;

    private Routine? _holding;
    private bool _down;

    public Button()
    {
    }

    public Button(float x, float y, float width, float height) => SetBox(x, y, width, height);

    public Action? Clicked { get; set; }

    /// <summary>Held down for <see cref="HoldDelay"/>, then every <see cref="HoldInterval"/>. The click on release still comes.</summary>
    public Action? Held { get; set; }

    /// <summary>Every one of a row of quick clicks counts, as for a step or a switch. For other buttons a double click is one click.</summary>
    public virtual bool Repeats => Held is not null;

    public double HoldDelay { get; set; } = .6;
    public double HoldInterval { get; set; } = .1;

    /// <summary>A person has used a button, whichever it is: for the sound they share.</summary>
    public static event Action? Used;

    /// <summary>As if a person had clicked.</summary>
    public virtual void Click()
    {
        if (Enabled) Raise(Clicked);
    }

    protected internal override void OnPointerDown(PointerEvent e)
    {
        if (!Enabled || e.Button != PointerButton.Left) return;
        _down = Pressed = true;
        if (Held is not null) _holding = Run(Hold());
    }

    protected internal override void OnPointerMove(PointerEvent e) => Pressed = _down && Reaches(e);

    protected internal override void OnPointerUp(PointerEvent e)
    {
        bool clicked = _down && Reaches(e);
        OnPointerCancel();
        if (clicked) Use();
    }

    protected internal override void OnPointerCancel()
    {
        _down = Pressed = false;
        _holding?.Stop();
        _holding = null;
    }

    protected internal override bool OnKey(KeyEvent e)
    {
        if (e.Key is not (Key.Enter or Key.Space)) return false;
        if (!e.Repeated) Use();
        return true;
    }

    private void Use()
    {
        if (Enabled) Used?.Invoke();
        Click();
    }

    /// <summary>Whether the pointer, which went down on the button, still holds it.</summary>
    protected virtual bool Reaches(PointerEvent e)
    {
        var point = FromCanvas(e.Position);
        float slip = TouchMargin + Slip;
        return point.X >= -slip && point.Y >= -slip && point.X <= Width + slip && point.Y <= Height + slip;
    }

    private IEnumerator Hold()
    {
        yield return Wait.RealSeconds(HoldDelay);
        while (_down)
        {
            if (Pressed && Enabled) Raise(Held);
            yield return Wait.RealSeconds(HoldInterval);
        }
    }
}
