using Shogi.Game.Art;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>An opening that the search offers. A click writes it into the field, and it is ticked while it stands there.</summary>
internal sealed class SenkeiNameItem : UiRow
{
    private readonly string _name;
    private readonly UiTextField _field;

    public SenkeiNameItem(float width, float height, string name, UiTextField field) : base(0, 0, width, name, "", height)
    {
        (_name, _field, Chevron, FreeAtRight) = (name, field, false, 36);
        Clicked = () =>
        {
            field.Text = name;
            field.Changed?.Invoke();
        };
        Follow();
    }

    public void Follow() => Chosen = _field.Text == _name;

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        if (Chosen) Icons.Draw(canvas, Icon.Check, Width - 40, Height / 2, 26, Palette.Ai, 2.4f);
    }
}
