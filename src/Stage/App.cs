using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// The frame loop's world: clock, tree, scenes, routines, input. A host calls <see cref="Step"/> once a frame and
/// <see cref="Draw"/> when <see cref="Dirty"/> is set. There is one stage in a process.
/// </summary>
public sealed class App
{
    public const int CanvasWidth = 720;
    public const int CanvasHeight = 1280;

    private static App? _current;

    private readonly Node _root = new(0, 0, CanvasWidth, CanvasHeight) { IsRoot = true, Name = "stage" };

    public App(IHost host, ISoundOutput sound, IPreferences preferences, SceneRegistry scenes)
    {
        _current = this;
        SynchronizationContext.SetSynchronizationContext(MainThread);
        (Host, Sound, Preferences) = (host, sound, preferences);
        Routines = new RoutineRunner(Clock);
        SceneLayer = _root.Add(new Node(0, 0, CanvasWidth, CanvasHeight) { Name = "scene" });
        Persistent = _root.Add(new Node(0, 0, CanvasWidth, CanvasHeight) { Name = "persistent" });
        Scenes = new SceneManager(this, scenes);
        Input = new InputRouter(_root);
    }

    public static App Current => _current ?? throw new InvalidOperationException("No stage has been set up");
    public static bool Exists => _current is not null;

    public Clock Clock { get; } = new();
    public MainThread MainThread { get; } = new();
    public RoutineRunner Routines { get; }
    public BackgroundWork Background { get; } = new();
    public SceneManager Scenes { get; }
    public InputRouter Input { get; }
    public IHost Host { get; }
    public ISoundOutput Sound { get; }
    public IPreferences Preferences { get; }

    /// <summary>Objects here outlive every scene and are drawn over it.</summary>
    public Node Persistent { get; }

    /// <summary>Colour of the bars beside the canvas.</summary>
    public SKColor BarColor { get; set; } = new(0x1D, 0x15, 0x10);

