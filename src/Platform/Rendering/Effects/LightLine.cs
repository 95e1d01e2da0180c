using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>A line of light through points: beams, lightning and aiming aids.</summary>
public sealed class LightLine : WorldEffect
{
    public List<Vector3> Points = [];

    /// <summary>Half width at the first and at the last point.</summary>
    public float Width = 0.2f;
    public float EndWidth = 0.2f;

    public Color Color = Color.White;
    public Color EndColor = Color.White;

    /// <summary>The points move with the object instead of being places in the world.</summary>
    public bool IsLocal;

    public override void Paint(EffectList list)
    {
        float step = 1f / Math.Max(1, Points.Count - 1);
        for (int i = 0; i + 1 < Points.Count; i++)
            list.Strip(
                WorldPoint(i),
                WorldPoint(i + 1),
                Scalars.Lerp(Width, EndWidth, i * step),
                Scalars.Lerp(Width, EndWidth, (i + 1) * step),
                Color.Lerp(Color, EndColor, i * step),
                Color.Lerp(Color, EndColor, (i + 1) * step)
            );
    }

    private Vector3 WorldPoint(int index) => IsLocal ? Transform.ToWorldPoint(Points[index]) : Points[index];
}
