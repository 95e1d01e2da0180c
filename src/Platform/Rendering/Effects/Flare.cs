using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>A glow at the object's position that always faces the camera.</summary>
public sealed class Flare : WorldEffect
{
    public float Size = 1;
    public Color Color = Color.White;
    public Vector3 Offset;

    public override void Paint(EffectList list) => list.Flare(Transform.ToWorldPoint(Offset), Size, Color);
}
