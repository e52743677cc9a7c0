using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>The input method of an X11 desktop, such as ibus or fcitx.</summary>
/// <remarks>
/// When one ends or restarts, Xlib frees what belongs to it; SDL would go on using that, and the process would die. So SDL is shown no input method
/// and brings plain keys only. While a text is typed they go to the <see cref="XInputClient"/> first, and nothing here ever waits for it.
/// </remarks>
internal sealed unsafe partial class XInputMethod
{
    private const string Variable = "XMODIFIERS";

    private static XInputMethod? _current;

    private readonly nint _display, _window;
    private readonly SDL_EventType _news = (SDL_EventType)SDL_RegisterEvents(1);
    private readonly Queue<(int Field, Action<InputRouter> What)> _told = [];
    private XInputClient? _client;
    private int _field;
    private bool _typing;

    // All keys since the last press that the input method gave back. What it gives back up to the old number has been left behind.
    private readonly List<XEvent> _handedOn = [];
    private nint _number, _oldNumber;

    // The last one before the last click, and before the key or click that the window acts on now.
    private nint _clickNumber, _nowNumber = nint.MaxValue;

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

    /// <summary>Text can be typed, and what there is to choose from opens below this point of the window until <see cref="Stop"/>.</summary>
    public void Start(int x, int y)
    {
        if (_typing) return;
        _typing = true;
        _field++;
        GiveUpOnSilence();
        _client ??= new XInputClient(_display, _window);
        _client.Start(_field, x, y);
        Resume();
    }

    /// <summary>Whatever is still being composed is forgotten.</summary>
    public void Stop()
    {
        if (!_typing) return;
        _typing = false;
        bool busy = _handedOn.Exists(static key => key.IsPress);
        bool ahead = _handedOn.Exists(key => key.IsPress && key.Number > _nowNumber);
        // What was typed after the key or click that has left the field is meant for the next one.
        TakeBack(_nowNumber);
        // It would go on with those presses in the next field. With older ones, one that never tells what it composes may long be done,
        // and a new client would find it switched off.
        if (ahead || (busy && _client?.TellsComposed == true)) Dismiss();
        else _client?.Rest();
    }

    /// <summary>The window has the keyboard again.</summary>
    public void Resume()
    {
        // A field may open while the person types in another window.
        if (_typing && SDL_GetKeyboardFocus() is not null) _client?.Resume();
    }

    /// <summary>The window has lost the keyboard.</summary>
    public void Pause()
    {
        if (!_typing) return;
        _client?.Keep();
        _client?.Rest();
    }

    /// <summary>Whether the event was from here.</summary>
    public bool Handle(in SDL_Event e, InputRouter input)
    {
        _nowNumber = e.Type switch
        {
            // It has come back, and all that are kept were pressed after it. Shift leaves no field, and is held while others are typed.
            SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key is not (SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT) => 0,
            SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN => _clickNumber,
            _ => nint.MaxValue,
        };
        if (e.Type != _news) return false;
        var (field, what) = _told.Dequeue();
        // What comes late was meant for a field that has been left.
        if (_typing && field == _field) what(input);
        return true;
    }

    /// <summary>Nothing is typed any more.</summary>
    public void Leave()
    {
        SDL_SetX11EventHook(null, 0);
        (_current, _typing) = (null, false);
    }

    /// <summary>Keys that an input method has hung on to are typed plainly, until the next field tries again.</summary>
    private void GiveUpOnSilence()
    {
        if (_client?.Answers != false) return;
        TakeBack(nint.MaxValue);
        Dismiss();
    }

    private void Dismiss()
    {
        _client?.Dismiss();
        _client = null;
    }

    /// <summary>The window gets the keys anew that the input method still has, and what that gives back later counts no more.</summary>
    /// <param name="last">Up to this one only releases of keys whose press it has: one that seems to be held down does nothing when it is pressed next.</param>
    private void TakeBack(nint last)
    {
        HashSet<uint> forgotten = [];
        _handedOn.RemoveAll(key =>
        {
            if (!key.IsPress) return forgotten.Remove(key.Code);
            if (key.Number <= last) forgotten.Add(key.Code);
            return key.Number <= last;
        });
        _handedOn.Reverse();
        foreach (var key in _handedOn) PutBack(_display, &key);
        _handedOn.Clear();
        _oldNumber = _number;
    }

    /// <summary>Whether SDL should take the event.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Hear(nint data, nint happened)
    {
        var e = (XEvent*)happened;
        if (_current is not { } here) return true;
        if (e->IsBell)
        {
            // In its turn among the window's other events.
            var news = new SDL_Event { type = (uint)here._news };
            if (here._client?.Told.TryDequeue(out var told) == true && SDL_PushEvent(&news)) here._told.Enqueue(told);
            return false;
        }
        if (e->IsClick) here._clickNumber = here._number;
        if (!e->IsKey) return true;
        if (e->Sent != 0 ? !here.ComesBack(*e) : here.HandOn(e)) return false;
        HoldModifiers(e);
        return true;
    }

    /// <summary>SDL takes the modifiers as they are by now: a Tab that comes back late would go to the field before when a capital letter follows it.</summary>
    private static void HoldModifiers(XEvent* key)
    {
        var held = SDL_GetModState() & ~(SDL_Keymod.SDL_KMOD_SHIFT | SDL_Keymod.SDL_KMOD_CTRL);
        if (key->WithShift) held |= SDL_Keymod.SDL_KMOD_SHIFT;
        if (key->WithControl) held |= SDL_Keymod.SDL_KMOD_CTRL;
        SDL_SetModState(held);
    }

    /// <summary>Whether the input method gets the key first.</summary>
    private bool HandOn(XEvent* key)
    {
        if (!_typing) return false;
        GiveUpOnSilence();
        if (_client is null) return false;
        key->Number = ++_number;
        _handedOn.Add(*key);
        _client.Take(key);
        return true;
    }

    /// <summary>Whether the window should hear of a key that the input method doesn't want.</summary>
    private bool ComesBack(XEvent key)
    {
        // The input method has made it itself.
        if (key.Number == 0) return true;
        if (key.Number <= _oldNumber) return false;
        if (key.IsPress) _handedOn.RemoveAll(other => other.Number <= key.Number);
        return true;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XPutBackEvent")]
    private static partial int PutBack(nint display, XEvent* e);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "unsetenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int RemoveVariable(string name);
}
