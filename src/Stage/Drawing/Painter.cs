using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Keeps a picture that outlives its frame up to date with the stage, at the least cost.</summary>
/// <remarks>
/// Whatever happens once, or is over in a moment, draws everything: a node may show the state of another without being told of it. What goes
/// on and on, such as a clock, is drawn alone, but only after two looks at all the rest have shown that nothing follows it silently. That is
/// looked at again every second, and when it comes to rest everything is drawn once more.
/// </remarks>
public sealed class Painter(App app) : IDisposable
{
    private const double SecondLook = .1, NextLook = 1;

    private HashSet<Node> _live = [];
    private Layers? _layers;
    private SKSizeI _size;
    private int? _fingerprint;
    private bool _alone;
    private bool _patched;
    private double _look;
    private double _painted;

    /// <summary>There is something to paint.</summary>
    public bool Due => app.Dirty || (_patched && app.Clock.RealTime - _painted > Changes.Rest);

    /// <summary>Paints over the last picture and tells the places that were painted.</summary>
    /// <param name="lost">The canvas doesn't hold the last picture.</param>
    public IReadOnlyList<SKRectI> Paint(SKCanvas canvas, SKSizeI size, bool lost = false)
    {
        double now = _painted = app.Clock.RealTime;
        var changes = app.Changes;
        if (!lost && size == _size && changes.Container() is { } container) return PaintBox(canvas, container);
        changes.Date(now);
        bool steady = !lost && size == _size && changes.Any && changes.AreWithin(_live);
        _size = size;
        if (steady && _alone && _layers is not null && now < _look)
        {
            changes.Clear();
            _patched = true;
            return _layers.Repaint(canvas);
        }

        Dispose();
        _patched = false;
        app.Draw(canvas, size.Width, size.Height);
        if (!steady || now >= _look) Plan(steady, now);
        return [SKRectI.Create(size)];
    }

    public void Dispose()
    {
        _layers?.Dispose();
        _layers = null;
    }

    private SKRectI[] PaintBox(SKCanvas canvas, Node node)
    {
        // What has been recorded as standing still is another picture now.
        Dispose();
        _fingerprint = null;
        var place = Layers.Place(App.CanvasToPixels(_size.Width, _size.Height).MapRect(node.CanvasBox), _size);
        canvas.Save();
        canvas.ClipRect(place);
        app.Draw(canvas, _size.Width, _size.Height);
        canvas.Restore();
        return place.IsEmpty ? [] : [place];
    }

    private void Plan(bool steady, double now)
    {
        var restless = app.Changes.Restless();
        _alone &= restless.IsSubsetOf(_live);
        if (!steady || !restless.SetEquals(_live))
        {
            // The rest has a reason to look different now.
            (_live, _fingerprint, _look) = (restless, null, now);
            return;
        }
        _layers = new Layers(app, _size, _live);
        int? before = _fingerprint;
        _fingerprint = _layers.Fingerprint();
        if (before is not null) _alone = before == _fingerprint;
        _look = now + (before is null && !_alone ? SecondLook : NextLook);
    }
}
