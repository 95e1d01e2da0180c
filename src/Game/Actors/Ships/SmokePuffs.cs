using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>
/// Round puffs of smoke that leave the object one after the other, as in a comic: they glow, grow, fall behind and shrink to nothing. They
/// fly with the ship, because what stays in the world is out of a racer's picture at once.
/// </summary>
public sealed class SmokePuffs : Component
{
    private const int Count = 9;

    /// <summary>How long a puff lasts, and the share of that time for which it glows.</summary>
    private const float Seconds = 0.45f;
    private const float GlowingShare = 0.4f;

    private const float Radius = 0.95f;

    /// <summary>How far a puff falls behind, and drifts aside.</summary>
    private const float Way = 12;
    private const float Drift = 0.6f;

    /// <summary>A ball of radius 1 whose surface partly glows.</summary>
    public Mesh Puff = null!;
    public Material Material = null!;
    public Color Ember;
    public Color Smoke;

    /// <summary>Made when smoke first rises: most ships never need them.</summary>
    private MeshRenderer[] _puffs = [];

    protected override void OnEnabled()
    {
        if (_puffs.Length == 0)
            _puffs = [.. Enumerable.Range(0, Count).Select(_ => MakePuff())];
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < Count; i++)
            Move(_puffs[i], Vectors.OnCircle(i * 4, Count), (float)((Clock.Time / Seconds + (double)i / Count) % 1));
    }

    private MeshRenderer MakePuff()
    {
        var puff = new SceneObject("Puff", Transform).Add<MeshRenderer>();
        (puff.Mesh, puff.Material, puff.CastsShadow) = (Puff, Material, false);
        return puff;
    }

    /// <param name="aside">Where the puff drifts, seen from behind.</param>
    /// <param name="age">Share of its time that has passed.</param>
    private void Move(MeshRenderer puff, Vector2 aside, float age)
    {
        puff.Transform.LocalPosition = new Vector3(aside * (Drift * age), -Way * MathF.Pow(age, 1.4f));
        puff.Transform.LocalScale = new Vector3(Radius * MathF.Sin(MathF.PI * MathF.Pow(age, 0.7f)));
        puff.Overrides.SetColor(ShaderProperty.Glow, Color.Lerp(Ember, Smoke, Scalars.SmoothStep(age / GlowingShare)));
    }
}
