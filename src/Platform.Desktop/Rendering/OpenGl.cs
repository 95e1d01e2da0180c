using Quennarvolt.Platform.Statics;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>The library that everything is drawn with. It belongs to the window, of which there is one.</summary>
internal static class OpenGl
{
    [NeedsNoReset]
    public static GL Gl { get; private set; } = null!;

    /// <summary>To be called once the window is open.</summary>
    public static void Connect()
    {
        Gl = GL.GetApi(static function => SDL_GL_GetProcAddress(function));
        // Pictures have no gaps between their rows.
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        // What is drawn twice at the same place covers itself, and the sky lies at the very end.
        Gl.DepthFunc(DepthFunction.Lequal);
    }
}
