using System.Runtime.InteropServices;

namespace Shogi.Stage;

/// <summary>What X11 tells a window, as Xlib lays it out on 64 bits: of a key, or of a message without a text.</summary>
[StructLayout(LayoutKind.Explicit, Size = 192)]
internal struct XEvent
{
    private const int KeyPress = 2, KeyRelease = 3, ButtonPress = 4, ClientMessage = 33;
    // No program sends a message of this kind: it names a selection.
    private const int Primary = 1;

    [FieldOffset(0)] public int Type;
    [FieldOffset(16)] public int Sent;
    [FieldOffset(40)] private nint _kind;
    [FieldOffset(48)] private int _format;

    /// <summary>Of a key that was handed to the input method, 0 of any other. It stands where X11 names a window within the window; there is none.</summary>
    [FieldOffset(48)] public nint Number;

    /// <summary>The modifiers that were held when the key moved.</summary>
    [FieldOffset(80)] private uint _held;
    [FieldOffset(84)] public uint Code;

    /// <summary>Says that there is something to fetch.</summary>
    public static XEvent Bell => new() { Type = ClientMessage, _kind = Primary, _format = 32 };

    public readonly bool IsBell => Type == ClientMessage && _kind == Primary;
    public readonly bool WithShift => (_held & 1) != 0;
    public readonly bool WithControl => (_held & 4) != 0;
    public readonly bool IsPress => Type == KeyPress;
    public readonly bool IsClick => Type == ButtonPress;
    public readonly bool IsKey => Type is KeyPress or KeyRelease;
}
