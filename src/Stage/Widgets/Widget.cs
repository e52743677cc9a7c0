namespace Shogi.Stage;

/// <summary>Something a person can use. It knows its state; what it looks like is for subclasses to draw.</summary>
public abstract class Widget : Node
{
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
            Focusable = value;
            if (!value) OnPointerCancel();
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

    /// <summary>Tells listeners; one that fails is logged and doesn't take the app down.</summary>
    protected void Raise(Action? listeners)
    {
        foreach (var listener in listeners?.GetInvocationList() ?? [])
        {
            try { ((Action)listener)(); }
            catch (Exception exception) { Log.Error($"{GetType().Name} {Name} failed", exception); }
        }
    }
}
