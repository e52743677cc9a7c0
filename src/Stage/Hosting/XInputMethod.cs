using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>The input method of an X11 desktop, such as ibus or fcitx.</summary>
/// <remarks>
/// When one ends or restarts, Xlib frees what belongs to it; SDL would go on using that, and the process would die. So SDL is shown no input method
/// and brings plain keys only. This one hears of the end, lets go, and takes up the next when a text is begun.
/// </remarks>
internal sealed unsafe partial class XInputMethod : IDisposable
{
    private const string X11 = "libX11.so.6", Variable = "XMODIFIERS";
    private const int CharacterType = 0, KeyPress = 2, TooLong = -1;
    private const nint Reversed = 1, Highlighted = 4;
    private const nint TellsText = 0x0002 | 0x0400, ShowsText = 0x0008 | 0x0400;

    private static XInputMethod? _current;

    private readonly nint _display, _window;
    private readonly SDL_EventType _news = (SDL_EventType)SDL_RegisterEvents(1);
    private readonly Queue<Action<InputRouter>> _told = [];
    private readonly Composition _composition = new();
    private nint _method, _context;
    private SKPointI _spot;
    private bool _typing;

    private XInputMethod(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        _display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        _window = (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        _current = this;
        SDL_SetX11EventHook(&Hear, 0);
    }

    private static string? Named => Environment.GetEnvironmentVariable(Variable);

    /// <summary>Starts SDL's video so that it finds no input method under X11.</summary>
    public static bool StartVideo()
    {
        if (!OperatingSystem.IsLinux()) return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        // SDL keeps a copy of the variables, and under Wayland it looks there.
        SDL_GetEnvironment();
        SetVariable(Variable, "@im=none", 1);
        bool started = SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        if (Named is { } name) SetVariable(Variable, name, 1);
        else RemoveVariable(Variable);
        return started;
    }

    /// <summary>Null where the desktop names no input method, or SDL can work with it.</summary>
    public static XInputMethod? Of(SDL_Window* window) =>
        SDL_GetCurrentVideoDriver() == "x11" && Named is { } name && name.Contains("@im=", StringComparison.Ordinal) ? new XInputMethod(window) : null;

    /// <summary>Text can be typed, and what there is to choose from opens below this point of the window.</summary>
    public void Start(int x, int y)
    {
        if (!_typing)
        {
            _typing = true;
            if (_context == 0) Open();
            Resume();
        }
        if (_context == 0 || _spot == new SKPointI(x, y)) return;
        _spot = new SKPointI(x, y);
        var spot = stackalloc short[] { (short)x, (short)y };
        nint place = NestedList(0, Name("spotLocation"u8), (nint)spot, 0);
        SetContextValues(_context, Name("preeditAttributes"u8), place, 0);
        Free(place);
    }

    /// <summary>Whatever is still being composed is forgotten.</summary>
    public void Stop()
    {
        Rest();
        _typing = false;
    }

    /// <summary>The window has the keyboard again.</summary>
    public void Resume()
    {
        // A field may open while the person types in another window.
        if (_typing && _context != 0 && SDL_GetKeyboardFocus() is not null) SetFocus(_context);
    }

    /// <summary>The window has lost the keyboard.</summary>
    public void Pause()
    {
        Keep();
        Rest();
    }

    /// <summary>Whether the event was from here.</summary>
    public bool Handle(in SDL_Event e, InputRouter input)
    {
        if (e.Type != _news) return false;
        _told.Dequeue()(input);
        return true;
    }

    public void Dispose()
    {
        SDL_SetX11EventHook(null, 0);
        if (_context != 0) DestroyContext(_context);
        if (_method != 0) CloseMethod(_method);
        _context = _method = 0;
        _current = null;
    }

    private void Open()
    {
        SetLocale(CharacterType, "");
        SetModifiers("");
        _method = OpenMethod(_display, 0, 0, 0);
        if (_method == 0)
        {
            Log.Info($"The input method {Named} does not answer");
            return;
        }
        var ended = new Callback(0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&Ended);
        SetMethodValues(_method, Name("destroyCallback"u8), (nint)(&ended), 0);
        var start = new Callback(0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, int>)&Begun);
        var done = new Callback(0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&Nothing);
        var draw = new Callback(0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, Change*, void>)&Drawn);
        nint tell = NestedList(0, Name("preeditStartCallback"u8), (nint)(&start), Name("preeditDoneCallback"u8), (nint)(&done),
            Name("preeditDrawCallback"u8), (nint)(&draw), Name("preeditCaretCallback"u8), (nint)(&done), 0);
        _context = CreateContext(_method, Name("inputStyle"u8), TellsText, Name("clientWindow"u8), _window, Name("preeditAttributes"u8), tell, 0);
        Free(tell);
        // Some show what is composed in a window of their own.
        if (_context == 0) _context = CreateContext(_method, Name("inputStyle"u8), ShowsText, Name("clientWindow"u8), _window, 0, 0, 0);
        _spot = default;
        if (_context != 0) return;
        CloseMethod(_method);
        _method = 0;
    }

    /// <summary>What was being composed stays as it stands.</summary>
    private void Keep()
    {
        if (_composition.Text is { Length: > 0 } text) Tell(input => input.Text(text));
        _composition.Clear();
    }

    private void Rest()
    {
        if (!_typing || _context == 0) return;
        Free(Reset(_context));
        Unfocus(_context);
        _composition.Clear();
    }

    /// <summary>In its turn among the window's other events.</summary>
    private void Tell(Action<InputRouter> what)
    {
        var e = new SDL_Event { type = (uint)_news };
        if (SDL_PushEvent(&e)) _told.Enqueue(what);
    }

    private void TellComposition()
    {
        var (text, cursor, clause) = (_composition.Text, _composition.Cursor, _composition.Clause);
        Tell(input => input.Composing(text, cursor, clause));
    }

    /// <summary>Finished text comes as a key without a number, which SDL wouldn't know.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Hear(nint data, nint happened)
    {
        var e = (KeyEvent*)happened;
        if (e->Type != KeyPress || e->Code != 0 || _current is not { _context: not 0 } here) return true;
        Filter(happened, 0);
        int length = 64, status;
        byte[] text;
        do
        {
            (text, status) = (new byte[length], 0);
            fixed (byte* first = text) length = LookUp(here._context, happened, first, text.Length, null, &status);
        }
        while (status == TooLong);
        string typed = System.Text.Encoding.UTF8.GetString(text, 0, length);
        if (here._typing && typed.Length > 0) here.Tell(input => input.Text(typed));
        return false;
    }

    /// <summary>Xlib frees both as soon as this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ended(nint method, nint data, nint nothing)
    {
        if (_current is not { } here) return;
        Log.Info("The input method has ended");
        here._method = here._context = 0;
        here.Keep();
    }

    /// <summary>The text may have any length.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Begun(nint context, nint data, nint nothing) => -1;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Nothing(nint context, nint data, nint nothing)
    {
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Drawn(nint context, nint data, Change* change)
    {
        if (_current is not { } here) return;
        var text = change->Text == 0 ? default : *(ChangedText*)change->Text;
        string added = Marshal.PtrToStringUTF8(text.Letters) ?? "";
        // Some tell the length in bytes.
        bool[] converted = new bool[text.Looks == 0 ? 0 : added.EnumerateRunes().Count()];
        for (int i = 0; i < converted.Length; i++) converted[i] = (((nint*)text.Looks)[i] & (Reversed | Highlighted)) != 0;
        here._composition.Change(change->From, change->Removed, added, converted, change->Cursor);
        here.TellComposition();
    }

    // As Xlib lays them out.
    private readonly record struct Callback(nint Data, nint Function);

    private readonly record struct KeyEvent(
        int Type, nint Serial, int Sent, nint Display, nint Window, nint Root, nint Subwindow, nint Time, int X, int Y, int RootX, int RootY, uint State, uint Code);

    private readonly record struct Change(int Cursor, int From, int Removed, nint Text);

    private readonly record struct ChangedText(ushort Length, nint Looks, int Wide, nint Letters);

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "unsetenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int RemoveVariable(string name);

    [LibraryImport(X11, EntryPoint = "XSetLocaleModifiers", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetModifiers(string modifiers);

    [LibraryImport(X11, EntryPoint = "XOpenIM")]
    private static partial nint OpenMethod(nint display, nint resources, nint name, nint kind);

    [LibraryImport(X11, EntryPoint = "XCloseIM")]
    private static partial int CloseMethod(nint method);

    /// <summary>Xlib keeps the names that it is given.</summary>
    private static nint Name(ReadOnlySpan<byte> constant) => (nint)Unsafe.AsPointer(ref MemoryMarshal.GetReference(constant));

    // These take lists of any length that end with 0. Linux hands them over like other arguments.
    [LibraryImport(X11, EntryPoint = "XSetIMValues")]
    private static partial nint SetMethodValues(nint method, nint name, nint value, nint end);

    [LibraryImport(X11, EntryPoint = "XCreateIC")]
    private static partial nint CreateContext(nint method, nint name1, nint value1, nint name2, nint value2, nint name3, nint value3, nint end);

    [LibraryImport(X11, EntryPoint = "XSetICValues")]
    private static partial nint SetContextValues(nint context, nint name, nint value, nint end);

    [LibraryImport(X11, EntryPoint = "XVaCreateNestedList")]
    private static partial nint NestedList(int unused, nint name, nint value, nint end);

    [LibraryImport(X11, EntryPoint = "XVaCreateNestedList")]
    private static partial nint NestedList(
        int unused, nint name1, nint value1, nint name2, nint value2, nint name3, nint value3, nint name4, nint value4, nint end);

    [LibraryImport(X11, EntryPoint = "XDestroyIC")]
    private static partial void DestroyContext(nint context);

    [LibraryImport(X11, EntryPoint = "XSetICFocus")]
    private static partial void SetFocus(nint context);

    [LibraryImport(X11, EntryPoint = "XUnsetICFocus")]
    private static partial void Unfocus(nint context);

    [LibraryImport(X11, EntryPoint = "Xutf8ResetIC")]
    private static partial nint Reset(nint context);

    [LibraryImport(X11, EntryPoint = "Xutf8LookupString")]
    private static partial int LookUp(nint context, nint keyEvent, byte* text, int room, nint* key, int* status);

    [LibraryImport(X11, EntryPoint = "XFilterEvent")]
    private static partial int Filter(nint happened, nint window);

    [LibraryImport(X11, EntryPoint = "XFree")]
    private static partial int Free(nint memory);
}
