using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>The app in a window of the desktop.</summary>
public sealed unsafe class WindowHost : IHost, IDisposable
{
    private const int StartWidth = 540, StartHeight = 960;

    /// <summary>Seconds from the first signal on in which the others belong to it. A session or a terminal that ends sends two or more at once.</summary>
    private const double SameSignal = 2;

    private readonly IPreferences _preferences;
    private readonly List<PosixSignalRegistration> _signals = [];
    private readonly SdlSound _sound = new();
    private readonly WakingClock _clock = new();
    private readonly Pace _pace = new();
    private SDL_Window* _window;
    private IWindowPicture _picture;
    private readonly XInputMethod? _inputMethod;
    private GCHandle _self;
    private WindowInput? _input;
    private App? _app;
    private Painter? _painter;
    private double _owed;
    private bool _exposed = true;
    private bool _shown;
    private bool _ended;
    private volatile bool _quit;
    private long _signalled;

    /// <exception cref="NoWindowException">There is no display to open a window on.</exception>
    public WindowHost(string title, string id, string version, string dataFolder, IPreferences preferences, SKSizeI size = default)
    {
        (_preferences, DataFolder) = (preferences, dataFolder);
        SDL_SetAppMetadata(title, version, id);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        // A window manager holds a click back and hands it on later. With XInput2 SDL hears it from the device at once and then once more,
        // so one that is over by then counts twice. Without it a touch arrives as the mouse.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // The window's button asks first; only then does the app end.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        if (!XInputMethod.StartVideo()) throw new NoWindowException(SDL_GetError() ?? "");
        // Wayland lets the window's focus go while it is moved or resized; the click that brings it back is meant all the same.
        if (SDL_GetCurrentVideoDriver() == "wayland") SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        Surroundings.ForgiveXErrors(DisplayLost);
        // Skia keeps every shadow that it has blurred, also those of screens long gone.
        SKGraphics.SetResourceCacheTotalByteLimit(4 << 20);
        _picture = OpenWindow(title, size);
        _inputMethod = XInputMethod.Of(_window);
        _self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&WhileResizing, GCHandle.ToIntPtr(_self));
    }

    public string DataFolder { get; }
    public string SystemLanguage { get; } = Notice.SystemLanguage();
    public ISoundOutput Sound => _sound;

    public SKSizeI PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(_window, &width, &height);
            return new SKSizeI(Math.Max(1, width), Math.Max(1, height));
        }
    }

    public string Title { set => SDL_SetWindowTitle(_window, value); }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool KeepAwake
    {
        set
        {
            if (!(value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver())) Log.Info($"The screen saver stays as it is: {SDL_GetError()}");
        }
    }

    /// <summary>Draws the window's icon, 128 x 128.</summary>
    public Action<SKCanvas>? Icon { get; set; }

    /// <summary>What the last picture cost, from the beginning of its frame until it was handed over.</summary>
    public TimeSpan Work { get; private set; }

    /// <summary>An exception that ended a thread; the app ends in the ordinary way and tells it then.</summary>
    public Exception? Failure { get; private set; }

    public bool CopyPicture(byte[] png) => PictureClipboard.Offer(png);

    public bool Open(Uri address)
    {
        if (!address.IsAbsoluteUri || address.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning("An address that is neither http, https nor mailto was not opened");
            return false;
        }
        return SDL_OpenURL(address.AbsoluteUri);
    }

    // Only a folder: a file handed to the desktop might be run.
    public bool OpenFolder(string path)
    {
        if (!Directory.Exists(path)) return false;
        path = Path.GetFullPath(path);
        // Windows misreads the escapes that an address has for letters beyond ASCII. Without the last separator it might run a program of that name.
        return SDL_OpenURL(OperatingSystem.IsWindows() ? Path.TrimEndingDirectorySeparator(path) + Path.DirectorySeparatorChar : new Uri(path).AbsoluteUri);
    }

    public void StartTextInput(SKRect field, float cursorX, float foot, bool masked)
    {
        var pixels = PixelSize;
        float density = SDL_GetWindowPixelDensity(_window);
        var onCanvas = App.CanvasToPixels(pixels.Width, pixels.Height);
        var box = onCanvas.MapRect(field);
        float cursor = onCanvas.MapPoint(cursorX, field.Top).X - box.Left;
        var area = new SDL_Rect
        {
            x = (int)(box.Left / density),
            y = (int)(box.Top / density),
            w = Math.Max(1, (int)(box.Width / density)),
            h = Math.Max(1, (int)(box.Height / density)),
        };
        SDL_SetTextInputArea(_window, &area, (int)(cursor / density));
        if (!SDL_TextInputActive(_window))
        {
            var kind = SDL_CreateProperties();
            if (masked) SDL_SetNumberProperty(kind, SDL_PROP_TEXTINPUT_TYPE_NUMBER, (long)SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_PASSWORD_HIDDEN);
            SDL_StartTextInputWithProperties(_window, kind);
            SDL_DestroyProperties(kind);
        }
        if (!masked) _inputMethod?.Start(area.x + (int)(cursor / density), (int)(onCanvas.MapPoint(0, foot).Y / density));
    }

    public void StopTextInput()
    {
        _inputMethod?.Stop();
        if (SDL_TextInputActive(_window)) SDL_StopTextInput(_window);
    }

    public void Quit() => _quit = true;

    /// <summary>Ends the app because a thread has failed. May be called from any thread.</summary>
    public void Fail(Exception exception)
    {
        Failure ??= exception;
        _quit = true;
    }

    /// <summary>From now on, and until the process is over, a signal ends the app in the ordinary way.</summary>
    public void CatchSignals()
    {
        foreach (var signal in new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP })
        {
            _signals.Add(PosixSignalRegistration.Create(signal, context =>
            {
                long now = Stopwatch.GetTimestamp(), first = Interlocked.CompareExchange(ref _signalled, now, 0);
                // Whoever asks again later finds an app that doesn't end, and the process ends at once. So does what is left
                // when the window has gone: the notice of a crash waits for a click.
                context.Cancel = first == 0 ? _window is not null : Stopwatch.GetElapsedTime(first, now).TotalSeconds < SameSignal;
                _quit = true;
            }));
        }
    }

    /// <summary>Runs the app until it quits.</summary>
    public void Run(App app)
    {
        (_app, _painter) = (app, new Painter(app));
        // Not at once: the new screen's first picture would wait for it, and then fetch back what was returned.
        app.Scenes.Loaded += static _ => Task.Delay(700).ContinueWith(static _ => Surroundings.ReturnFreedMemory(), TaskScheduler.Default);
        app.MainThread.Posted = _pace.Wake;
        _input = new WindowInput(app.Input, ToCanvas, WindowSize);
        try
        {
            while (!_quit)
            {
                SDL_Event e;
                while (SDL_PollEvent(&e)) Handle(e);
                if (_ended) break;
                Frame();
                if (_pace.Rest(app)) CatchUp();
            }
        }
        finally { End(); }
    }

    public void Dispose()
    {
        if (_window is null) return;
        SDL_RemoveEventWatch(&WhileResizing, GCHandle.ToIntPtr(_self));
        _self.Free();
        _sound.Dispose();
        _painter?.Dispose();
        _picture.Dispose();
        SDL_DestroyWindow(_window);
        _window = null;
        SDL_Quit();
    }

    private IWindowPicture OpenWindow(string title, SKSizeI size)
    {
        var place = new WindowPlace(_preferences, size, StartWidth, StartHeight);
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        GlPicture.Prepare();
        _window = SDL_CreateWindow(title, place.Width, place.Height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        IWindowPicture? picture = _window is null ? null : GlPicture.TryCreate(_window);
        if (picture is null)
        {
            Log.Info($"Drawing without the graphics driver. {SDL_GetError()}".TrimEnd());
            if (_window is not null) SDL_DestroyWindow(_window);
            if (SDL_GetCurrentVideoDriver() == "wayland")
            {
                UseX11();
                return OpenWindow(title, size);
            }
            _window = SDL_CreateWindow(title, place.Width, place.Height, flags);
            if (_window is null) throw new NoWindowException(SDL_GetError() ?? "");
            picture = new PlainPicture(_window);
        }
        place.Apply(_window);
        SessionEnd.Watch(_window, End);
        SDL_ShowWindow(_window);
        return picture;
    }

    /// <summary>Without a graphics driver nothing can be shown under Wayland, which would keep the window back and say nothing.</summary>
    private static void UseX11()
    {
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "x11"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        if (!XInputMethod.StartVideo()) throw new NoWindowException($"Wayland shows no window without a graphics driver (EGL), and there is no X11: {SDL_GetError()}");
    }

    private void Handle(in SDL_Event e)
    {
        _pace.Stir();
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_TERMINATING:
                _quit = true;
                break;
            // Signals don't come this way; this is a person who quits from a menu or the keyboard.
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                // A signal may come meanwhile, so a refusal must not write.
                if (_app?.MayClose() != false) _quit = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                _exposed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
                WindowPlace.Remember(_window, _preferences);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                if (!e.adevice.recording) _sound.DeviceAdded();
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED:
                if (!e.adevice.recording) _sound.DeviceRemoved(e.adevice.which);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                _inputMethod?.Pause();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                _inputMethod?.Resume();
                break;
            default:
                try
                {
                    if (_inputMethod?.Handle(e, _app!.Input) != true) _input!.Handle(e);
                }
                catch (Exception exception) { Log.Error("Input failed", exception); }
                break;
        }
    }

    /// <summary>Seconds that the stage has not heard of yet.</summary>
    private double Passed()
    {
        double passed = _clock.Next() + _owed;
        _owed = 0;
        if (passed > WakingClock.Sleep)
        {
            Log.Info("Awake again");
            _app!.Pause();
            _app.Resume();
        }
        return passed;
    }

    /// <summary>A nap lies before what has ended it: the frame that answers is no longer than any other, and no motion begins with a leap.</summary>
    private void CatchUp()
    {
        double passed = Passed();
        _owed = Math.Min(passed, Pace.Frame);
        if (passed == _owed) return;
        _app!.CatchUp(passed - _owed);
        _sound.Step(passed - _owed);
    }

    private void Frame()
    {
        long start = Stopwatch.GetTimestamp();
        double passed = Passed();
        _app!.Step(passed);
        _sound.Step(passed);
        const SDL_WindowFlags unseen = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;
        if (!(_painter!.Due || _exposed) || (SDL_GetWindowFlags(_window) & unseen) != 0) return;
        _picture.Show(PixelSize, Paint);
        Work = Stopwatch.GetElapsedTime(start);
        _pace.Stir();
        if (_shown) return;
        _shown = true;
        ShowIcon();
        using var process = Process.GetCurrentProcess();
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"First picture after {(DateTime.Now - process.StartTime).TotalMilliseconds:F0} ms"));
    }

    private IReadOnlyList<SKRectI> Paint(SKCanvas canvas, bool lost)
    {
        (lost, _exposed) = (lost || _exposed, false);
        var size = canvas.DeviceClipBounds.Size;
        int depth = canvas.Save();
        try
        {
            return _painter!.Paint(canvas, size, lost);
        }
        catch (Exception exception)
        {
            Log.Error("Drawing failed", exception);
            _painter!.Dispose();
            return [SKRectI.Create(size)];
        }
        finally { canvas.RestoreToCount(depth); }
    }

    private void ShowIcon()
    {
        const int size = 128;
        if (Icon is null) return;
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        Icon(surface.Canvas);
        using var bitmap = new SKBitmap(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        var icon = SDL_CreateSurfaceFrom(size, size, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(_window, icon);
        SDL_DestroySurface(icon);
    }

    private void End()
    {
        // A display that has gone with the session may be noticed only by this call. Then DisplayLost saves, unless that counts as done already.
        SDL_HideWindow(_window);
        if (_ended) return;
        _ended = true;
        _inputMethod?.Leave();
        _app!.Pause();
        _app.Quit();
        // Requests that are on their way get a moment to arrive.
        for (var waited = Stopwatch.StartNew(); !_app.Background.Idle && waited.Elapsed.TotalSeconds < 3; Thread.Sleep(5)) _app.MainThread.Drain();
        _app.MainThread.Drain();
        _preferences.Flush();
    }

    /// <summary>Nothing can be shown any more, but everything can still be saved.</summary>
    private void DisplayLost()
    {
        if (_ended || _app is null) return;
        _ended = true;
        Log.Warning("The display is gone; the app saves and ends");
        _inputMethod?.Leave();
        _app.Pause();
        _app.Quit();
    }

    private SKPoint ToCanvas(SKPoint inWindow)
    {
        var pixels = PixelSize;
        float density = SDL_GetWindowPixelDensity(_window);
        App.CanvasToPixels(pixels.Width, pixels.Height).TryInvert(out var toCanvas);
        return toCanvas.MapPoint(inWindow.X * density, inWindow.Y * density);
    }

    private SKSize WindowSize()
    {
        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        return new SKSize(width, height);
    }

    /// <summary>Windows and macOS hold the loop while a window's edge is dragged; the picture follows all the same.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    private static SDLBool WhileResizing(nint self, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1 && GCHandle.FromIntPtr(self).Target is WindowHost { _app: not null } host)
        {
            host._exposed = true;
            // An exception must not run into the native code that called.
            try { host.Frame(); }
            catch (Exception exception) { host.Fail(exception); }
        }
        return true;
    }
}
