namespace Shogi.Stage;

/// <summary>On or off. Setting <see cref="On"/> from code doesn't raise <see cref="Changed"/>.</summary>
public class Toggle : Button
{
    public Action? Changed { get; set; }

    public bool On { get; set => Change(ref field, value); }

    /// <summary>A click can't switch it off: one of a group must stay on.</summary>
    public bool StaysOn { get; set; }

    public override bool Repeats => true;

    protected internal override string Shows => On ? "on" : "off";

    public override void Click()
    {
        if (!Enabled) return;
        if (!On || !StaysOn)
        {
            On = !On;
            OnChanged();
            Raise(Changed);
        }
        base.Click();
    }

    /// <summary>A person has changed it.</summary>
    protected virtual void OnChanged()
    {
    }
}
