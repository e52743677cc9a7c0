using System.Runtime.InteropServices;

namespace Shogi.Stage;

/// <summary>What X11 tells a window, as Xlib lays it out on 64 bits: of a key, or of a message without a text.</summary>
[StructLayout(LayoutKind.Explicit, Size = 192)]
internal struct XEvent
{
    public const int KeyPress = 2;
    private const int KeyRelease = 3, ClientMessage = 33;
    // No program sends a message of this kind: it names a selection.
    private const int Primary = 1;

    [FieldOffset(0)] public int Type;
    [FieldOffset(16)] public int Sent;
    [FieldOffset(40)] private nint _kind;
    [FieldOffset(48)] private int _format;
    [FieldOffset(84)] public uint Code;

    /// <summary>Says that there is something to fetch.</summary>
    public static XEvent Bell => new() { Type = ClientMessage, _kind = Primary, _format = 32 };

    public readonly bool IsBell => Type == ClientMessage && _kind == Primary;
    public readonly bool IsKey => Type is KeyPress or KeyRelease;
}
