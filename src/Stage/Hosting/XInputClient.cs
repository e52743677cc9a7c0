using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Shogi.Stage;

/// <summary>Speaks with the input method of an X11 desktop, on a thread and a connection of its own.</summary>
/// <remarks>Most calls wait for an answer, and none comes from an input method that hangs, or has ended meanwhile.</remarks>
internal sealed unsafe partial class XInputClient
{
    private const string X11 = "libX11.so.6";
    private const int CharacterType = 0, TooLong = -1;
    private const nint Reversed = 1, Highlighted = 4;
    private const nint TellsText = 0x0002 | 0x0400, ShowsText = 0x0008 | 0x0400;

    [ThreadStatic] private static XInputClient? _here;

    private readonly nint _caller, _window, _display, _door;
    private readonly ConcurrentQueue<Action> _orders = [];
    private readonly Composition _composition = new();
    private nint _method, _context;
    private int _field;
    private long _busySince;
    private volatile bool _dismissed, _tellsComposed;

    /// <param name="caller">The connection of the thread that gives the orders.</param>
    /// <param name="window">Where the keys are typed.</param>
    public XInputClient(nint caller, nint window)
    {
        (_caller, _window, _display) = (caller, window, OpenDisplay(0));
        if (_display == 0) return;
        _door = CreateWindow(_display, Root(_display), 0, 0, 1, 1, 0, 0, 0);
        Synchronise(_display, 0);
        new Thread(Work) { IsBackground = true, Name = "Input method" }.Start();
    }

    /// <summary>What it has to say, and to which field. For each the window gets a <see cref="XEvent.IsBell"/>, in turn with the keys that come back.</summary>
    public ConcurrentQueue<(int Field, Action<InputRouter> What)> Told { get; } = [];

    /// <summary>False when a call has been waiting for seconds.</summary>
    public bool Answers
    {
        get
        {
            long since = Volatile.Read(ref _busySince);
            return _display != 0 && (since == 0 || Stopwatch.GetElapsedTime(since).TotalSeconds < 2);
        }
    }

    /// <summary>Whether it has ever told what is being composed. Some show that in a window of their own, and are silent meanwhile.</summary>
    public bool TellsComposed => _tellsComposed;

    /// <summary>A field is typed in from now on, and what there is to choose from opens below this point of the window.</summary>
    public void Start(int field, int x, int y) => Order(() =>
    {
        _field = field;
        if (_context == 0) Open();
        if (_context == 0) return;
        // Never between two keys: one that is under way meanwhile can be lost.
        var spot = stackalloc short[] { (short)x, (short)y };
        nint place = NestedList(0, Name("spotLocation"u8), (nint)spot, 0);
        SetContextValues(_context, Name("preeditAttributes"u8), place, 0);
        Free(place);
    });

    /// <summary>The window has the keyboard.</summary>
    public void Resume() => Order(() =>
    {
        if (_context != 0) SetFocus(_context);
    });

    /// <summary>What was being composed stays as it stands.</summary>
    public void Keep() => Order(KeepComposed);

    /// <summary>Whatever is still being composed is forgotten.</summary>
    public void Rest() => Order(() =>
    {
        if (_context == 0) return;
        Free(Reset(_context));
        _composition.Clear();
        // Text that came with the answer is old. Xlib keeps it until it is read, and would give it for a later one.
        XEvent e;
        while (TakeEvent(_display, &e, &IsText, 0) != 0) Read(&e);
        Unfocus(_context);
    });

    /// <summary>A key that the input method doesn't want is sent back to the window.</summary>
    public void Take(XEvent* key) => Send(_caller, _door, key);

    /// <summary>Nobody waits for it any more.</summary>
    public void Dismiss()
    {
        _dismissed = true;
        // It may be waiting for something to do.
        Order(static () => { });
    }

    private void Order(Action what)
    {
        if (_display == 0) return;
        _orders.Enqueue(what);
        Ring(_caller, _door);
    }

    private void Tell(Action<InputRouter> what)
    {
        Told.Enqueue((_field, what));
        Ring(_display, _window);
    }

    private void Work()
    {
        _here = this;
        while (!_dismissed)
        {
            XEvent e;
            NextEvent(_display, &e);
            Volatile.Write(ref _busySince, Stopwatch.GetTimestamp());
            if (!e.IsBell) Handle(&e);
            else if (_orders.TryDequeue(out var order)) order();
            Volatile.Write(ref _busySince, 0);
        }
        CloseDisplay(_display);
    }

    private void Handle(XEvent* e)
    {
        // The window sends what is typed, the input method what has come back or is finished text.
        bool typed = e->IsKey && e->Sent != 0;
        e->Sent = 0;
        // After something has come back Xlib lets the next key pass unseen, even if that is a new one.
        bool taken = Filter(e, 0) != 0 || (typed && Filter(e, 0) != 0);
        if (IsText(e))
        {
            if (Read(e) is { Length: > 0 } text) Tell(input => input.Text(text));
        }
        else if (!taken && e->IsKey) Send(_display, _window, e);
    }

