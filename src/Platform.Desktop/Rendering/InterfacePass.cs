using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Draws the interface over everything. Each kind of shape has a small shader of its own: without a graphics card
/// that takes half the time of one shader that knows them all.
/// </summary>
internal sealed class InterfacePass(TextureStore textures, CameraPictures cameraPictures)
{
    /// <summary>In the order of their numbers in <see cref="PaintVertex.Kind"/>.</summary>
    private readonly ShaderProgram[] _kinds =
    [
        new("interface.vert", ["interface.glsl", "panel.frag"]),
        new("interface.vert", ["interface.glsl", "glyph.frag"]),
        new("interface.vert", ["interface.glsl", "picture.frag"]),
        new("interface.vert", ["interface.glsl", "arc.frag"]),
    ];

    private readonly StreamBuffer<PaintVertex> _buffer = new(
        [(2, false), (2, false), (4, true), (4, true), (4, false), (4, false)]
    );

    public void Draw(PaintList list, int width, int height)
    {
        if (list.VertexCount == 0)
            return;
        RenderTarget.UseWindow(width, height);
        Rlgl.DisableDepthTest();
        Blending.OverPremultiplied();
        _buffer.Use(list.Vertices);
        foreach (var kind in _kinds)
        {
            kind.Use();
            kind.Set("size", new Vector2(width, height));
        }
        foreach (var command in list.Commands)
        {
            Clip(command.Clip, height);
            Draw(list, command, height);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableScissorTest();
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

    private void Draw(PaintList list, in PaintCommand command, int height)
    {
        var vertices = list.Vertices.Slice(command.FirstVertex, command.VertexCount);
        uint picture = TextureOf(command.Picture);
        for (int start = 0, end; start < vertices.Length; start = end)
        {
            float kind = vertices[start].Kind.X;
            for (end = start + 3; end < vertices.Length && vertices[end].Kind.X == kind; end += 3) { }

            var program = _kinds[(int)kind];
            program.Use();
            program.SetTexture("atlas", textures.Get(list.Atlas), 0);
            program.SetTexture("picture", picture, 1);
            program.Set("isUpsideDown", command.Picture is RenderTexture);
            SetSoftClip(program, command.Clip, height);
            Rlgl.DrawVertexArray(command.FirstVertex + start, end - start);
        }
    }

    private static void SetSoftClip(ShaderProgram program, PaintClip? clip, int height)
    {
        program.Set("clipSoftness", clip?.Softness ?? Vector2.Zero);
        if (clip is not { Area: var area })
            return;
        program.Set("clipMin", new Vector2(area.X, height - area.Max.Y));
        program.Set("clipMax", new Vector2(area.Max.X, height - area.Y));
    }

    private uint TextureOf(Texture? picture) =>
        picture switch
        {
            ModelPicture { Pixels: null } => textures.Clear,
            RenderTexture target => cameraPictures.Get(target).Texture,
            _ => textures.Get(picture),
        };
}
