using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws the interface over everything: one buffer, one shader, a draw call whenever the picture or the clipping changes.</summary>
internal sealed unsafe class InterfacePass(TextureStore textures, PictureMaker pictures)
{
    private readonly ShaderProgram _program = new("interface.vert", "interface.frag");
    private uint _array;
    private uint _buffer;
    private int _capacity;

    public void Draw(PaintList list, int width, int height)
    {
        if (list.VertexCount == 0)
            return;
        foreach (var command in list.Commands)
            if (command.Picture is ModelPicture picture)
                pictures.Get(picture);
        RenderTarget.UseWindow(width, height);
        Upload(list.Vertices);

        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        _program.Use();
        _program.Set("size", new Vector2(width, height));
        _program.SetTexture("atlas", textures.Get(list.Atlas), 0);
        Rlgl.EnableVertexArray(_array);
        foreach (var command in list.Commands)
        {
            Clip(command, height);
            _program.SetTexture("picture", TextureOf(command.Picture), 1);
            _program.Set("isPictureUpsideDown", command.Picture is RenderTexture);
            Rlgl.DrawVertexArray(command.FirstVertex, command.VertexCount);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableScissorTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    private void Clip(PaintCommand command, int height)
    {
        _program.Set("clipSoftness", command.Clip?.Softness ?? Vector2.Zero);
        if (command.Clip is not { Area: var area })
        {
            Rlgl.DisableScissorTest();
            return;
        }
        _program.Set("clipMin", new Vector2(area.X, height - area.Max.Y));
        _program.Set("clipMax", new Vector2(area.Max.X, height - area.Y));
        Rlgl.EnableScissorTest();
        int x = (int)MathF.Floor(area.X);
        int top = (int)MathF.Floor(area.Y);
        int right = (int)MathF.Ceiling(area.X + area.Width);
        int bottom = (int)MathF.Ceiling(area.Y + area.Height);
        Rlgl.Scissor(x, height - bottom, Math.Max(0, right - x), Math.Max(0, bottom - top));
    }

    private uint TextureOf(Texture? picture) =>
        picture switch
        {
            null => textures.White,
            ModelPicture model => pictures.Get(model),
            RenderTexture target => pictures.Get(target).Texture,
            _ => textures.Get(picture),
        };

    private void Upload(ReadOnlySpan<PaintVertex> vertices)
    {
        if (vertices.Length > _capacity)
        {
            if (_array != 0)
            {
                Rlgl.UnloadVertexArray(_array);
                Rlgl.UnloadVertexBuffer(_buffer);
            }
            _capacity = Math.Max(vertices.Length, 16 * 1024) * 2;
            _array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_array);
            _buffer = Rlgl.LoadVertexBuffer(null, _capacity * sizeof(PaintVertex), true);
            VertexLayout.Describe(sizeof(PaintVertex), (2, false), (2, false), (4, true), (4, true), (4, false), (4, false));
            Rlgl.DisableVertexArray();
        }
        fixed (PaintVertex* data = vertices)
            Rlgl.UpdateVertexBuffer(_buffer, data, vertices.Length * sizeof(PaintVertex), 0);
    }
}
