using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// The picture cut apart at some live nodes: each of them is a layer, and all that stands still between them is recorded once. How far a layer
/// reaches is taken from its recording, so no node has to know how far its shadow or its text goes.
/// </summary>
internal sealed class Layers : IDisposable
{
    private readonly List<Layer> _layers = [];
    private readonly SKPictureRecorder _recorder = new();
    private readonly HashSet<Node> _apart = [], _above = [];
    private readonly SKSizeI _size;
    private SKCanvas _canvas;

    public Layers(App app, SKSizeI size, HashSet<Node> live)
    {
        _size = size;
        foreach (var node in live)
        {
            // What is faded, kept or hidden as a whole can't be taken apart.
            var whole = Sight.Upwards(node).LastOrDefault(static above => above.Alpha < 1 || above.KeepPicture || !above.Active) ?? node;
            _apart.Add(whole);
            _above.UnionWith(Sight.Upwards(whole.Parent));
        }
        _canvas = Begin();
        app.DrawSurround(_canvas, size);
        Cut(app.Root);
        _layers.Add(new Layer(null, _recorder.EndRecording()));
    }

    /// <summary>The pixels to paint for a shape: smooth edges and hairlines go one further.</summary>
    public static SKRectI Place(SKRect reach, SKSizeI size) => SKRectI.Intersect(SKRectI.Ceiling(SKRect.Inflate(reach, 2, 2), outwards: true), SKRectI.Create(size));

    /// <summary>Differs when what should stand still looks different.</summary>
    public int Fingerprint()
    {
        using var bitmap = new SKBitmap(_size.Width / 2 + 1, _size.Height / 2 + 1);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(.5f);
        foreach (var layer in _layers)
            if (layer.Node is null) canvas.DrawPicture(layer.Picture);
        var hash = new HashCode();
        hash.AddBytes(bitmap.GetPixelSpan());
        return hash.ToHashCode();
    }

    /// <summary>Draws the live nodes anew, with what lies under and over them, where they were and where they are. Tells these places.</summary>
    public List<SKRectI> Repaint(SKCanvas canvas)
    {
        List<SKRectI> places = [];
        foreach (var layer in _layers)
        {
            if (layer.Node is null) continue;
            Include(places, layer.Picture.CullRect);
            layer.Renew(Record(layer.Node));
            Include(places, layer.Picture.CullRect);
        }
        foreach (var place in places)
        {
            canvas.Save();
            canvas.ClipRect(place);
            foreach (var layer in _layers) canvas.DrawPicture(layer.Picture);
            canvas.Restore();
        }
        return places;
    }

    public void Dispose()
    {
        foreach (var layer in _layers) layer.Picture.Dispose();
        _recorder.Dispose();
    }

    private void Include(List<SKRectI> places, SKRect reach)
    {
        if (reach.IsEmpty) return;
        var place = Place(reach, _size);
        for (int i; (i = places.FindIndex(other => other.IntersectsWith(place))) >= 0; places.RemoveAt(i)) place = SKRectI.Union(place, places[i]);
        if (!place.IsEmpty) places.Add(place);
    }

    private void Cut(Node node)
    {
        if (_apart.Contains(node))
        {
            _layers.Add(new Layer(null, _recorder.EndRecording()));
            _layers.Add(new Layer(node, Record(node)));
            _canvas = Begin();
        }
        else if (!_above.Contains(node)) DrawIn(node.Parent, node.Render);
        else
        {
            DrawIn(node, node.DrawUnder);
            foreach (var child in node.Children) Cut(child);
            DrawIn(node, canvas => node.DrawOwn(canvas, over: true));
        }
    }

    private SKPicture Record(Node node)
    {
        _canvas = Begin();
        DrawIn(node.Parent, node.Render);
        return _recorder.EndRecording();
    }

    // The tree of bounds lets a replay skip what lies elsewhere, and shrinks the recording's bounds to what is in it.
    private SKCanvas Begin() => _recorder.BeginRecording(SKRect.Create(_size), useRTree: true);

    private void DrawIn(Node? node, Action<SKCanvas> draw)
    {
        int saved = _canvas.Save();
        Enter(node);
        draw(_canvas);
        _canvas.RestoreToCount(saved);
    }

    private void Enter(Node? node)
    {
        if (node is null) App.EnterCanvas(_canvas, _size);
        else
        {
            Enter(node.Parent);
            node.Enter(_canvas);
        }
    }

    /// <summary>Without a node it stands still.</summary>
    private sealed class Layer(Node? node, SKPicture picture)
    {
        public Node? Node => node;
        public SKPicture Picture { get; private set; } = picture;

        public void Renew(SKPicture newer)
        {
            Picture.Dispose();
            Picture = newer;
        }
    }
}
