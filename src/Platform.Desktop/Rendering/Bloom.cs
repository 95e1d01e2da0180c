/*
 * Makes two blurred textures from the bright parts of a scene, at a quarter and a twelfth of the
 * given size. Make filters the scene into the near target, then blurs back and forth between pairs
 * of targets, since a pass can't read the texture it writes. The far pair starts from the finished
 * near picture, so the order of passes matters. Near and Far stay null until Make has run.
 */
using System.Numerics;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What glows shines into its surroundings: once near, once far.</summary>
internal sealed class Bloom
{
    private readonly ShaderProgram _bright = new("full.vert", ["bright.frag"]);
    private readonly ShaderProgram _blur = new("full.vert", ["blur.frag"]);
    private RenderTarget? _near;
    private RenderTarget? _nearOther;
    private RenderTarget? _far;
    private RenderTarget? _farOther;

    /// <summary>Null before the first frame with bloom.</summary>
    public uint? Near => _near?.Texture;

    /// <summary>
    /// The last pass of Make writes to the second far target, while the near result ends in the
    /// first near one.
    /// </summary>
    public uint? Far => _farOther?.Texture;

    public void Make(RenderTarget scene, int width, int height)
    {
        Resize(width, height);
        Run(_bright, scene, _near!, new Vector2(1f / scene.Width, 1f / scene.Height));
        Run(_blur, _near!, _nearOther!, new Vector2(1f / _near!.Width, 0));
        Run(_blur, _nearOther!, _near, new Vector2(0, 1f / _near.Height));
        Run(_blur, _near, _far!, new Vector2(1f / _far!.Width, 0));
        Run(_blur, _far, _farOther!, new Vector2(0, 1f / _far.Height));
        // The second round takes steps of 1.6 pixels, which spreads the far glow wider.
        Run(_blur, _farOther!, _far, new Vector2(1.6f / _far.Width, 0));
        Run(_blur, _far, _farOther!, new Vector2(0, 1.6f / _far.Height));
    }

    private static void Run(ShaderProgram program, RenderTarget from, RenderTarget to, Vector2 pixel)
    {
        to.Use();
        Blending.Off();
        program.Use();
        program.Set("pixel", pixel);
        program.SetTexture("source", from.Texture, 0);
        FullScreenPass.Draw();
    }

    private void Resize(int width, int height)
    {
        // Checking the near size is enough: a twelfth, rounded down, is a third of the rounded
        // quarter. 1920 and 1923 both give 480 and 160.
        if (_near is not null && _near.Width == width / 4 && _near.Height == height / 4)
            return;
        _near?.Dispose();
        _nearOther?.Dispose();
        _far?.Dispose();
        _farOther?.Dispose();
        _near = new RenderTarget(width / 4, height / 4);
        _nearOther = new RenderTarget(width / 4, height / 4);
        _far = new RenderTarget(width / 12, height / 12);
        _farOther = new RenderTarget(width / 12, height / 12);
    }
}
