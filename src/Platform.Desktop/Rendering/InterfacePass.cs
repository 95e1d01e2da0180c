using System.Numerics;
using Quennarvolt.Platform.Mathematics;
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
    public void Draw(PaintList list) => Draw(list, [new Rect(0, 0, Screen.Width, Screen.Height)]);

    /// <summary>Only what lies in these areas; y down.</summary>
    public void Draw(PaintList list, List<Rect> areas)
    {
        Rlgl.DisableDepthTest();
        Blending.OverPremultiplied();
        _buffer.Use(list.Vertices);
        Rlgl.EnableScissorTest();
        foreach (var command in list.Commands)
        {
            var covered = CoveredBy(list, command);
            foreach (var area in areas)
                if (area.Overlaps(covered))
                {
                    Clip(area, command.Clip, Screen.Height);
                    Draw(list, command, new Vector2(Screen.Width, Screen.Height));
                }
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableScissorTest();
    }

    private static ShaderProgram ProgramOf(string file, params string[] defines) => new("interface.vert", ["interface.glsl", file], defines);

    /// <summary>Much of it is seen without being drawn again: what it shows stays loaded.</summary>
    public void KeepPictures(PaintList list)
    {
        foreach (var command in list.Commands)
        {
            textures.Get(command.Picture);
            textures.Get(list.Atlas);
        }
    }

    private static Rect CoveredBy(PaintList list, in PaintCommand command)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var vertex in list.VerticesOf(command))
            (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
        return Rect.FromCorners(min, max);
    }

    private static void Clip(Rect area, PaintClip? clip, int height)
    {
        var (min, max) = (area.Min, area.Max);
        if (clip is { Area: var inner })
            (min, max) = (Vector2.Max(min, inner.Min), Vector2.Min(max, inner.Max));
        int x = (int)MathF.Floor(min.X);
        int top = (int)MathF.Floor(min.Y);
        int right = (int)MathF.Ceiling(max.X);
        int bottom = (int)MathF.Ceiling(max.Y);
        Rlgl.Scissor(x, height - bottom, Math.Max(0, right - x), Math.Max(0, bottom - top));
    }

    private void Draw(PaintList list, in PaintCommand command, Vector2 window)
    {
        var vertices = list.VerticesOf(command);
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
