using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A flip-book that fills its node. It skips no drawing, however long a frame takes.</summary>
/// <param name="frameTime">Seconds that a drawing is shown; 0 for a single frame.</param>
public sealed class FrameEffect(IReadOnlyList<Action<SKCanvas, SKRect>> sprites, double frameTime) : Component
{
    private Picture _image = null!;
    private double _time;

    public int NowFrame { get; private set; }

    protected override void Awake() => _image = Node.Add(new Picture(0, 0, Node.Width, Node.Height) { Paint = sprites.FirstOrDefault() });

    protected override void Step()
    {
        if (sprites.Count == 0) return;
        if (frameTime > 0)
        {
            _time += App.Current.Clock.Delta;
            if (_time <= frameTime) return;
            _time -= frameTime;
        }
        NowFrame = (NowFrame + 1) % sprites.Count;
        _image.Paint = sprites[NowFrame];
    }
}
