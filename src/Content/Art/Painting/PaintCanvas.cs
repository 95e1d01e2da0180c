using System.Runtime.InteropServices;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Painting;

/// <summary>A texture in the making, which ends the canvas. On models, alpha below 1 makes a pixel glow.</summary>
public sealed class PaintCanvas(int width, int height)
{
    private readonly BriefArray<byte> _pixels = new(width * height * 4);

    public int Width { get; } = width;

    public int Height { get; } = height;

    public Color this[int x, int y]
    {
        get
        {
            var pixel = PixelAt(x, y);
            return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
        }
        set
        {
            var pixel = PixelAt(x, y);
            pixel[0] = Byte(value.R);
            pixel[1] = Byte(value.G);
            pixel[2] = Byte(value.B);
            pixel[3] = Byte(value.A);
        }
    }

    public void Fill(Func<int, int, Color> colorAt) =>
        Parallel.For(
            0,
            Height,
            y =>
            {
                for (int x = 0; x < Width; x++)
                    this[x, y] = colorAt(x, y);
            }
        );

    /// <summary>Fills a rectangle given by its corners in pixels, the second one excluded.</summary>
    public void Fill(int left, int top, int right, int bottom, Color color)
    {
        (left, right) = (Math.Max(0, left), Math.Min(Width, right));
        if (left >= right)
            return;
        uint pixel = MemoryMarshal.Read<uint>([Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A)]);
        var pixels = MemoryMarshal.Cast<byte, uint>(_pixels.Items);
        for (int y = Math.Max(0, top); y < Math.Min(Height, bottom); y++)
            pixels.Slice(y * Width + left, right - left).Fill(pixel);
    }

    public void Blend(int x, int y, Color color, float share)
    {
        if (share > 0 && x >= 0 && y >= 0 && x < Width && y < Height)
            this[x, y] = Color.Lerp(this[x, y], color, share);
    }

    /// <summary>Makes a texture that is only painted when it is shown.</summary>
    public static Texture PaintLater(string name, int width, int height, Action<PaintCanvas> paint, bool isTiled = false) =>
        new LazyTexture(
            name,
            width,
            height,
            () =>
            {
                var canvas = new PaintCanvas(width, height);
                paint(canvas);
                return canvas.TakePixels();
            }
        )
        {
            IsTiled = isTiled,
        };

    public Texture ToTexture(string name, bool isTiled = false) => new(name, Width, Height, TakePixels()) { IsTiled = isTiled };

    /// <summary>
    /// Makes a texture for things in the 3D view. Where that is drawn in low fidelity, half the width and height are enough.
    /// </summary>
    public Texture ToSurface(string name, bool isTiled = false) => (Fidelity.IsSimple ? Halved() : this).ToTexture(name, isTiled);

    private Span<byte> PixelAt(int x, int y) => _pixels.Items.Slice((y * Width + x) * 4, 4);

    private byte[] TakePixels()
    {
        byte[] pixels = _pixels.Items.ToArray();
        _pixels.Dispose();
        return pixels;
    }

    /// <summary>The canvas at half its width and height: each pixel is the mean of four.</summary>
    private PaintCanvas Halved()
    {
        var half = new PaintCanvas(Width / 2, Height / 2);
        var from = _pixels.Items;
        var to = half._pixels.Items;
        int row = Width * 4;
        for (int y = 0; y < half.Height; y++)
        for (int x = 0; x < half.Width; x++)
        for (int channel = 0; channel < 4; channel++)
        {
            int i = y * 2 * row + x * 8 + channel;
            to[(y * half.Width + x) * 4 + channel] = (byte)((from[i] + from[i + 4] + from[i + row] + from[i + row + 4] + 2) / 4);
        }
        _pixels.Dispose();
        return half;
    }

    private static byte Byte(float channel) => (byte)(Scalars.Clamp01(channel) * 255 + 0.5f);
}
