using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// Covers the whole canvas: nothing under it can be touched or reached by keys while it is active. What is asked of the person are its children.
/// </summary>
public class ModalLayer : Node
{
    public ModalLayer() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Touchable = Modal = true;
        Attach(new FocusKeeper());
    }

    /// <summary>Touched beside everything that lies on it.</summary>
    public Action? Outside { get; set; }

    /// <summary>The back key while the layer is the topmost. Without a listener the key goes on.</summary>
    public Action? Back { get; set; }

    public SKColor Scrim { get; set => Change(ref field, value); }

    protected override void Draw(SKCanvas canvas)
    {
        if (Scrim.Alpha > 0) canvas.DrawColor(Scrim, SKBlendMode.SrcOver);
    }

    protected internal override void OnPointerUp(PointerEvent e) => Raise(Outside);

    protected internal override bool OnWheel(PointerEvent e) => true;

    protected internal override bool OnKey(KeyEvent e)
    {
        if (e.Key != Key.Escape || Back is null) return false;
        if (!e.Repeated) Raise(Back);
        return true;
    }
}
