using System.Numerics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Animation;

/// <summary>A wave on each axis: how far it goes, and how often a second.</summary>
public readonly record struct NoiseLayer(Vector3 Amplitude, Vector3 Frequency)
{
    internal Vector3 At(float time) => Amplitude * Vector3.Sin(Frequency * (time * MathF.Tau) + new Vector3(0, 2, 4));
}

/// <summary>Small restless movements made of a few waves that hardly ever meet. Turns are in degrees.</summary>
public sealed class NoiseProfile(NoiseLayer[] moves, NoiseLayer[] turns) : DataAsset
{
    public Vector3 PositionAt(float time) => Sum(moves, time);

    public Quaternion RotationAt(float time) => Rotations.Euler(Sum(turns, time));

    private static Vector3 Sum(NoiseLayer[] layers, float time)
    {
        var sum = Vector3.Zero;
        foreach (var layer in layers)
            sum += layer.At(time);
        return sum;
    }
}
