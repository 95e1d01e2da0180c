using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Brings textures to the graphics card when they are first used. What the game shows has no second copy in the memory: a
/// texture gets its pixels back before it leaves the card.
/// </summary>
internal sealed unsafe class TextureStore(UseClock clock, CameraPictures cameraPictures)
{
    /// <summary>Enough for the pictures on the hub while a race is shown. Single ones that are larger filled the screen before.</summary>
    private static readonly SpareRoom<Texture> SpareRoom = new(6_000_000, SpareBytesOf, Largest: 2_000_000);

    private readonly GraphicsCache<Texture, Upload> _uploads = new(clock, Load, Unload, SpareRoom);

    private readonly record struct Upload(uint Id, bool IsGrey);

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

    private static uint OnePixel(uint color) => GlTexture.Load(1, 1, &color);

    private uint GetUpload(Texture texture)
    {
        uint id = _uploads.Get(texture, texture.Version).Id;
        if (!clock.AreUsesSingle)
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
        int sizeOfMipmaps = texture.HasMipmaps ? Mipmaps.PixelCount(texture.Width, texture.Height) * (isGrey ? 1 : 4) : 0;
        using var mipmaps = new BriefArray<byte>(sizeOfMipmaps);
        if (sizeOfMipmaps > 0)
            Mipmaps.Fill(mipmaps.Items, data, texture.Width, texture.Height, isGrey);
        fixed (
            byte* pixels = data,
                smaller = mipmaps.Items
        )
            return new Upload(GlTexture.Load(texture.Width, texture.Height, pixels, isGrey, smaller, texture.IsTiled), isGrey);
    }

    private static void Unload(Texture? texture, Upload upload)
    {
        texture?.TakeBack(() => GlTexture.Read(upload.Id, texture.Width, texture.Height, upload.IsGrey));
        Gl.DeleteTexture(upload.Id);
    }
}
