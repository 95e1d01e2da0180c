using System.Runtime.InteropServices;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Brings textures to the graphics card when they are first used. What the game shows has no second copy in the memory: a
/// texture gets its pixels back before it leaves the card.
/// </summary>
internal sealed unsafe class TextureStore(FrameCount frames, CameraPictures cameraPictures)
{
    private readonly GraphicsCache<Texture, Upload> _uploads = new(frames, Load, Unload, SpareBytesOf);

    private readonly record struct Upload(uint Id, PixelFormat Format);

    public uint White { get; } = OnePixel(uint.MaxValue);

    public uint Clear { get; } = OnePixel(0);

    public uint Get(Texture? texture) =>
        texture switch
        {
            null => White,
            RenderTexture picture => cameraPictures.Find(picture) ?? Clear,
            ModelPicture { IsFinished: false } => Clear,
            _ => GetUpload(texture),
        };

    public static void SetFilter(uint texture, bool hasMipmaps, bool isTiled = false)
    {
        // Tiled ones cover roads and walls, which are seen at low angles. Software renderers are slow at it, and one was seen
        // to hang in its texture code.
        bool isSharp = isTiled && hasMipmaps && Fidelity.Current.HasSharpTextures && Application.HasGraphicsCard;
        int mixed = Fidelity.IsSimple ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_MIP_LINEAR;
        int smaller = hasMipmaps ? mixed : Rlgl.TEXTURE_FILTER_LINEAR;
        int edge = isTiled ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, smaller);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, edge);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, edge);
        if (isSharp)
            Rlgl.TextureParameters(texture, Rlgl.TEXTURE_FILTER_ANISOTROPIC, 8);
    }

    private static uint OnePixel(uint color) => Rlgl.LoadTexture(&color, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);

    private uint GetUpload(Texture texture)
    {
        uint id = _uploads.Get(texture).Id;
        if (!frames.AreUsesSingle)
            texture.Pixels = null;
        return id;
    }

    /// <summary>
    /// Bytes of a texture that is easily made again. Pictures of models come back from the disk at once, so not all that were ever shown
    /// have to stay.
    /// </summary>
    private static int SpareBytesOf(Texture texture) => texture is ModelPicture ? texture.Width * texture.Height * 4 : 0;

    private static Upload Load(Texture texture)
    {
        byte[] data = texture.Pixels!;
        bool isGrey = data.Length == texture.Width * texture.Height;
        var format = isGrey ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;
        uint id;
        if (texture.HasMipmaps)
            id = LoadWithMipmaps(texture, data, isGrey, format);
        else
            fixed (byte* pixels = data)
                id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, format, 1);
        SetFilter(id, texture.HasMipmaps, texture.IsTiled);
        return new Upload(id, format);
    }

    private static uint LoadWithMipmaps(Texture texture, byte[] data, bool isGrey, PixelFormat format)
    {
        int size = Mipmaps.PixelCount(texture.Width, texture.Height) * (isGrey ? 1 : 4);
        void* pixels = NativeMemory.Alloc((nuint)size);
        var all = new Span<byte>(pixels, size);
        data.CopyTo(all);
        Mipmaps.Fill(all, texture.Width, texture.Height, isGrey);
        uint id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, format, Mipmaps.Count(texture.Width, texture.Height));
        NativeMemory.Free(pixels);
        return id;
    }

    private static void Unload(Texture texture, Upload upload)
    {
        texture.TakeBack(() => RenderTarget.ReadPixels(upload.Id, texture.Width, texture.Height, upload.Format));
        Rlgl.UnloadTexture(upload.Id);
    }
}
