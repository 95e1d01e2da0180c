using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// A camera that follows a target, looks at it, or both. Noise, shakes and the limits of the track are added to a calm pose that it
/// remembers, so that they never build up. An animation may move its object at any time.
/// </summary>
public sealed class GameCamera : Component
{
    private const float MaxDistForDrivebyShake = 40;
    private const float LowestAboveTrack = 10;
    private const float Softness = 3;

    /// <summary>Distance that the camera keeps from the road's edges, where boards stand.</summary>
    private const float EdgeMargin = 5;
    private const float CloserShare = 0.67f;
    private const float MaxFieldOfView = 100;
    private const float DesiredHorizontalViewportSizeForAutoZoom = 80;
    private const uint OpaqueLayers = GameLayers.CollisionMask | 1u << GameLayers.Track;

    /// <summary>Number of the track section that the camera shows; see <see cref="WayPoint.CameraTrackSectionId"/>.</summary>
    public int TrackSectionId = WayPoint.NoCameraSection;

    public bool DoLookAtTarget;

    /// <summary>Half-life of the turn towards the target; with 0 the camera turns at once.</summary>
    public float LookAtTargetLambda;

    public bool ShakeOnDriveBy;

    public bool FollowTarget;
    public Vector3 FollowTargetOffset;

    /// <summary>Whether the offset turns with the target. Otherwise it is one of the world.</summary>
    public bool OrientFollowTargetOffsetToTargetsRotation = true;

    /// <summary>Half-life of the way to the target; with 0 the camera is there at once.</summary>
    public float FollowTargetLambda;

    /// <summary>Whether the camera comes closer in a view that is wider than high, where its target would be tiny.</summary>
    public bool IsCloserInWideWindows;

    public Dolly? Dolly;
    public NoiseProfile? Noise;
    public bool KeepAboveTrack;

    /// <summary>Whether to zoom so that the view always has the same width at the target.</summary>
    public bool AutoZoom;

    /// <summary>Whether the zoom drifts all the time, as if somebody held the camera. Duels pause that.</summary>
    public bool HasZoomDrift;

    /// <summary>Height in the view at which the target appears: 0 at the bottom, 1 at the top.</summary>
    public float VanishingPointViewportY = 0.5f;

    /// <summary>Whether the target appears in the middle of the view, whatever screens ask for.</summary>
    public bool IgnoreVanishingPointViewportY;

    private static readonly List<RayHit> Obstacles = [];

    private readonly HashSet<IWatchable> _approachingShips = new(ReferenceEqualityComparer.Instance);
    private readonly ZoomDrift _drift = new();
    private Camera? _camera;
    private Transform? _target;
    private IWatchable? _targetOnTrack;
    private bool _doSnapEasedValuesOnNextUpdate;
    private CameraRattle _shake;
    private float _zoom = 1;

    /// <summary>The rotation to come back to, after the camera had to look at its target for once.</summary>
    private Quaternion? _ownRotation;

    // Poses in the parent's space: the one without effects, and the one that was last shown.
    private View _calm;
    private View _shown;

    private record struct View(Vector3 Position, Quaternion Rotation);

    /// <summary>
    /// Whether all cameras look at their targets, whatever their own settings say: the golden ship and the ships of a duel must stay in
    /// the picture.
    /// </summary>
    public static bool ForceDoLookAtTarget =>
        Service<IDuel>.Instance.OrNone()?.IsStaged == true
        || (
            SceneCameras.Instance?.Target is { } target
            && PointsOfInterest.Instance?.IsRegistered(target, PointOfInterestType.GoldenShip) == true
        );

    public Camera Camera => _camera ??= Object.GetOrAdd<Camera>();

    public Transform? Target
    {
        get => _target.OrNone();
        set
        {
            if (_target == value)
                return;
            _target = value;
            _targetOnTrack = value?.GetInParents<IWatchable>(includeInactive: true);
            _doSnapEasedValuesOnNextUpdate = true;
        }
    }

    /// <summary>
    /// What to look at instead of the target. The offset from the target then refers to the direction from the target to it.
    /// </summary>
    public Transform? LookAtTargetOverride { get; set; }

    public bool TargetIsValid => IsValidTarget(_target);

    private bool IsLookingAtTarget => DoLookAtTarget || ForceDoLookAtTarget;

