using Quennarvolt.Platform.Mathematics;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>A picture on the graphics card that can be drawn into.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint _frame;
    private readonly uint _depth;
    private readonly bool _ownsDepth;

    /// <param name="depthOf">Another target of the same size that was drawn to before. Both then use its depth.</param>
    public RenderTarget(int width, int height, bool hasDepth = false, bool isDepthOnly = false, RenderTarget? depthOf = null)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        _frame = Gl.GenFramebuffer();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Texture = isDepthOnly ? GlTexture.LoadDepth(Width, Height) : GlTexture.Load(Width, Height, null);
        var attachment = isDepthOnly ? FramebufferAttachment.DepthAttachment : FramebufferAttachment.ColorAttachment0;
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, attachment, TextureTarget.Texture2D, Texture, 0);
        if (isDepthOnly)
        {
            Gl.DrawBuffer(DrawBufferMode.None);
            Gl.ReadBuffer(ReadBufferMode.None);
        }
        _ownsDepth = hasDepth;
        _depth = hasDepth ? MakeDepth() : depthOf?._depth ?? 0;
        if (HasDepth)
            Gl.FramebufferRenderbuffer(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.DepthAttachment,
                RenderbufferTarget.Renderbuffer,
                _depth
            );
    }

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    public bool HasDepth => _depth != 0;

    /// <summary>Makes this the target: everything is drawn here until another one or the window is used.</summary>
    public void Use()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Uses the target and empties it, ready for solid things.</summary>
    public void Clear(Color color = default)
    {
        Use();
        Gl.ClearColor(color.R, color.G, color.B, color.A);
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthMask(true);
        Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    public static void UseWindow(int width, int height)
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>Keeps the lower share of the target in use from being drawn to.</summary>
    public static void LeaveOut(float below, int width, int height)
    {
        if (below <= 0)
            return;
        int rows = (int)(height * below);
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor(0, rows, (uint)width, (uint)(height - rows));
    }

    /// <summary>Makes the smaller versions that are read for far or blurred surfaces.</summary>
    public void MakeMipmaps()
    {
        GlTexture.SetFilter(Texture, hasMipmaps: true);
        Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    /// <summary>
    /// Ends the drawing and leaves the texture to the caller. As long as it could be drawn into, drivers might keep a second copy of it
    /// without the smaller versions.
    /// </summary>
    public uint Finish()
    {
        Gl.DeleteFramebuffer(_frame);
        return Texture;
    }

    /// <summary>The picture as bytes of red, green, blue and alpha.</summary>
    public byte[] ReadPixels() => GlTexture.Read(Texture, Width, Height);

    public void Dispose()
    {
        Gl.DeleteTexture(Texture);
        Gl.DeleteFramebuffer(_frame);
        if (_ownsDepth)
            Gl.DeleteRenderbuffer(_depth);
    }

    private uint MakeDepth()
    {
        uint depth = Gl.GenRenderbuffer();
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        Gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent, (uint)Width, (uint)Height);
        return depth;
    }
}
