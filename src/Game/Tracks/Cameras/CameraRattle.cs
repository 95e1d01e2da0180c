/*
 * Turns a shake into a rotation that swings and dies down: Start sets strength and random swings,
 * Advance moves the pose with time, and Rotation gives it. As a mutable struct it must be advanced
 * in place, since a copy keeps its own time and energy.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Shakes a camera about all axes, less and less. A new shake begins in the pose that the last one has left.</summary>
public struct CameraRattle
{
    private const float ShakeMagnitude = 6.3f;
    private const float EnergyOfRest = 0.01f;
    private const float BlendSeconds = 0.15f;

    private float _energy;
    private float _time;
    private float _decayLambda;
    private Vector3 _frequencies;
    private Vector3 _magnitudes;
    private Quaternion _startRotation;
    private Quaternion _rotation;

    public readonly Quaternion Rotation => _energy > 0 ? _rotation : Quaternion.Identity;

    /// <summary>Starts a shake that loses half of its energy in each half-life.</summary>
    public void Start(float decayLambda, float intensity, float frequency)
    {
        // Read before the energy changes, as Rotation depends on it: the last pose in mid-shake,
        // no rotation after rest.
        _startRotation = Rotation;
        _time = 0;
        _decayLambda = decayLambda;
        _energy = intensity * ShakeMagnitude;
        _frequencies = new Vector3(Vary(frequency), Vary(frequency), Vary(frequency));
        // Intensity counts here and in the energy, so twice the intensity swings four times as
        // far.
        _magnitudes = new Vector3(CameraRandom.Source.OnUnitCircle, CameraRandom.Source.Range(-1f, 1f)) * intensity;

        // Gives 0.8 to 1.25 times the frequency: 10 becomes 8 to 12.5 swings a second, different
        // for each axis.
        static float Vary(float frequency) => frequency * MathF.Pow(1.25f, CameraRandom.Source.Range(-1f, 1f));
    }

    public void Stop() => _energy = 0;

    public void Advance(float seconds)
    {
        if (_energy <= 0)
            return;
        _time += seconds;
        _energy = Maths.LambdaApproach(_energy, 0, _decayLambda, seconds);
        if (_energy < EnergyOfRest)
        {
            Stop();
            return;
        }
        var swing = _frequencies * (_time * MathF.Tau);
        var pose = Rotations.Euler(_energy * _magnitudes * new Vector3(MathF.Sin(swing.X), MathF.Sin(swing.Y), MathF.Sin(swing.Z)));
        // The share is half after 0.075 seconds; the cap keeps it from running past the pose
        // later.
        _rotation = Quaternion.Lerp(_startRotation, pose, Math.Min(1, _time / BlendSeconds));
    }
}
