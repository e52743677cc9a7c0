using System.Diagnostics;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Runs the app without a window: a hand-driven clock, simulated pointer and keys, pictures on request.</summary>
public sealed class Headless : IHost, IDisposable
{
    private const double FrameTime = 1 / 60.0;

    private string? _folder;

    public Headless(SceneRegistry scenes, IPreferences? preferences = null)
    {
        Log.Written += Keep;
        App = new App(this, Sound, preferences ?? new MemoryPreferences(), scenes);
    }

    public App App { get; }
    public SilentSound Sound { get; } = new();

    /// <summary>Errors written to the log since the start. Tests expect none.</summary>
    public List<string> Errors { get; } = [];

    public List<Uri> Opened { get; } = [];
    public bool HasQuit { get; private set; }
    public bool Awake { get; private set; }

    /// <summary>The line that is being typed in, null without a field.</summary>
    public SKRect? Typing { get; private set; }

    /// <summary>Whether the last field that was typed in keeps input methods out.</summary>
    public bool TypingMasked { get; private set; }

    public SKSizeI PixelSize { get; set; } = new(App.CanvasWidth, App.CanvasHeight);
    public string SystemLanguage { get; set; } = "ja";
    public string Title { get; set; } = "";
    public string Clipboard { get; set; } = "";
    public byte[]? CopiedPicture { get; private set; }

    /// <summary>A folder that stays, in the place of the driver's own.</summary>
    public string? KeptFolder { get; init; }

    /// <summary>A folder of this driver alone; it goes with it.</summary>
    public string DataFolder => KeptFolder ?? (_folder ??= Directory.CreateTempSubdirectory("shogi-").FullName);

    bool IHost.KeepAwake { set => Awake = value; }

    public bool CopyPicture(byte[] png)
    {
        CopiedPicture = png;
        return true;
    }

    public bool Open(Uri address)
    {
        Opened.Add(address);
        return true;
    }

    public bool OpenFolder(string path) => Directory.Exists(path) && Open(new Uri(path));

    public void StartTextInput(SKRect field, float cursorX, float foot, bool masked) => (Typing, TypingMasked) = (field, masked);

    public void StopTextInput() => Typing = null;

    public void Quit()
    {
        if (HasQuit) return;
        HasQuit = true;
        App.Pause();
        App.Quit();
    }

    /// <summary>Lets one frame pass. While a search or a request runs, the clock stands still.</summary>
    public void Step() => Step(FrameTime);

    public void Step(double seconds)
    {
        AwaitWork();
        App.Step(seconds);
    }

    /// <summary>Waits for searches and requests without letting a frame pass.</summary>
    public void AwaitWork()
    {
        var waited = Stopwatch.StartNew();
        while (!App.Background.Idle)
        {
            if (waited.Elapsed.TotalSeconds > 60) throw new TimeoutException("Background work did not end within 60 s");
            App.Background.GiveTurn();
            Thread.Sleep(1);
        }
    }

    public void Wait(double seconds)
    {
        for (double end = App.Clock.RealTime + seconds; App.Clock.RealTime < end - FrameTime / 2;) Step();
    }

    /// <summary>Waits up to <paramref name="seconds"/> for something to become true and fails if it doesn't.</summary>
    public void WaitFor(Func<bool> condition, double seconds = 10, string what = "")
    {
        for (double end = App.Clock.RealTime + seconds; !condition();)
        {
            if (App.Clock.RealTime >= end) throw new TimeoutException($"Waited {seconds} s in vain {what}");
            Step();
        }
    }

    public void Tap(float x, float y, PointerButton button = PointerButton.Left)
    {
        var point = new SKPoint(x, y);
        App.Input.PointerMove(0, point);
        App.Input.PointerDown(0, point, button);
        Step();
        App.Input.PointerUp(0, point);
        Step();
    }

    /// <summary>Taps the middle of a node as a person would: whatever lies over it gets the tap.</summary>
    public void Tap(Node node) => Tap(node.CanvasBox);

    /// <summary>A tap that is aimed anew, and so is never the second half of a double click.</summary>
    public void Tap(SKRect box)
    {
        App.Input.PointerLeft();
        Tap(box.MidX, box.MidY);
    }

    public void Drag(SKPoint from, SKPoint to, int frames = 10)
    {
        App.Input.PointerLeft();
        App.Input.PointerMove(0, from);
        App.Input.PointerDown(0, from);
        for (int i = 1; i <= frames; i++)
        {
            Step();
            App.Input.PointerMove(0, new SKPoint(from.X + (to.X - from.X) * i / frames, from.Y + (to.Y - from.Y) * i / frames));
        }
        Step();
        App.Input.PointerUp(0, to);
        Step();
    }

    public void Press(Key key, bool shift = false, bool control = false)
    {
        App.Input.KeyDown(new KeyEvent(key, shift, control));
        Step();
    }

    public void Type(string text)
    {
        App.Input.Text(text);
        Step();
    }

    /// <summary>Saves the canvas as it is now.</summary>
    public void Save(string path)
    {
        using var image = App.Capture();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        File.WriteAllBytes(path, data.ToArray());
    }

    public void Dispose()
    {
        App.Close();
        Log.Written -= Keep;
        if (Directory.Exists(_folder)) Directory.Delete(_folder, recursive: true);
    }

    private void Keep(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Errors.Add(text);
    }
}