    /// <summary>Drawn in place of the bars.</summary>
    public AdjustBackground? Surround
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Touch();
        }
    }

    /// <summary>Something visible has changed since the last picture.</summary>
    public bool Dirty => Changes.Any;

    /// <summary>The system suspends the machine or the app is about to quit.</summary>
    public event Action? Paused;

    public event Action? Resumed;
    public event Action? Quitting;

    /// <summary>
    /// Asked when the person closes the window. False keeps the app open; whoever answers so asks the person, and lets a second attempt pass.
    /// </summary>
    public Func<bool>? Closing { get; set; }

    internal Node Root => _root;
    internal Changes Changes { get; } = new();
    internal Node SceneLayer { get; }
    internal ComponentList Components { get; } = new();

    /// <summary>Running components and routines, for tests that look for leftovers.</summary>
    public (int Components, int Routines) Load
    {
        get
        {
            Components.Sweep();
            return (Components.Count, Routines.Count);
        }
    }

    /// <summary>Marks the picture as out of date.</summary>
    public static void Touch() => Touch(null);

    /// <summary>Only this node, with what is below it, looks different.</summary>
    internal static void Touch(Node? node) => _current?.Changes.Add(node);

    /// <summary>Draws everything anew, kept pictures too: the language or the look has changed.</summary>
    public static void Redraw()
    {
        if (_current is not { } app) return;
        foreach (var node in app._root.Tree()) node.ForgetPicture();
        app.Surround?.Forget();
        Touch();
    }

    /// <summary>Asks for a frame now, from any thread: something has arrived that a component looks for in its step.</summary>
    public static void Wake() => _current?.MainThread.Post(static _ => { }, null);

    /// <summary>Real seconds until something is known to be due. Components and conditions may find something earlier, and must still be asked now and then.</summary>
    public double Leisure() => Background.Idle && MainThread.IsEmpty ? Routines.Leisure() : 0;

    public void Step(double seconds)
    {
        Clock.Advance(seconds);
        MainThread.Drain();
        StepAll(seconds);
    }

    /// <summary>Lets time pass that lies before whatever has been posted, so that what begins with it begins at its beginning.</summary>
    internal void CatchUp(double seconds)
    {
        Clock.Advance(seconds);
        StepAll(seconds);
    }

    private void StepAll(double seconds)
    {
        Routines.Step();
        Components.Step();
        Input.Step();
        Preferences.Step(seconds);
    }

    /// <summary>Draws the canvas into a picture of the given size, as large as it fits, in the middle.</summary>
    public void Draw(SKCanvas canvas, int pixelWidth, int pixelHeight)
    {
        Changes.Clear();
        Render(canvas, new SKSizeI(pixelWidth, pixelHeight));
    }

    public static SKMatrix CanvasToPixels(float pixelWidth, float pixelHeight)
    {
        bool spansWidth = AdjustAspect.Adjust(new SKSize(pixelWidth, pixelHeight)).Left == 0;
        float scale = Math.Max(.01f, spansWidth ? pixelWidth / CanvasWidth : pixelHeight / CanvasHeight);
        float left = MathF.Floor((pixelWidth - CanvasWidth * scale) / 2), top = MathF.Floor((pixelHeight - CanvasHeight * scale) / 2);
        return SKMatrix.CreateScaleTranslation(scale, scale, left, top);
    }

    /// <summary>A picture of the canvas as it is now, at the given width in pixels.</summary>
    public SKImage Capture(int pixelWidth = CanvasWidth)
    {
        int height = pixelWidth * CanvasHeight / CanvasWidth;
        using var surface = SKSurface.Create(new SKImageInfo(pixelWidth, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        Render(surface.Canvas, new SKSizeI(pixelWidth, height));
        return surface.Snapshot();
    }

    public void Pause()
    {
        Raise(Paused, nameof(Paused));
        Preferences.Flush();
    }

    /// <summary>Whether the window may be closed now.</summary>
    public bool MayClose()
    {
        try { return Closing?.Invoke() != false; }
        catch (Exception exception)
        {
            Log.Error("The question before closing failed", exception);
            return true;
        }
    }

    public void Resume() => Raise(Resumed, nameof(Resumed));

    /// <summary>The app's last step; a pause has come before.</summary>
    public void Quit()
    {
        Raise(Quitting, nameof(Quitting));
        Preferences.Flush();
    }

    /// <summary>Ends everything on the stage.</summary>
    public void Close()
    {
        _root.Destroy();
        Routines.StopAll();
        if (_current == this) _current = null;
    }

    internal void ReleaseInput() => Input.Release();

    /// <summary>Lays the ground of a picture: the bars, or what is drawn in their place.</summary>
    internal void DrawSurround(SKCanvas canvas, SKSizeI size)
    {
        canvas.Clear(BarColor);
        var shown = Shown(size);
        if (Surround is null || shown == SKRect.Create(size)) return;
        canvas.Save();
        canvas.ClipRect(shown, SKClipOperation.Difference);
        Surround.Draw(canvas, size, shown);
        canvas.Restore();
    }

    /// <summary>Takes a canvas from the pixels of a picture to the canvas's units.</summary>
    internal static void EnterCanvas(SKCanvas canvas, SKSizeI size)
    {
        canvas.ClipRect(Shown(size));
        canvas.Concat(CanvasToPixels(size.Width, size.Height));
    }

    /// <summary>The pixels that the canvas covers wholly. One that it covers only in part would show what lies under a scrim.</summary>
    private static SKRect Shown(SKSizeI size)
    {
        var place = CanvasToPixels(size.Width, size.Height);
        return SKRect.Create(place.TransX, place.TransY, MathF.Floor(CanvasWidth * place.ScaleX + .01f), MathF.Floor(CanvasHeight * place.ScaleY + .01f));
    }

    private void Render(SKCanvas canvas, SKSizeI size)
    {
        DrawSurround(canvas, size);
        canvas.Save();
        EnterCanvas(canvas, size);
        _root.Render(canvas);
        canvas.Restore();
    }

    private static void Raise(Action? listeners, string what)
    {
        foreach (var listener in listeners?.GetInvocationList() ?? [])
        {
            try { ((Action)listener)(); }
            catch (Exception exception) { Log.Error($"{what} failed", exception); }
        }
    }
}
