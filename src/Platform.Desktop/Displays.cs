using Quennarvolt.Platform.Mathematics;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop;

/// <summary>The machine's displays.</summary>
internal static unsafe class Displays
{
    /// <summary>Where the displays lie on the desktop, from the upper left, in the units of windows.</summary>
    public static Rect[] Areas => ForEach(AreaOf);

    /// <summary>Width and height of each in pixels.</summary>
    public static (int Width, int Height)[] Sizes =>
        ForEach(static display =>
        {
            var mode = SDL_GetDesktopDisplayMode(display);
            return mode is null ? default : ((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density));
        });

    /// <summary>Keeps the displays from being dimmed and locked, or leaves that to the system.</summary>
    public static void KeepAwake(bool isAwake)
    {
        if (SDL_ScreenSaverEnabled() != isAwake)
            return;
        if (isAwake)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    public static Rect AreaOf(SDL_DisplayID display)
    {
        SDL_Rect area;
        SDL_GetDisplayBounds(display, &area);
        return new Rect(area.x, area.y, area.w, area.h);
    }

    /// <summary>The part of the display that task bars and panels leave free.</summary>
    public static Rect RoomOn(SDL_DisplayID display)
    {
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(display, &room) ? new Rect(room.x, room.y, room.w, room.h) : AreaOf(display);
    }

    /// <summary>Pictures that the display shows in a second; 0 if it doesn't tell.</summary>
    public static float RateOf(SDL_DisplayID display)
    {
        var mode = SDL_GetCurrentDisplayMode(display);
        return mode is null ? 0 : mode->refresh_rate;
    }

    private static T[] ForEach<T>(Func<SDL_DisplayID, T> read)
    {
        using var displays = SDL_GetDisplays();
        var results = new T[displays?.Count ?? 0];
        for (int i = 0; i < results.Length; i++)
            results[i] = read(displays![i]);
        return results;
    }
}