    /// <summary>Speed of a target that flies along the track; 0 for any other one.</summary>
    public float TargetSpeed => IsValidTarget(_targetOnTrack) ? _targetOnTrack!.Velocity.Length() : 0;

    /// <summary>Number of the player's live ships in view. Ships behind an obstacle don't count.</summary>
    public int NumPlayerShipsInView =>
        WatchedShips.All.Count(ship => ship is { IsPlayers: true, IsDead: false } && IsInSight(ship.TargetTrans.Position));

    /// <summary>Where the camera wants to be, before rail and road limit it.</summary>
    public Vector3 DesiredBasePosition
    {
        get
        {
            if (!_target)
                return Transform.Position;
            var offset = FollowTargetOffset * (IsCloserInWideWindows && Camera.Aspect > 1 ? CloserShare : 1);
            if (!OrientFollowTargetOffsetToTargetsRotation)
                return _target.Position + offset;
            var forward = LookAtTargetOverride ? LookAtTargetOverride.Position - _target.Position : _target.Forward;
            return _target.Position + Vector3.Transform(offset, Rotations.Look(forward, _target.Up));
        }
    }

    public static bool IsValidTarget(object? target) => target is Component component && component && component.Object.IsActiveInHierarchy;

    /// <summary>Shakes the camera if it shows the game and follows this ship.</summary>
    /// <returns>Whether the camera shakes.</returns>
    public static bool ShakeWhereWatched(IWatchable ship, float decayLambda, float intensity, float frequency)
    {
        if (RenderList.MainCamera?.Get<GameCamera>() is not { } camera || camera.Target != ship.TargetTrans)
            return false;
        camera.Shake(decayLambda, intensity, frequency);
        return true;
    }

    public void Shake(float decayLambda, float intensity, float frequency) => _shake.Start(decayLambda, intensity, frequency);

    /// <summary>Lets the zoom drift to another value now, if it drifts at all.</summary>
    public void DoRandomZoomAdjustment() => _drift.ChooseGoal();

    protected override void OnEnabled()
    {
        Camera.IsEnabled = true;
        _shake.Stop();
        Transform.LocalRotation = _ownRotation ?? Transform.LocalRotation;
        _ownRotation = null;
        _doSnapEasedValuesOnNextUpdate = true;
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        TakeOffEffects();
        if (ShakeOnDriveBy)
            ShakeWhenShipsPass();
        _shake.Advance(Clock.Delta);

        bool hasTarget = TargetIsValid;
        if (hasTarget && FollowTarget)
            Follow();
        _calm.Position = Transform.LocalPosition;
        AddMoves();

        if (hasTarget)
            Turn();
        _calm.Rotation = Transform.LocalRotation;
        AddTurns();
        if (hasTarget && AutoZoom && IsLookingAtTarget)
            Camera.FieldOfView = Sigmoid(
                Camera.GetFovToAchieveHorizontalViewportSize(DesiredBasePosition, DesiredHorizontalViewportSizeForAutoZoom),
                MaxFieldOfView
            );
        AddZoom();

        _shown = new View(Transform.LocalPosition, Transform.LocalRotation);
        _doSnapEasedValuesOnNextUpdate = false;
    }

    /// <summary>Returns the camera to its pose without effects, unless other code has moved it since.</summary>
    private void TakeOffEffects()
    {
        if (Transform.LocalPosition == _shown.Position)
            Transform.LocalPosition = _calm.Position;
        if (Transform.LocalRotation == _shown.Rotation)
            Transform.LocalRotation = _calm.Rotation;
        Camera.FieldOfView /= _zoom;
        _zoom = 1;
    }

    private void Follow()
    {
        var position = _doSnapEasedValuesOnNextUpdate
            ? DesiredBasePosition
            : Maths.LambdaApproach(Transform.Position, DesiredBasePosition, FollowTargetLambda);
        Transform.Position = Dolly ? Dolly.GetDollyPosition(position) : position;
    }

    private void AddMoves()
    {
        if (Noise)
            Transform.Position += Transform.ToWorldDirection(Noise.PositionAt((float)Clock.Time));
        if (KeepAboveTrack && IsValidTarget(_targetOnTrack))
            Transform.Position += OffsetIntoTrackBounds(Transform.Position);
    }

