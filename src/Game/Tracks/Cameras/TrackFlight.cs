using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Shows a whole track by flying along it at a leisurely pace, with an eye on the road ahead.</summary>
public sealed class TrackFlight : Component
{
    private const float Speed = 110;

    /// <summary>Height above the road, low enough to pass below roofs and signs.</summary>
    private const float Height = 12;

    private const float LookAhead = 130;

    private GameCamera _camera = null!;
    private float _distance;

    public TrackPath? Path;

    protected override void OnCreated() => _camera = Get<GameCamera>()!;

    protected override void OnUpdate()
    {
        if (!Path)
            return;
        _distance = Path.StandardizeUnit(_distance + Speed * Clock.Delta, Distance);
        var eye = Path.EvaluatePositionAtUnit(_distance, Distance) + Vector3.UnitY * Height;
        var ahead = Path.EvaluatePositionAtUnit(_distance + LookAhead, Distance) + Vector3.UnitY * Height;
        Transform.SetPose(eye, Rotations.Look(ahead - eye, Vector3.UnitY) * _camera.TiltToVanishingPoint());
    }
}
