/*
 * Chooses the window's size and position at start and stores them for the next one. The
 * constructor settles the size, and a position if a usable one was stored; Apply then puts the
 * position on the created window. Remember writes the same preference keys that the constructor
 * reads.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Where the window stood last time, brought onto the screens there are today.</summary>
internal sealed unsafe class WindowPlace
{
    private const string WidthKey = "window.width", HeightKey = "window.height", LeftKey = "window.left", TopKey = "window.top";
    private const int Smallest = 160;

    /// <summary>
    /// Null when there is no stored position or it can't be reached; Apply then leaves the window
    /// where it is.
    /// </summary>
    private readonly SDL_Rect? _place;

    /// <summary>
    /// A wanted size comes first, then the remembered one, then the start size scaled to the
    /// screen.
    /// </summary>
    public WindowPlace(IPreferences preferences, SKSizeI wanted, int startWidth, int startHeight)
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect area;
        if (!SDL_GetDisplayUsableBounds(display, &area)) area = new SDL_Rect { w = startWidth, h = startHeight };
        if (wanted.Width > 0)
        {
            (Width, Height) = (wanted.Width, wanted.Height);
            return;
        }
        if (preferences.Has(WidthKey))
        {
            Width = Math.Clamp(preferences.GetInt(WidthKey), Smallest, 16384);
            Height = Math.Clamp(preferences.GetInt(HeightKey), Smallest, 16384);
            // The size can be stored without a position, since Remember writes it first and may
            // stop there.
            if (!preferences.Has(LeftKey)) return;
            var place = new SDL_Rect { x = preferences.GetInt(LeftKey), y = preferences.GetInt(TopKey), w = Width, h = Height };
            // An unreachable position is dropped, but the remembered size stays.
            if (IsReachable(place)) _place = place;
            return;
        }
        // Where windows are measured in pixels the display's scale is left to the app.
        float scale = SDL_GetCurrentVideoDriver() is "wayland" or "cocoa" ? 1 : Math.Max(1, SDL_GetDisplayContentScale(display));
        // Grows by the display's scale only as far as the area allows, with 6% of its height left
        // free. 800 by 600 at scale 2 in an area of 1600 by 900 gives min(2, 2, 1.41), about 1128
        // by 846. A small area shrinks the window below its start size.
        float fit = Math.Min(scale, Math.Min((float)area.w / startWidth, area.h * .94f / startHeight));
        (Width, Height) = ((int)(startWidth * fit), (int)(startHeight * fit));
    }

    public int Width { get; }
    public int Height { get; }

    public void Apply(SDL_Window* window)
    {
        SDL_SetWindowMinimumSize(window, Smallest, Smallest);
        if (_place is { } place) SDL_SetWindowPosition(window, place.x, place.y);
    }

    public static void Remember(SDL_Window* window, IPreferences preferences)
    {
        const SDL_WindowFlags passing = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_MINIMIZED
            | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        // The size in these states is not the one to come back to, so the values stored earlier
        // stay.
        if ((SDL_GetWindowFlags(window) & passing) != 0) return;
        int width, height, x, y;
        SDL_GetWindowSize(window, &width, &height);
        preferences.SetInt(WidthKey, width);
        preferences.SetInt(HeightKey, height);
        // Wayland tells no place and takes none.
        if (SDL_GetCurrentVideoDriver() == "wayland" || !SDL_GetWindowPosition(window, &x, &y)) return;
        preferences.SetInt(LeftKey, x);
        preferences.SetInt(TopKey, y);
    }

    /// <summary>Enough of the title bar's place lies on a screen to take hold of the window.</summary>
    private static bool IsReachable(SDL_Rect place)
    {
        using var displays = SDL_GetDisplays();
        if (displays is null) return false;
        for (int i = 0; i < displays.Count; i++)
        {
            SDL_Rect area, common;
            // Only the top 20 rows count, and one screen alone must show 80 by 10 of them. A
            // window 800 wide passes at x = -700 with 100 left on the screen, and fails at -750
            // with 50.
            var top = place with { h = 20 };
            if (SDL_GetDisplayBounds(displays[i], &area) && SDL_GetRectIntersection(&top, &area, &common) && common.w >= 80 && common.h >= 10) return true;
        }
        return false;
    }
}
