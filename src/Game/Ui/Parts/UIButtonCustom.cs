using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>An area that acts on a press close to where the last one ended: on a second tap at the same place, however late.</summary>
public sealed class UIButtonCustom : Node
{
    private const float MaxDistance = 20;

    private SKPoint? _released;

    public UIButtonCustom(float x, float y, float width, float height) : base(x, y, width, height) => Touchable = true;

    public Action? Action { get; set; }

    protected override void OnPointerUp(PointerEvent e) => _released = e.Position;

    protected override void OnPointerDown(PointerEvent e)
    {
        if (_released is { } last && SKPoint.Distance(last, e.Position) < MaxDistance) Raise(Action);
        _released = null;
    }
}
