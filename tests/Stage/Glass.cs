using SkiaSharp;

namespace Shogi.Stage.Tests;

/// <summary>Stands in for a window: it is painted over frame by frame, and compared each time with a picture drawn from nothing.</summary>
public sealed class Glass(Headless game, SKSizeI size) : IDisposable
{
    /// <summary>A smooth edge comes out a shade different when a clip cuts its shape.</summary>
    private const int Tolerance = 12;

    private readonly Painter _painter = new(game.App);
    private readonly SKBitmap _kept = new(size.Width, size.Height), _fresh = new(size.Width, size.Height);

    /// <summary>Lets time pass and fails on a stale pixel. Tells the share of the window that was painted in the average frame.</summary>
    public double Watch(double seconds)
    {
        const int stride = 2;
        using SKCanvas kept = new(_kept), fresh = new(_fresh);
        int frames = (int)(seconds * 60 / stride);
        double painted = 0;
        for (int frame = 0; frame < frames; frame++)
        {
            for (int i = 0; i < stride; i++) game.Step();
            if (!_painter.Due) continue;
            double share = _painter.Paint(kept, size).Sum(static place => (double)place.Width * place.Height) / size.Width / size.Height;
            painted += share;
            if (share >= 1) continue;
            game.App.Draw(fresh, size.Width, size.Height);
            Compare();
        }
        return painted / frames;
    }

    public void Dispose()
    {
        _painter.Dispose();
        _kept.Dispose();
        _fresh.Dispose();
    }

    private void Compare()
    {
        ReadOnlySpan<byte> kept = _kept.GetPixelSpan(), fresh = _fresh.GetPixelSpan();
        for (int at = 0; (at += kept[at..].CommonPrefixLength(fresh[at..])) < kept.Length; at++)
        {
            if (Math.Abs(kept[at] - fresh[at]) > Tolerance)
                Assert.Fail($"Stale at {at / 4 % size.Width}, {at / 4 / size.Width} after {game.App.Clock.RealTime:F2} s: {kept[at]} for {fresh[at]}");
        }
    }
}