    private string Read(XEvent* key)
    {
        if (_context == 0) return "";
        int length = 64, status;
        byte[] text;
        do
        {
            (text, status) = (new byte[length], 0);
            fixed (byte* first = text) length = LookUp(_context, key, first, text.Length, null, &status);
        }
        while (status == TooLong);
        return System.Text.Encoding.UTF8.GetString(text, 0, length);
    }

    private void Open()
    {
        SetLocale(CharacterType, "");
        SetModifiers("");
        _method = OpenMethod(_display, 0, 0, 0);
        if (_method == 0)
        {
            Log.Info("The input method does not answer");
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
        if (_context != 0) return;
        CloseMethod(_method);
        _method = 0;
    }

    private void KeepComposed()
    {
        if (_composition.Text is { Length: > 0 } text) Tell(input => input.Text(text));
        _composition.Clear();
    }

    /// <summary>Xlib frees both as soon as this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ended(nint method, nint data, nint nothing)
    {
        Log.Info("The input method has ended");
        _here!._method = _here._context = 0;
        _here.KeepComposed();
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
        var composition = _here!._composition;
        _here._tellsComposed = true;
        var text = change->Text == 0 ? default : *(ChangedText*)change->Text;
        string added = Marshal.PtrToStringUTF8(text.Letters) ?? "";
        // Some tell the length in bytes.
        bool[] converted = new bool[text.Looks == 0 ? 0 : added.EnumerateRunes().Count()];
        for (int i = 0; i < converted.Length; i++) converted[i] = (((nint*)text.Looks)[i] & (Reversed | Highlighted)) != 0;
        composition.Change(change->From, change->Removed, added, converted, change->Cursor);
        var (now, cursor, clause) = (composition.Text, composition.Cursor, composition.Clause);
        _here.Tell(input => input.Composing(now, cursor, clause));
    }

    /// <summary>Finished text comes as a key without a number.</summary>
    private static bool IsText(XEvent* e) => e->IsPress && e->Code == 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int IsText(nint display, XEvent* e, nint nothing) => IsText(e) ? 1 : 0;

    private static void Ring(nint display, nint window)
    {
        var bell = XEvent.Bell;
        Send(display, window, &bell);
    }

    private static void Send(nint display, nint window, XEvent* e)
    {
        SendEvent(display, window, 0, 0, e);
        Flush(display);
    }

    // As Xlib lays them out.
    private readonly record struct Callback(nint Data, nint Function);

    private readonly record struct Change(int Cursor, int From, int Removed, nint Text);

    private readonly record struct ChangedText(ushort Length, nint Looks, int Wide, nint Letters);

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);

    [LibraryImport(X11, EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport(X11, EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport(X11, EntryPoint = "XDefaultRootWindow")]
    private static partial nint Root(nint display);

    [LibraryImport(X11, EntryPoint = "XCreateSimpleWindow")]
    private static partial nint CreateWindow(nint display, nint parent, int x, int y, uint width, uint height, uint border, nint borderColour, nint colour);

    [LibraryImport(X11, EntryPoint = "XSync")]
    private static partial int Synchronise(nint display, int discard);

    [LibraryImport(X11, EntryPoint = "XFlush")]
    private static partial int Flush(nint display);

    [LibraryImport(X11, EntryPoint = "XNextEvent")]
    private static partial int NextEvent(nint display, XEvent* e);

    [LibraryImport(X11, EntryPoint = "XCheckIfEvent")]
    private static partial int TakeEvent(nint display, XEvent* e, delegate* unmanaged[Cdecl]<nint, XEvent*, nint, int> which, nint data);

    [LibraryImport(X11, EntryPoint = "XSendEvent")]
    private static partial int SendEvent(nint display, nint window, int upwards, nint mask, XEvent* e);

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

    [LibraryImport(X11, EntryPoint = "XSetICFocus")]
    private static partial void SetFocus(nint context);

    [LibraryImport(X11, EntryPoint = "XUnsetICFocus")]
    private static partial void Unfocus(nint context);

    [LibraryImport(X11, EntryPoint = "Xutf8ResetIC")]
    private static partial nint Reset(nint context);

    [LibraryImport(X11, EntryPoint = "Xutf8LookupString")]
    private static partial int LookUp(nint context, XEvent* key, byte* text, int room, nint* symbol, int* status);

    [LibraryImport(X11, EntryPoint = "XFilterEvent")]
    private static partial int Filter(XEvent* e, nint window);

    [LibraryImport(X11, EntryPoint = "XFree")]
    private static partial int Free(nint memory);
}
