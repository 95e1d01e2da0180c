/*
 * Wraps an SDL surface that each snapshot owns until Dispose. Take and White make new ones and
 * ScaledBy makes a scaled copy, so each result has to be disposed by itself, while Add changes the
 * picture it is called on.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop;

/// <summary>A picture of the window that can be saved.</summary>
internal sealed unsafe class Snapshot : IDisposable
{
    private readonly SDL_Surface* _pixels;

    private Snapshot(SDL_Surface* pixels) => _pixels = pixels;

    public int Width => _pixels->w;

    public int Height => _pixels->h;

    /// <summary>Takes what was drawn last, before it is shown.</summary>
    public static Snapshot Take()
    {
        var pixels = SDL_CreateSurface(Screen.Width, Screen.Height, SDL_PIXELFORMAT_RGBX32);
        // Reads from the framebuffer that is bound for reading at this moment.
        Gl.ReadPixels(0, 0, (uint)Screen.Width, (uint)Screen.Height, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)pixels->pixels);
        // OpenGL delivers the bottom row first, but a surface begins with the top one.
        SDL_FlipSurface(pixels, SDL_FlipMode.SDL_FLIP_VERTICAL);
        return new Snapshot(pixels);
    }

    public static Snapshot White(int width, int height)
    {
        var pixels = SDL_CreateSurface(width, height, SDL_PIXELFORMAT_RGBX32);
        SDL_ClearSurface(pixels, 1, 1, 1, 1);
        return new Snapshot(pixels);
    }

    /// <summary>
    /// Sizes are cut to whole pixels: a width of 101 scaled by 0.5 becomes 50.
    /// </summary>
    public Snapshot ScaledBy(float scale) =>
        new(SDL_ScaleSurface(_pixels, (int)(Width * scale), (int)(Height * scale), SDL_ScaleMode.SDL_SCALEMODE_LINEAR));

    /// <summary>Lays another picture onto this one.</summary>
    public void Add(Snapshot other, int x, int y)
    {
        // Only the position counts here: the size comes from the other picture, and what sticks
        // out is clipped.
        var target = new SDL_Rect { x = x, y = y };
        SDL_BlitSurface(other._pixels, null, _pixels, &target);
    }

    /// <summary>Saves the picture as a PNG file.</summary>
    public void Save(string file)
    {
        // A failure is only logged, so the caller goes on without learning of it.
        if (!SDL_SavePNG(_pixels, file))
            Log.Error($"The picture could not be written to {file}");
    }

    public void Dispose() => SDL_DestroySurface(_pixels);
}
