using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Runs the shader in use once for each pixel of the target.</summary>
internal static class FullPass
{
    private static uint _noVertices;

    public static void Draw()
    {
        if (_noVertices == 0)
            _noVertices = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_noVertices);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.DisableVertexArray();
    }
}
