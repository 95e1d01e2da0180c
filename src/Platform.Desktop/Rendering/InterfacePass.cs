using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Draws the interface over everything. Each kind of shape has a small shader of its own: without a graphics card
/// that takes half the time of one shader that knows them all.
/// </summary>
internal sealed class InterfacePass(TextureStore textures)
{
    /// <summary>In the order of their numbers in <see cref="PaintVertex.Kind"/>.</summary>
    private static readonly string[] KindFiles = ["panel.frag", "glyph.frag", "picture.frag", "arc.frag"];

    private readonly ShaderProgram[] _sharp = Array.ConvertAll(KindFiles, static file => ProgramOf(file));
    private readonly ShaderProgram[] _softAtClip = Array.ConvertAll(KindFiles, static file => ProgramOf(file, "HAS_SOFT_CLIP"));
    private readonly StreamBuffer<PaintVertex> _buffer = new(
        [
            (2, VertexNumber.Float),
            (2, VertexNumber.Float),
            (4, VertexNumber.Byte),
            (4, VertexNumber.Byte),
            (4, VertexNumber.Float),
            (4, VertexNumber.Float),
            (1, VertexNumber.Float),
        ]
    );

    /// <summary>Into a target as large as the window.</summary>
    public void Draw(PaintList list) => Draw(list, 0, list.Commands.Count);

    /// <summary>Only some of its commands.</summary>
    public void Draw(PaintList list, int from, int to)
    {
        if (from == to)
            return;
        Rlgl.DisableDepthTest();
        Blending.OverPremultiplied();
        _buffer.Use(list.Vertices);
        for (int i = from; i < to; i++)
        {
            var command = list.Commands[i];
            Clip(command.Clip, Screen.Height);
            Draw(list, command, new Vector2(Screen.Width, Screen.Height));
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableScissorTest();
    }

    private static ShaderProgram ProgramOf(string file, params string[] defines) => new("interface.vert", ["interface.glsl", file], defines);

    /// <summary>Some of its commands are seen without being drawn again: what they show stays loaded.</summary>
    public void KeepPictures(PaintList list, int from, int to)
    {
        for (int i = from; i < to; i++)
            textures.Get(list.Commands[i].Picture);
    }

    private static void Clip(PaintClip? clip, int height)
    {
        if (clip is not { Area: var area })
        {
            Rlgl.DisableScissorTest();
            return;
        }
        Rlgl.EnableScissorTest();
        int x = (int)MathF.Floor(area.X);
        int top = (int)MathF.Floor(area.Y);
        int right = (int)MathF.Ceiling(area.X + area.Width);
        int bottom = (int)MathF.Ceiling(area.Y + area.Height);
        Rlgl.Scissor(x, height - bottom, Math.Max(0, right - x), Math.Max(0, bottom - top));
    }

    private void Draw(PaintList list, in PaintCommand command, Vector2 window)
    {
        var vertices = list.Vertices.Slice(command.FirstVertex, command.VertexCount);
        uint picture = textures.Get(command.Picture);
        for (int start = 0, end; start < vertices.Length; start = end)
        {
            float kind = vertices[start].Kind.X;
            for (end = start + 3; end < vertices.Length && vertices[end].Kind.X == kind; end += 3) { }

            var program = Use((int)kind, command.Clip, window.Y);
            program.Set("size", window);
            program.SetTexture("atlas", textures.Get(list.Atlas), 0);
            program.SetTexture("picture", picture, 1);
            program.Set("isUpsideDown", command.Picture is RenderTexture);
            Rlgl.DrawVertexArray(command.FirstVertex + start, end - start);
        }
    }

    private ShaderProgram Use(int kind, PaintClip? clip, float height)
    {
        if (clip is not { } soft || soft.Softness == Vector2.Zero)
        {
            _sharp[kind].Use();
            return _sharp[kind];
        }
        var program = _softAtClip[kind];
        program.Use();
        program.Set("clipSoftness", soft.Softness);
        program.Set("clipMin", new Vector2(soft.Area.X, height - soft.Area.Max.Y));
        program.Set("clipMax", new Vector2(soft.Area.Max.X, height - soft.Area.Y));
        return program;
    }
}
