using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>A picture on the graphics card that can be drawn into.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint _frame;
    private readonly uint _depth;

    /// <param name="depthOf">Another target of the same size that was drawn to before. Both then use its depth.</param>
    public RenderTarget(int width, int height, bool hasDepth = false, bool isDepthOnly = false, RenderTarget? depthOf = null)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        _frame = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(_frame);
        if (isDepthOnly)
        {
            Texture = Rlgl.LoadTextureDepth(Width, Height, false);
            Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        }
        else
        {
            Texture = Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
            TextureStore.SetFilter(Texture, hasMipmaps: false);
            Rlgl.FramebufferAttach(
                _frame,
                Texture,
                FramebufferAttachType.ColorChannel0,
                FramebufferAttachTextureType.Texture2D,
                0
            );
            if (hasDepth || depthOf is not null)
            {
                _depth = depthOf?._depth ?? Rlgl.LoadTextureDepth(Width, Height, true);
                Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
            }
        }
        Rlgl.DisableFramebuffer();
    }

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    public bool HasDepth => _depth != 0;

    /// <summary>Makes this the target: everything is drawn here until another one or the window is used.</summary>
    public void Use()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Uses the target and empties it, ready for solid things.</summary>
    public void Clear(byte red = 0, byte green = 0, byte blue = 0, byte alpha = 0)
    {
        Use();
        Rlgl.ClearColor(red, green, blue, alpha);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
    }

    public static void UseWindow(int width, int height)
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Keeps the lower share of the target in use from being drawn to.</summary>
    public static void LeaveOut(float below, int width, int height)
    {
        if (below <= 0)
            return;
        int rows = (int)(height * below);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(0, rows, width, height - rows);
    }

    /// <summary>Makes the smaller versions that are read for far or blurred surfaces.</summary>
    public void MakeMipmaps()
    {
        int count;
        Rlgl.GenTextureMipmaps(Texture, Width, Height, PixelFormat.UncompressedR8G8B8A8, &count);
        TextureStore.SetFilter(Texture, hasMipmaps: true);
    }

    /// <summary>
    /// Ends the drawing and leaves the texture to the caller. As long as it could be drawn into, drivers might keep a second copy of it
    /// without the smaller versions.
    /// </summary>
    public uint Finish()
    {
        Rlgl.UnloadFramebuffer(_frame);
        return Texture;
    }

    /// <summary>The picture as bytes of red, green, blue and alpha.</summary>
    public byte[] ReadPixels() => ReadPixels(Texture, Width, Height, PixelFormat.UncompressedR8G8B8A8);

    public static byte[] ReadPixels(uint texture, int width, int height, PixelFormat format)
    {
        void* pixels = Rlgl.ReadTexturePixels(texture, width, height, format);
        var copy = new ReadOnlySpan<byte>(pixels, Raylib.GetPixelDataSize(width, height, format)).ToArray();
        Raylib.MemFree(pixels);
        return copy;
    }

    public void Dispose()
    {
        Rlgl.UnloadTexture(Texture);
        Rlgl.UnloadFramebuffer(_frame);
    }
}
