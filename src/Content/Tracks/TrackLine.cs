using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>Cross-section of the road: its middle, its directions and the distance to both edges.</summary>
public readonly record struct TrackSection(Vector3 Position, Vector3 Forward, Vector3 Up, float HalfWidth)
{
    public Vector3 Right => Vector3.Cross(Up, Forward);
}

/// <summary>The closed middle line of a track, with a section every <see cref="Spacing"/> units.</summary>
public sealed class TrackLine(TrackSection[] sections)
{
    public const float Spacing = 5;

    public TrackSection[] Sections { get; } = sections;

    public float Length => Sections.Length * Spacing;

    /// <summary>The section at a distance along the lap; distances wrap around.</summary>
    public TrackSection At(float distance)
    {
        float place = Scalars.Repeat(distance, Length) / Spacing;
        int index = (int)place;
        float share = place - index;
        var a = Sections[index % Sections.Length];
        var b = Sections[(index + 1) % Sections.Length];
        return new TrackSection(
            Vector3.Lerp(a.Position, b.Position, share),
            Vectors.Normalise(Vector3.Lerp(a.Forward, b.Forward, share)),
            Vectors.Normalise(Vector3.Lerp(a.Up, b.Up, share)),
            Scalars.Lerp(a.HalfWidth, b.HalfWidth, share)
        );
    }
}
