using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Offers a picture on the desktop's clipboard. Other programs ask for it when they paste, so it is held until something else is copied.</summary>
internal static unsafe class PictureClipboard
{
    public static bool Offer(byte[] png)
    {
        // Pinned, for SDL reads it after the call that hands it out has returned.
        byte[] held = GC.AllocateUninitializedArray<byte>(png.Length, pinned: true);
        png.CopyTo(held, 0);
        fixed (byte* type = "image/png\0"u8)
        {
            byte* types = type;
            return SDL_SetClipboardData(&Give, &Release, GCHandle.ToIntPtr(GCHandle.Alloc(held)), &types, 1);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Give(nint handle, byte* type, nuint* size)
    {
        byte[] png = (byte[])GCHandle.FromIntPtr(handle).Target!;
        *size = (nuint)png.Length;
        return Marshal.UnsafeAddrOfPinnedArrayElement(png, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Release(nint handle) => GCHandle.FromIntPtr(handle).Free();
}
