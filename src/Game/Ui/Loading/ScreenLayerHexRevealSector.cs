/*
 * Flattens a row of slats along Y from a single elapsed time, which the reveal layer sets on every
 * sector for each step of its tween.
 */
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>The slats of one side of the hexagon.</summary>
public sealed class ScreenLayerHexRevealSector : Component
{
    private const float SlatShrinkDuration = 0.15f;
    private const float SlatStaggerTime = 0.025f;

    /// <summary>In the order in which they shrink away.</summary>
    public SceneObject[] Slats = null!;

    public float TotalRevealDuration => Slats.Length * SlatStaggerTime + SlatShrinkDuration;

    public float RevealTime
    {
        set
        {
            for (int i = 0; i < Slats.Length; i++)
            {
                var slat = Slats[i].Transform;
                // Each slat starts 0.025 s after the one before: at 0.1 s, slat 2 has gone (0.1 -
                // 0.05) / 0.15, a third.
                float gone = (value - SlatStaggerTime * i) / SlatShrinkDuration;
                slat.LocalScale = slat.LocalScale with { Y = 1 - Scalars.Clamp01(gone) };
            }
        }
    }
}
