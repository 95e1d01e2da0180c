/*
 * Holds a screen's pixels in one byte array and answers the questions that tests ask about them:
 * how much two pictures differ, whether a pixel has a certain colour, and how many colours there
 * are. The indexer alone knows the layout, and the comparisons, Shrunk and FilmStrip go through
 * it. Save hands the same array to SDL without a copy.
 */
using Quennarvolt.Platform.Mathematics;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Window.Tests;

/// <summary>What a display showed; rows from the top.</summary>
internal sealed class Picture(int width, int height)
{
    private const int PixelBytes = 3;

    /// <summary>
    /// Red, green and blue of each pixel, row after row without padding; Save relies on this. A new
    /// picture is black.
    /// </summary>
    private readonly byte[] _pixels = new byte[width * height * PixelBytes];

    public int Width { get; } = width;

    public int Height { get; } = height;

    public (byte R, byte G, byte B) this[int x, int y]
    {
        get
        {
            // In a picture 720 wide, pixel (2, 1) starts at (720 + 2) * 3 = 2166. An x beyond the
            // width would land in the next row instead of failing.
            int at = (y * Width + x) * PixelBytes;
            return (_pixels[at], _pixels[at + 1], _pixels[at + 2]);
        }
        set
        {
            int at = (y * Width + x) * PixelBytes;
            (_pixels[at], _pixels[at + 1], _pixels[at + 2]) = value;
        }
    }

    /// <summary>The share of pixels in an area that clearly differ, 0 to 1.</summary>
    public double DifferenceTo(Picture other, int left, int top, int areaWidth, int areaHeight)
    {
        int different = 0;
        for (int y = top; y < top + areaHeight; y++)
        for (int x = left; x < left + areaWidth; x++)
        {
            var (r, g, b) = this[x, y];
            var (otherR, otherG, otherB) = other[x, y];
            // The three channels are added up: 10 in each makes 30 and still counts as equal, 11
            // in one of them is different.
            if (Math.Abs(r - otherR) + Math.Abs(g - otherG) + Math.Abs(b - otherB) > 30)
                different++;
        }
        // The cast comes before the division, which would otherwise give only 0 or 1. The area
        // must not be empty, as 0 / 0.0 is not a number.
        return different / (double)(areaWidth * areaHeight);
    }

    /// <inheritdoc cref="DifferenceTo(Picture, int, int, int, int)"/>
    public double DifferenceTo(Picture other, Spot spot) =>
        DifferenceTo(other, spot.X - spot.Width / 2, spot.Y - spot.Height / 2, spot.Width, spot.Height);

    public bool IsLike(int x, int y, Color color)
    {
        var (r, g, b) = this[x, y];
        // Channels of Color run from 0 to 1, those of a pixel to 255. The sum may be off by less
        // than 60, an average of 20 a channel.
        return Math.Abs(r - color.R * 255) + Math.Abs(g - color.G * 255) + Math.Abs(b - color.B * 255) < 60;
    }

    /// <summary>A smaller picture, with one pixel out of each square of so many pixels' side.</summary>
    public Picture Shrunk(int times)
    {
        // Pixels that do not fill a whole square at the right or lower edge are left out: 723 / 5
        // gives 144.
        var small = new Picture(Width / times, Height / times);
        for (int y = 0; y < small.Height; y++)
        for (int x = 0; x < small.Width; x++)
            small[x, y] = this[x * times, y * times];
        return small;
    }

    public int CountColors()
    {
        // Tests take more than 200 colours as the sign that a scene has been drawn.
        var colors = new HashSet<(byte, byte, byte)>();
        for (int y = 0; y < Height; y++)
        for (int x = 0; x < Width; x++)
            colors.Add(this[x, y]);
        return colors.Count;
    }

    /// <summary>Saves the picture as a PNG file.</summary>
    public unsafe void Save(string file)
    {
        // The path needs a folder, because CreateDirectory rejects the empty name that a bare file
        // name leaves.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The surface only points at the array, so the array must not move until the surface is
        // destroyed.
        fixed (byte* pixels = _pixels)
        {
            var picture = SDL_CreateSurfaceFrom(Width, Height, SDL_PixelFormat.SDL_PIXELFORMAT_RGB24, (nint)pixels, Width * PixelBytes);
            bool isSaved = SDL_SavePNG(picture, file);
            // Comes before the check, so that a failed save frees the surface, too.
            SDL_DestroySurface(picture);
            if (!isSaved)
                throw new IOException($"The picture could not be written to {file}");
        }
    }
}
