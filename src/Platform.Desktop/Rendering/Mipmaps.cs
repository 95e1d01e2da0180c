using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// The smaller versions of a texture. Given along with it, the driver needs room for it only once; made by a driver
/// without a graphics card, they take several times as long.
/// </summary>
internal static class Mipmaps
{
    private const uint EvenBytes = 0x00ff00ff;
    private const uint HalfOfFour = 0x00020002;

    /// <summary>Number of versions down to one pixel, the picture itself included.</summary>
    public static int Count(int width, int height) => 1 + int.Log2(Math.Max(width, height));

    /// <summary>Number of pixels that all smaller versions have together.</summary>
    public static int PixelCount(int width, int height)
    {
        int pixels = 0;
        for (int i = Count(width, height); i > 1; i--)
        {
            (width, height) = (Half(width), Half(height));
            pixels += width * height;
        }
        return pixels;
    }

    /// <summary>Makes the smaller versions of a picture, one after the other, each half as large as the one before.</summary>
    public static void Fill(Span<byte> mipmaps, ReadOnlySpan<byte> picture, int width, int height, bool isGrey)
    {
        for (int i = Count(width, height); i > 1; i--)
        {
            if (isGrey)
                HalveGrey(picture, width, height, mipmaps);
            else
                Halve(MemoryMarshal.Cast<byte, uint>(picture), width, height, MemoryMarshal.Cast<byte, uint>(mipmaps));
            (width, height) = (Half(width), Half(height));
            picture = mipmaps;
            mipmaps = mipmaps[(width * height * (isGrey ? 1 : 4))..];
        }
    }

    public static int Half(int side) => Math.Max(1, side / 2);

    /// <summary>Each pixel is the mean of four; two of its bytes are added at once.</summary>
    private static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        int across = width > 1 ? 1 : 0;
        for (int y = 0, target = 0; y < Half(height); y++)
        {
            var upper = from.Slice(y * 2 * width, width);
            var lower = height > 1 ? from.Slice((y * 2 + 1) * width, width) : upper;
            for (int x = 0; x + across < width; x += 2)
            {
                var (a, b, c, d) = (upper[x], upper[x + across], lower[x], lower[x + across]);
                uint even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + HalfOfFour;
                uint odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + HalfOfFour;
                to[target++] = even >> 2 & EvenBytes | (odd >> 2 & EvenBytes) << 8;
            }
        }
    }

    private static void HalveGrey(ReadOnlySpan<byte> from, int width, int height, Span<byte> to)
    {
        int across = width > 1 ? 1 : 0;
        for (int y = 0, target = 0; y < Half(height); y++)
        {
            var upper = from.Slice(y * 2 * width, width);
            var lower = height > 1 ? from.Slice((y * 2 + 1) * width, width) : upper;
            for (int x = 0; x + across < width; x += 2)
                to[target++] = (byte)((upper[x] + upper[x + across] + lower[x] + lower[x + across] + 2) >> 2);
        }
    }
}