    /// <summary>How far to lift the camera off the road, and to move it in from beyond the edges.</summary>
    private Vector3 OffsetIntoTrackBounds(Vector3 position)
    {
        if (_targetOnTrack!.TrackData is not { TrackPathCurrent: { } path, WayPointCurrent: { } wayPoint })
            return Vector3.Zero;
        int segment = wayPoint.GetIndex(path == TrackRoads.RacePath);
        float pos = path.FindClosestPointNear(position, segment);
        var place = path.GetMatrixAtPos(pos, PositionUnits.PathUnits);
        var fromRoad = position - place.Translation;

        var offset = Vector3.Zero;
        float tooLow = LowestAboveTrack - Vector3.Dot(fromRoad, place.Up());
        if (tooLow > 0)
            offset += place.Up() * (tooLow - Sigmoid(tooLow, Softness));
        float aside = Vector3.Dot(fromRoad, place.Right());
        float beyondEdge = MathF.Abs(aside) - path.GetWidth(pos) / 2 + EdgeMargin;
        if (beyondEdge > 0)
            offset -= place.Right() * (MathF.Sign(aside) * (beyondEdge - Sigmoid(beyondEdge, Softness)));
        return offset;
    }

    private void Turn()
    {
        if (IsLookingAtTarget)
        {
            if (!DoLookAtTarget)
                _ownRotation ??= Transform.LocalRotation;
            var seen = IsValidTarget(LookAtTargetOverride) ? LookAtTargetOverride! : _target!;
            var look = Rotations.Look(seen.Position - Transform.Position, Vector3.UnitY) * TiltToVanishingPoint();
            Transform.Rotation = _doSnapEasedValuesOnNextUpdate ? look : Maths.LambdaApproach(Transform.Rotation, look, LookAtTargetLambda);
        }
        else if (FollowTarget && !Dolly)
            Transform.Rotation = _target!.Rotation * TiltToVanishingPoint();
    }

    /// <summary>A tilt that moves the middle of the view to the vanishing point.</summary>
    internal Quaternion TiltToVanishingPoint() =>
        IgnoreVanishingPointViewportY
            ? Quaternion.Identity
            : Rotations.AroundAxis(Vector3.UnitX, Camera.FieldOfView * (VanishingPointViewportY - 0.5f));

    private bool IsInSight(Vector3 place)
    {
        if (!Camera.IsInView(place))
            return false;
        var way = place - Transform.Position;
        PhysicsWorld.RayCastAll(new Ray(Transform.Position, Vectors.Normalise(way)), way.Length(), OpaqueLayers, Obstacles);
        return Obstacles.Count == 0;
    }

    private void AddTurns()
    {
        Transform.LocalRotation *= _shake.Rotation;
        if (Noise)
            Transform.LocalRotation *= Noise.RotationAt((float)Clock.Time);
    }

    private void AddZoom()
    {
        if (!HasZoomDrift)
            return;
        _drift.Advance(Clock.Delta, isHeld: Service<IDuel>.Instance.OrNone() is { IsActive: true });
        _zoom = _drift.Factor;
        Camera.FieldOfView *= _zoom;
    }

    /// <summary>Shakes the camera when a ship that was coming closer begins to fly away.</summary>
    private void ShakeWhenShipsPass()
    {
        foreach (var ship in WatchedShips.All)
        {
            var velocity = ship.Velocity;
            if (velocity.LengthSquared() < 1)
                continue;
            var toShip = ship.TargetTrans.Position - Transform.Position;
            if (toShip.LengthSquared() > MaxDistForDrivebyShake * MaxDistForDrivebyShake)
            {
                _approachingShips.Remove(ship);
                continue;
            }
            if (Vector3.Dot(velocity, toShip) < 0)
                _approachingShips.Add(ship);
            else if (_approachingShips.Remove(ship) && IsOrWasInFront(toShip, velocity))
                Shake(0.075f, 0.6f, 10);
        }
    }

    private bool IsOrWasInFront(Vector3 toShip, Vector3 velocity) =>
        Vector3.Dot(Transform.Forward, toShip) > 0 || Vector3.Dot(Transform.Forward, toShip - velocity * Clock.Delta) > 0;

    /// <summary>Stays close to small values, and never exceeds the limit.</summary>
    private static float Sigmoid(float value, float limit) => MathF.Tanh(value / limit) * limit;
}
