using System.Net;
using System.Net.Sockets;
using System.Text;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// Tells a check that drives the real window what is to be seen there. It only tells: clicks and keys come through the desktop. A question
/// is one line to a port of this machine, its words parted by tabs, and is answered between two frames.
/// </summary>
internal sealed class Watcher(Func<string, string?> textOfKey) : Component
{
    /// <summary>The variable of the environment that switches it on.</summary>
    public const string Switch = "SHOGI_WATCHED";

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private (Node? Node, SKRect Box) _aim;
    private int _presses;
    private bool _met;

    protected override void Awake()
    {
        _listener.Start();
        App.Current.Input.Pressed += (node, point) => (_presses, _met) = (_presses + 1, node == _aim.Node && _aim.Box.Contains(point));
        Log.Info($"Scenes: {string.Join(' ', App.Current.Scenes.Registry.Names)}");
        App.Current.Scenes.Loaded += static scene => Log.Info($"On the stage: {scene}");
        Log.Info($"Watched on port {((IPEndPoint)_listener.LocalEndpoint).Port}");
    }

    protected override void LateStep()
    {
        if (!_listener.Pending()) return;
        using var client = _listener.AcceptTcpClient();
        client.ReceiveTimeout = client.SendTimeout = 2000;
        try
        {
            using var reader = new StreamReader(client.GetStream());
            var answer = Answer(reader.ReadLine()?.Split('\t') ?? []);
            client.GetStream().Write(Encoding.UTF8.GetBytes(string.Concat(answer.Select(static line => line + "\n"))));
        }
        catch (IOException)
        {
            // Whoever asked has gone.
        }
    }

    protected override void OnDestroyed() => _listener.Dispose();

    private IEnumerable<string> Answer(string[] question)
    {
        var app = App.Current;
        if (question is ["scene"]) return [app.Scenes.Active];
        if (question is ["presses"]) return [$"{_presses} {(_met ? "met" : "missed")}"];
        if (question is ["clipboard"]) return [app.Host.Clipboard];
        var sight = new SightSearch(app, textOfKey);
        if (question is not ["find" or "aim", var what, .. var values]) return sight.All.Select(Line);
        var found = sight.Find(what, values);
        if (question[0] == "aim" && found is [var best, ..]) (_aim, _presses, _met) = ((best.Target, best.Box), 0, false);
        // An answer is never empty, so that silence isn't taken for "nothing there".
        return found.Count == 0 ? ["0\t0\tabsent\t-\t-"] : found.Select(Line);
    }

    /// <summary>The middle in the window's pixels, how it can be reached, its state and its name.</summary>
    private static string Line(Sighting seen)
    {
        var size = App.Current.Host.PixelSize;
        var at = App.CanvasToPixels(size.Width, size.Height).MapPoint(seen.Middle);
        string reach = seen.Ready ? "ready" : seen.Covered ? "covered" : "shown";
        return $"{(int)at.X}\t{(int)at.Y}\t{reach}\t{(seen.State.Length > 0 ? seen.State : "-")}\t{seen.Text.ReplaceLineEndings(" ")}";
    }
}
