using Quennarvolt.Platform.Statics;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Runs the shader in use once for each pixel of the target.</summary>
internal static class FullScreenPass
{
    [NeedsNoReset]
    private static uint _noVertices;

    public static void Draw()
    {
        if (_noVertices == 0)
            _noVertices = Gl.GenVertexArray();
        Gl.BindVertexArray(_noVertices);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
