using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>A ribbon of light along the way that the object came.</summary>
public sealed class Trail : WorldEffect
{
    private const int PointCount = 16;

    public Color Color = Color.White;

    /// <summary>Half width at the object and at the far end.</summary>
    public float Width = 0.5f;
    public float EndWidth = 0.1f;

    /// <summary>How long a point stays, in seconds.</summary>
    public float Seconds = 0.5f;

    /// <summary>Strength of the whole trail, 0 to 1 and more.</summary>
    public float Strength = 1;

    private readonly (Vector3 Position, double Time)[] _points = new (Vector3, double)[PointCount];
    private int _newest;
    private int _count;

    /// <summary>When the next point is due.</summary>
    private double _timeOfNext;

    /// <summary>Forgets the way so far, such as after a jump to another position.</summary>
    public void Clear() => (_count, _timeOfNext) = (0, 0);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Clear();
    }

    protected override void OnLateUpdate()
    {
        if (Clock.Time < _timeOfNext)
            return;
        _newest = (_newest + 1) % PointCount;
        _points[_newest] = (Transform.Position, Clock.Time);
        _count = Math.Min(_count + 1, PointCount);
        _timeOfNext = Clock.Time + Seconds / (PointCount - 2);
    }

    public override void Paint(EffectList list)
    {
        var from = Transform.Position;
        float fromAge = 0;
        for (int i = 0; i < _count; i++)
        {
            var (to, time) = _points[(_newest - i + PointCount) % PointCount];
            float age = Math.Min(1, (float)(Clock.Time - time) / Seconds);
            list.Strip(from, to, WidthAt(fromAge), WidthAt(age), ColorAt(fromAge), ColorAt(age));
            if (age >= 1)
                return;
            (from, fromAge) = (to, age);
        }
    }

    private float WidthAt(float age) => Width + (EndWidth - Width) * age;

    private Color ColorAt(float age)
    {
        float strength = Strength * (1 - age) * (1 - age);
        return new Color(Color.R * strength, Color.G * strength, Color.B * strength, Math.Min(1, 0.78f * strength));
    }
}
