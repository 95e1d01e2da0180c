using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Draws the interface over everything. Each kind of shape has a small shader of its own: without a graphics card
/// that takes half the time of one shader that knows them all.
/// </summary>
internal sealed class InterfacePass(TextureStore textures, Portions portions)
{
    /// <summary>Shader files by <see cref="PaintKind"/>. Rare glyphs have the shader of other glyphs, but a picture of their own.</summary>
    private static readonly string[] KindFiles = ["panel.frag", "glyph.frag", "picture.frag", "arc.frag"];

    private readonly ShaderProgram[] _sharp = Array.ConvertAll(KindFiles, static file => ProgramOf(file));
    private readonly ShaderProgram[] _softAtClip = Array.ConvertAll(KindFiles, static file => ProgramOf(file, "HAS_SOFT_CLIP"));
    private readonly StreamBuffer<PaintVertex> _buffer = new([
        (2, VertexNumber.Float),
        (2, VertexNumber.Float),
        (4, VertexNumber.Byte),
        (4, VertexNumber.Byte),
        (4, VertexNumber.Float),
        (4, VertexNumber.Float),
    ]);

    /// <summary>Draws the whole interface into a target as large as the window.</summary>
    public void Draw(PaintList list) => Draw(list, [new Rect(0, 0, Screen.Width, Screen.Height)]);

    /// <summary>Draws only what lies in these areas of the window; y down.</summary>
    public void Draw(PaintList list, List<Rect> areas)
    {
        Gl.Disable(EnableCap.DepthTest);
        Blending.OverPremultiplied();
        _buffer.Use(list.Vertices);
        Gl.Enable(EnableCap.ScissorTest);
        foreach (var command in list.Commands)
        {
            var vertices = list.VerticesOf(command);
            for (int start = 0, end; start < vertices.Length; start = end)
            {
                end = EndOfKind(vertices, start);
                var covered = AreaOf(vertices[start..end]);
                bool isReady = false;
                foreach (var area in areas)
                    if (area.Overlaps(covered))
                    {
                        if (!isReady)
                            Use((int)vertices[start].Kind.X, list, command);
                        isReady = true;
                        Clip(area, command.Clip, Screen.Height);
                        Gl.DrawArrays(PrimitiveType.Triangles, command.FirstVertex + start, (uint)(end - start));
                        portions.Add((end - start) / 3);
                    }
            }
        }
        Gl.Disable(EnableCap.ScissorTest);
    }

    private static ShaderProgram ProgramOf(string file, params string[] defines) =>
        new("interface.vert", ["interface.glsl", "hue.glsl", file], defines);

    /// <summary>Keeps all pictures of the interface loaded: much of it is seen without being drawn again.</summary>
    public void KeepPictures(PaintList list)
    {
        foreach (var command in list.Commands)
        {
            textures.Get(command.Picture);
            textures.Get(list.Atlas);
        }
    }

    /// <summary>Where the triangles of one kind end, which follow each other.</summary>
    private static int EndOfKind(ReadOnlySpan<PaintVertex> vertices, int start)
    {
        int end = start + 3;
        while (end < vertices.Length && vertices[end].Kind.X == vertices[start].Kind.X)
            end += 3;
        return end;
    }

    private static Rect AreaOf(ReadOnlySpan<PaintVertex> vertices)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var vertex in vertices)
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
        Gl.Scissor(x, height - bottom, (uint)Math.Max(0, right - x), (uint)Math.Max(0, bottom - top));
    }

    private void Use(int kind, PaintList list, in PaintCommand command)
    {
        bool isRareGlyph = kind == PaintKind.RareGlyph;
        var program = Use(isRareGlyph ? PaintKind.Glyph : kind, command.Clip);
        program.Set("size", new Vector2(Screen.Width, Screen.Height));
        program.SetTexture("atlas", textures.Get(isRareGlyph ? list.RareGlyphs : list.Atlas), 0);
        program.SetTexture("picture", textures.Get(command.Picture), 1);
        program.Set("isUpsideDown", command.Picture is RenderTexture);
    }

    private ShaderProgram Use(int kind, PaintClip? clip)
    {
        if (clip is not { } soft || soft.Softness == Vector2.Zero)
        {
            _sharp[kind].Use();
            return _sharp[kind];
        }
        var program = _softAtClip[kind];
        program.Use();
        program.Set("clipSoftness", soft.Softness);
        program.Set("clipMin", new Vector2(soft.Area.X, Screen.Height - soft.Area.Max.Y));
        program.Set("clipMax", new Vector2(soft.Area.Max.X, Screen.Height - soft.Area.Y));
        return program;
    }
}
