using System.Runtime.InteropServices;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A picture of RGBA bytes, or of one byte for each pixel, first row on top. The renderer uploads it when it is first used.</summary>
public class Texture
{
    private byte[]? _pixels;

    public Texture(string name, int width, int height, byte[]? pixels)
    {
        (Name, Width, Height, _pixels) = (name, width, height, pixels);
        LoadedAssets.Add(this);
    }

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>
    /// Null while only the renderer has the picture. It takes the pixels of textures that it shows, and gives them back when it needs the
    /// room.
    /// </summary>
    public virtual byte[]? Pixels
    {
        get => _pixels;
        internal set => _pixels = value;
    }

    /// <summary>
    /// The texture repeats outside 0 to 1 instead of continuing its edge. It also stays sharp at low angles, as roads and walls need it.
    /// </summary>
    public bool IsTiled { get; init; }

    /// <summary>Keeps smaller versions for far surfaces.</summary>
    public bool HasMipmaps { get; init; } = true;

    /// <summary>A picture of one colour.</summary>
    public static Texture Solid(Color color, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Fill(color.ToRgba());
        return new("plain", width, height, pixels);
    }

    /// <summary>Changes whenever the pixels do.</summary>
    internal virtual int Version => 0;

    /// <summary>Called when the renderer needs the room of its copy, whose pixels can still be read.</summary>
    internal virtual void TakeBack(Func<byte[]> readPixels) => Pixels ??= readPixels();
}

/// <summary>A picture that is painted when it is shown, and again when that happens after a long time.</summary>
public sealed class LazyTexture(string name, int width, int height, Func<byte[]> paint) : Texture(name, width, height, null)
{
    public override byte[]? Pixels
    {
        get => paint();
        internal set { }
    }

    internal override void TakeBack(Func<byte[]> readPixels) { }
}

/// <summary>A picture that a camera draws, for the interface and for surfaces. Its owner disposes it.</summary>
public sealed class RenderTexture(string name, int width, int height) : Texture(name, width, height, null), IDisposable
{
    public bool IsDisposed { get; private set; }

    public void Dispose() => IsDisposed = true;
}
