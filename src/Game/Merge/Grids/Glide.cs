using System.Numerics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>Moves a picture to its place, quickly at first and in a small arc.</summary>
internal struct Glide(Vector2 from)
{
    private const float Seconds = 0.24f;

    /// <summary>Height of the arc as a share of the distance.</summary>
    private const float ArcHeight = 0.16f;

    private float _progress;

    /// <summary>Where the picture is, seen from its final place.</summary>
    public readonly Vector2 Position
    {
        get
        {
            float rest = MathF.Pow(1 - _progress, 3);
            return from * rest + new Vector2(0, from.Length() * ArcHeight * MathF.Sin(rest * MathF.PI));
        }
    }

    public void Step() => _progress = MathF.Min(1, _progress + Clock.UnscaledDelta / Seconds);
}
