using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// One picture with the distance fields of all glyphs and icons. Their places are known at once; the picture itself is
/// drawn, or read from the cache, when the renderer asks for it.
/// </summary>
internal sealed class GlyphAtlas() : Texture("glyphs", Across, Down, null)
{
    private const int Across = 2048;
    private const int Down = 2560;
    private const int CacheVersion = 1;

    private readonly List<Cell> _cells = [];
    private readonly IncrementalHash _content = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
    private readonly Lock _making = new();
    private byte[]? _pixels;
    private int _x;
    private int _y;
    private int _rowHeight;

    private readonly record struct Cell(Func<Outline> ReadOutline, Matrix3x2 Place, int Start, int Width, int Height);

    /// <summary>The picture, which any thread may ask for. The renderer then waits for what is left to do.</summary>
    public override byte[]? Pixels
    {
        get
        {
            lock (_making)
                return _pixels ??= Cache.Read(Name, Source) ?? DrawAndCache();
        }
        internal set => _pixels = value;
    }

    /// <summary>What the picture was made from, to tell an old one in the cache from a new one.</summary>
    private string Source => $"{CacheVersion} {Across} {Down} {Convert.ToHexString(_content.GetCurrentHash())}";

    /// <summary>Tells what outlines are read from, so that an old picture in the cache is noticed.</summary>
    public void AddSource(ReadOnlySpan<byte> data) => _content.AppendData(data);

    /// <summary>Finds room for an outline that lies within the given bounds, in ems. It is read when the picture is drawn.</summary>
    public Glyph Add(Func<Outline> readOutline, Rect bounds, float pixelsPerEm, float advance)
    {
        if (bounds.Width <= 0)
            return new Glyph(default, default, advance, 0);
        var min = Vector2.Round(bounds.Min * pixelsPerEm - new Vector2(DistanceField.Reach + 0.5f));
        var max = Vector2.Round(bounds.Max * pixelsPerEm + new Vector2(DistanceField.Reach + 0.5f));
        int width = (int)(max.X - min.X);
        int height = (int)(max.Y - min.Y);
        if (_x + width > Across)
        {
            _x = 0;
            _y += _rowHeight + 1;
            _rowHeight = 0;
        }
        if (_y + height > Down)
            throw new InvalidOperationException("The atlas is too small for all glyphs and icons");

        var place = new Matrix3x2(pixelsPerEm, 0, 0, -pixelsPerEm, -min.X, max.Y);
        _cells.Add(new Cell(readOutline, place, _y * Across + _x, width, height));
        // One more letter moves all that follow, so the places are part of what the picture was made from.
        _content.AppendData(MemoryMarshal.AsBytes<float>([bounds.X, bounds.Y, bounds.Width, bounds.Height, pixelsPerEm, _x, _y]));
        var uv = new Rect(_x / (float)Across, _y / (float)Down, width / (float)Across, height / (float)Down);
        _x += width + 1;
        _rowHeight = Math.Max(_rowHeight, height);
        return new Glyph(uv, Rect.FromCorners(min / pixelsPerEm, max / pixelsPerEm), advance, 2 * DistanceField.Reach / pixelsPerEm);
    }

    private byte[] DrawAndCache()
    {
        var pixels = new byte[Across * Down];
        Parallel.ForEach(
            _cells,
            // Half of the processor's cores stay free for what the first screens need.
            new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            cell =>
                DistanceField.Draw(
                    cell.ReadOutline().Placed(cell.Place),
                    pixels.AsSpan(cell.Start),
                    Across,
                    cell.Width,
                    cell.Height
                )
        );
        Cache.Write(Name, Source, pixels);
        return pixels;
    }
}
