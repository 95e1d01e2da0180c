using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>A ship's shield, which can be seen for some seconds after a hit. The less is left of it, the fainter it glows.</summary>
internal sealed class ShieldGlow(SceneObject shield, MeshRenderer renderer)
{
    private const float FlashLostPerSecond = 0.5f;
    private const float SecondsOfGlow = 4;

    private float _flash;
    private float _glow;
    private float _glowLostPerSecond;

    /// <param name="strength">What is left of the shield, 0 to 1.</param>
    public void Show(float strength)
    {
        shield.SetActive(true);
        _flash = 1;
        _glow = strength;
        _glowLostPerSecond = strength / SecondsOfGlow;
        Apply();
    }

    public void Update()
    {
        if (_glow <= 0)
            return;
        _flash = MathF.Max(0, _flash - FlashLostPerSecond * Clock.Delta);
        _glow = MathF.Max(0, _glow - _glowLostPerSecond * Clock.Delta);
        Apply();
        if (_glow <= 0)
            shield.SetActive(false);
    }

    private void Apply()
    {
        renderer.Overrides.SetFloat(ShaderProperty.Flash, _flash);
        renderer.Overrides.SetFloat(ShaderProperty.Fade, _glow);
    }
}
