using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// One picture with the distance fields of all glyphs and icons. Their areas are known at once; the picture itself is
/// drawn, or read from the cache, when the renderer asks for it.
/// </summary>
internal sealed class GlyphAtlas() : GlyphPicture("glyphs", 2048, 2560)
{
    private const int CacheVersion = 1;

    private readonly List<(Func<Outline> ReadOutline, Cell Cell)> _glyphs = [];
    private readonly IncrementalHash _content = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
    private readonly Lock _making = new();
    private byte[]? _pixels;

    /// <summary>The picture, which any thread may ask for. The renderer then waits for what is left to do.</summary>
    public override byte[]? Pixels
    {
        get
        {
            string source;
            byte[] drawn;
            lock (_making)
            {
                source = Source;
                if ((_pixels ??= Cache.Read(Name, source)) is { } known)
                    return known;
                _pixels = drawn = Draw();
            }
            // Other threads have the picture by now.
            Cache.Write(Name, source, drawn);
            return drawn;
        }
        internal set => _pixels = value;
    }

    /// <summary>What the picture was made from, to tell an old one in the cache from a new one.</summary>
    private string Source => $"{CacheVersion} {Width} {Height} {Convert.ToHexString(_content.GetCurrentHash())}";

    /// <summary>Tells what outlines are read from, so that an old picture in the cache is noticed.</summary>
    public void AddSource(ReadOnlySpan<byte> data) => _content.AppendData(data);

    /// <summary>Finds room for an outline that lies within the given bounds, in ems. It is read when the picture is drawn.</summary>
    public Glyph Add(Func<Outline> readOutline, Rect bounds, float pixelsPerEm, float advance)
    {
        if (bounds.Width <= 0)
            return new Glyph(default, default, advance, 0);
        if (TakeRoom(bounds, pixelsPerEm, advance, out var cell) is not { } glyph)
            throw new InvalidOperationException("The atlas is too small for all glyphs and icons");
        _glyphs.Add((readOutline, cell));
        // One more letter moves all that follow, so the places are part of what the picture was made from.
        _content.AppendData(MemoryMarshal.AsBytes<float>([bounds.X, bounds.Y, bounds.Width, bounds.Height, pixelsPerEm, cell.X, cell.Y]));
        return glyph;
    }

    private byte[] Draw()
    {
        var pixels = new byte[Width * Height];
        Parallel.ForEach(
            _glyphs,
            // Half of the processor's cores stay free for what the first screens need.
            new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            glyph => Draw(glyph.ReadOutline(), glyph.Cell, pixels)
        );
        return pixels;
    }
}
