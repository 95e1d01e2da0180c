using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Textures on the graphics card, known by their numbers. A pixel is red, green, blue and alpha, or one byte of grey.</summary>
internal static unsafe class GlTexture
{
    /// <param name="pixels">Null for a texture that is drawn into.</param>
    /// <param name="mipmaps">All smaller versions, one after the other; null for none.</param>
    public static uint Load(int width, int height, void* pixels, bool isGrey = false, byte* mipmaps = null, bool isTiled = false)
    {
        bool hasMipmaps = mipmaps is not null;
        uint texture = Gl.GenTexture();
        SetFilter(texture, hasMipmaps, isTiled);
        if (isGrey)
        {
            Set(TextureParameterName.TextureSwizzleG, GLEnum.Red);
            Set(TextureParameterName.TextureSwizzleB, GLEnum.Red);
        }
        LoadLevel(0, pixels);
        for (int level = 1, count = hasMipmaps ? Mipmaps.Count(width, height) : 1; level < count; level++)
        {
            (width, height) = (Mipmaps.Half(width), Mipmaps.Half(height));
            LoadLevel(level, mipmaps);
            mipmaps += width * height * BytesOfPixel(isGrey);
        }
        return texture;

        void LoadLevel(int level, void* source)
        {
            var stored = isGrey ? InternalFormat.R8 : InternalFormat.Rgba8;
            Gl.TexImage2D(
                TextureTarget.Texture2D,
                level,
                stored,
                (uint)width,
                (uint)height,
                0,
                FormatOf(isGrey),
                PixelType.UnsignedByte,
                source
            );
        }
    }

    /// <summary>Makes a texture for the distances of what is drawn into it.</summary>
    public static uint LoadDepth(int width, int height)
    {
        uint texture = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Set(TextureParameterName.TextureMinFilter, GLEnum.Nearest);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Nearest);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        const InternalFormat Stored = InternalFormat.DepthComponent;
        Gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            Stored,
            (uint)width,
            (uint)height,
            0,
            PixelFormat.DepthComponent,
            PixelType.UnsignedInt,
            null
        );
        return texture;
    }

    public static void SetFilter(uint texture, bool hasMipmaps, bool isTiled = false)
    {
        // Tiled ones cover roads and walls, which are seen at low angles. Software renderers are slow at it, and one was seen
        // to hang in its texture code.
        bool isSharp = isTiled && hasMipmaps && Fidelity.Current.HasSharpTextures && Application.HasGraphicsCard;
        var mixed = Fidelity.IsSimple ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;
        var edge = isTiled ? GLEnum.Repeat : GLEnum.ClampToEdge;
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Set(TextureParameterName.TextureMinFilter, hasMipmaps ? mixed : GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, edge);
        Set(TextureParameterName.TextureWrapT, edge);
        if (isSharp)
            Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxAnisotropy, 8f);
    }

    public static byte[] Read(uint texture, int width, int height, bool isGrey = false)
    {
        byte[] pixels = GC.AllocateUninitializedArray<byte>(width * height * BytesOfPixel(isGrey));
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Gl.GetTexImage<byte>(TextureTarget.Texture2D, 0, FormatOf(isGrey), PixelType.UnsignedByte, pixels);
        return pixels;
    }

    private static void Set(TextureParameterName name, GLEnum value) => Gl.TexParameter(TextureTarget.Texture2D, name, (int)value);

    private static PixelFormat FormatOf(bool isGrey) => isGrey ? PixelFormat.Red : PixelFormat.Rgba;

    private static int BytesOfPixel(bool isGrey) => isGrey ? 1 : 4;
}
