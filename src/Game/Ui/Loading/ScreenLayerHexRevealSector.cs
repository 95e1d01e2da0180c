using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>One side of the hexagon.</summary>
public sealed class ScreenLayerHexReveal_Sector : Component
{
    private const float SLAT_SHRINK_DURATION = 0.15f;
    private const float SLAT_STAGGER_TIME = 0.025f;

    /// <summary>In the order in which they go.</summary>
    public SceneObject[] _slats = [];

    public float _pTotalRevealDuration => _slats.Length * SLAT_STAGGER_TIME + SLAT_SHRINK_DURATION;

    public float _pRevealTime
    {
        set
        {
            for (int i = 0; i < _slats.Length; i++)
            {
                var slat = _slats[i].Transform;
                float gone = (value - SLAT_STAGGER_TIME * i) / SLAT_SHRINK_DURATION;
                slat.LocalScale = slat.LocalScale with { Y = 1 - Scalars.Clamp01(gone) };
            }
        }
    }
}
