using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>A soft spot on the ground below the object: the light that an engine throws, or a shadow with <see cref="WorldEffect.IsSmoke"/>.</summary>
public sealed class GroundSpot : WorldEffect
{
    private const float ShareBesideRealShadow = 0.55f;

    /// <summary>Half the width of the spot, and half its length.</summary>
    public Vector2 HalfSize = new(4, 6);

    /// <summary>Way from the object to the spot, in the object's space. Down leads to the ground.</summary>
    public Vector3 Offset;

    public Color Color = Color.White;

    /// <summary>The spot is the object's shadow. It is weaker where the sun throws a real one.</summary>
    public bool IsShadow;

    public override void Paint(EffectList list)
    {
        float strength = IsShadow && Fidelity.Current.ShadowSoftness > 0 ? ShareBesideRealShadow : 1;
        list.Face(
            Transform.ToWorldPoint(Offset),
            Transform.Right * HalfSize.X,
            Transform.Forward * HalfSize.Y,
            Color.WithAlpha(Color.A * strength)
        );
    }
}
