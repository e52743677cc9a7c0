namespace Shogi.Stage;

/// <summary>Something a person can use. It knows its state; what it looks like is for subclasses to draw.</summary>
public abstract class Widget : Node
{
    private bool _reachable = true;

    protected Widget()
    {
        Touchable = true;
        Focusable = true;
    }

    /// <summary>A widget that is switched off still covers what lies under it.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) Focusable = _reachable;
            else
            {
                (_reachable, Focusable) = (Focusable, false);
                OnPointerCancel();
            }
            Invalidate();
        }
    } = true;

    public bool Hovered { get; private set => Change(ref field, value); }

    public bool Pressed
    {
        get;
        protected set
        {
            if (field == value) return;
            field = value;
            Invalidate();
            OnPressed(value);
        }
    }

    /// <summary>The keyboard has brought the focus here: a ring is drawn.</summary>
    public bool FocusSeen { get; protected set => Change(ref field, value); }

    protected internal override void OnHover(bool inside) => Hovered = inside;

    protected internal override void OnFocus(bool focused) => FocusSeen = focused && App.Current.Input.FocusVisible;

    /// <summary>The pointer has gone down on the widget or no longer holds it.</summary>
    protected virtual void OnPressed(bool pressed)
    {
    }
}
