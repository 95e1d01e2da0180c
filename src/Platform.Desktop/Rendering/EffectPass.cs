/*
 * Paints the effects a camera sees in two rounds, first smoke, then light. In each round the
 * matching effects write their faces into one shared list, which is split into triangles, uploaded
 * and drawn with a single call. Light comes second so that smoke blended over the picture doesn't
 * dim it.
 */
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Lays smoke over the solid world and adds light to it.</summary>
internal sealed class EffectPass
{
    private readonly ShaderProgram _program = new("effects.vert", ["effects.frag"]);
    private readonly EffectList _list = new();
    private readonly StreamBuffer<EffectVertex> _buffer = new([(3, VertexNumber.Float), (2, VertexNumber.Float), (4, VertexNumber.Byte)]);
    private EffectVertex[] _triangles = [];

    public void Draw(Camera camera, in View view)
    {
        // Effects leave the depth buffer as it is, so their faces don't cut into one another.
        Gl.DepthMask(false);
        Blending.Over();
        Paint(camera, view, isSmoke: true);
        Blending.Add();
        Paint(camera, view, isSmoke: false);
        Blending.Off();
        Gl.DepthMask(true);
    }

    private void Paint(Camera camera, in View view, bool isSmoke)
    {
        _list.Clear(camera);
        foreach (var effect in RenderList.Effects)
            if (effect.IsSmoke == isSmoke && camera.Sees(effect.Object.Layer))
                effect.Paint(_list);
        if (_list.Count == 0)
            return;
        int count = SplitIntoTriangles(_list.Vertices);
        _buffer.Use(_triangles.AsSpan(0, count));
        _program.Use();
        _program.Set("viewProjection", view.ViewProjection);
        _program.Set("isSmoke", isSmoke);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)count);
    }

    /// <summary>Writes down the triangles, two for each face of four corners.</summary>
    private int SplitIntoTriangles(ReadOnlySpan<EffectVertex> faces)
    {
        // Expects four vertices in a row for each face: 8 vertices make 2 faces and 12 triangle
        // corners.
        int count = faces.Length / 4 * 6;
        // The array only grows, to twice the need, so that it is rarely made anew. Its end may
        // hold old vertices, which is why callers use the returned count.
        if (count > _triangles.Length)
            _triangles = new EffectVertex[count * 2];
        for (int i = 0, o = 0; i < faces.Length; i += 4, o += 6)
        {
            // Corners 0, 1, 2 and 0, 2, 3 form the triangles, sharing the diagonal from 0 to 2.
            _triangles[o] = _triangles[o + 3] = faces[i];
            _triangles[o + 1] = faces[i + 1];
            _triangles[o + 2] = _triangles[o + 4] = faces[i + 2];
            _triangles[o + 5] = faces[i + 3];
        }
        return count;
    }
}
