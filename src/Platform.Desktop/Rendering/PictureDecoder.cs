using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

internal static class PictureDecoder
{
    /// <summary>Reads the picture in a file; null when it is damaged.</summary>
    public static unsafe Texture? Decode(string kind, byte[] file)
    {
        var image = Raylib.LoadImageFromMemory(kind, file);
        if (!Raylib.IsImageValid(image))
            return null;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        var pixels = new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4).ToArray();
        Raylib.UnloadImage(image);
        return new Texture("picture file", image.Width, image.Height, pixels);
    }
}
