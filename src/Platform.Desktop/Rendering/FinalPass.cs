using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Turns the drawn scene into the finished view: light shines, edges get smooth, speed blurs.</summary>
internal sealed class FinalPass
{
    private readonly ShaderProgram _plain = new("full.vert", ["plain.frag"]);
    private readonly ShaderProgram _final = new("full.vert", ["final.frag"]);
    private readonly Bloom _bloom = new();

    /// <summary>Draws what needs targets of its own. To be called before the window is in use.</summary>
    public void Prepare(RenderTarget scene, int width, int height)
    {
        if (Fidelity.Current.HasBloom)
            _bloom.Make(scene, width, height);
    }

    /// <summary>Draws the finished view into a part of the window, which has to be in use.</summary>
    public void Draw(RenderTarget scene, Atmosphere air, int x, int y, int width, int height, float coveredBelow)
    {
        Gl.Viewport(x, y, (uint)width, (uint)height);
        Blending.Off();
        RenderTarget.LeaveOut(coveredBelow, width, height);
        Finish(scene, air);
        Gl.Disable(EnableCap.ScissorTest);
        Gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }

    private void Finish(RenderTarget scene, Atmosphere air)
    {
        var fidelity = Fidelity.Current;
        if (!fidelity.HasBloom && !fidelity.SmoothsEdges)
        {
            _plain.Use();
            _plain.SetTexture("source", scene.Texture, 0);
            FullScreenPass.Draw();
            return;
        }
        _final.Use();
        _final.Set("pixel", new Vector2(1f / scene.Width, 1f / scene.Height));
        _final.Set("bloom", fidelity.HasBloom ? air.Bloom : 0);
        _final.Set("smoothsEdges", fidelity.SmoothsEdges);
        _final.Set("speedBlur", fidelity.HasSpeedBlur ? ViewEffects.SpeedBlur : 0);
        _final.Set("vignette", ViewEffects.Vignette);
        _final.Set("vanishingPoint", ViewEffects.VanishingPoint);
        _final.Set("sharpSpot", ViewEffects.SharpSpot);
        _final.SetTexture("source", scene.Texture, 0);
        _final.SetTexture("bloomNear", _bloom.Near ?? scene.Texture, 1);
        _final.SetTexture("bloomFar", _bloom.Far ?? scene.Texture, 2);
        FullScreenPass.Draw();
    }
}
