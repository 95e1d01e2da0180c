using System.Numerics;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Brings what was drawn larger to the size of the target in use, with its first row on top.</summary>
internal sealed class ShrinkPass
{
    private readonly ShaderProgram _program = new("full.vert", ["copy.frag"]);

    /// <param name="reach">How far to the sides neighbours are mixed in, as a share of the picture.</param>
    public void Draw(RenderTarget source, Vector2 reach)
    {
        Gl.Disable(EnableCap.DepthTest);
        _program.Use();
        _program.Set("reach", reach);
        _program.SetTexture("source", source.Texture, 0);
        FullScreenPass.Draw();
    }
}
