/*
 * Decodes a PNG or JPEG held in memory through SDL, turns it into rows of red, green, blue and
 * alpha bytes, and hands a managed copy to a new Texture.
 */
using Quennarvolt.Platform.Rendering;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Rendering;

internal static unsafe class PictureDecoder
{
    /// <summary>Reads the picture in a file; null when it is damaged.</summary>
    public static Texture? Decode(string kind, byte[] file)
    {
        SDL_Surface* picture;
        fixed (byte* data = file)
        {
            var stream = SDL_IOFromConstMem((nint)data, (nuint)file.Length);
            // Any kind but ".png" is read as JPEG. Passing true makes the loader close the stream,
            // even when it fails.
            picture = kind == ".png" ? SDL_LoadPNG_IO(stream, true) : SDL_LoadJPG_IO(stream, true);
        }
        if (picture is null)
            return null;
        var readable = SDL_ConvertSurface(picture, SDL_PIXELFORMAT_RGBA32);
        var (width, height) = (readable->w, readable->h);
        byte[] pixels = new ReadOnlySpan<byte>((void*)readable->pixels, width * height * 4).ToArray();
        SDL_DestroySurface(readable);
        SDL_DestroySurface(picture);
        return new Texture("picture file", width, height, pixels);
    }
}
