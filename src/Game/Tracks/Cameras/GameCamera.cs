using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// A camera that follows a target, looks at it, or both. It keeps a calm pose and shows it with noise, shakes and the
/// room that the track leaves added on top, so that these never build up. An animation may move its object at any time.
/// </summary>
public sealed class GameCamera : Component
{
    private const float MAX_DIST_FOR_DRIVEBY_SHAKE = 40;
    private const float MAX_FIELD_OF_VIEW = 100;
    private const float DESIRED_HORIZONTAL_VIEWPORT_SIZE_FOR_AUTO_ZOOM = 80;
    private const float ZOOM_ADJUSTMENT__FOV_MULTI_SPEED = 1.25f;
    private const float LowestAboveTrack = 10;
    private const float Softness = 3;
    private const int TrackSearchRadius = 10;

    private static readonly OrvikEngine.Range ZOOM_ADJUSTMENT__INTERVAL = new(1, 3);
    private static readonly OrvikEngine.Range ZOOM_ADJUSTMENT__FOV_MULTI = new(0.8f, 1.2f);

    /// <summary>The stretch of track that it shows; see <see cref="WayPoint._cameraTrackSectionId"/>.</summary>
    public int _trackSectionId = WayPoint.NoCameraSection;

    public bool _doLookAtTarget;

    /// <summary>Looked at instead of the target while it is there.</summary>
    public Transform? _pLookAtTargetOverride;

    /// <summary>Half-life of the turn; 0 turns at once.</summary>
    public float _lookAtTarget_Lambda;

    public bool _shakeOnDriveBy;

    /// <summary>Keeps the same width of the world in view, however far away it is.</summary>
    public bool _autoZoom;

    public bool _followTarget;
    public Vector3 _pFollowTargetOffset;

    /// <summary>Half-life of the way to the follow position; 0 is there at once.</summary>
    public float _followTarget_Lambda;

    /// <summary>Otherwise the offset is in world space.</summary>
    public bool _pOrientFollowTargetOffsetToTargetsRotation = true;

    /// <summary>Degrees. For a camera that follows without looking at its target, so that the target appears higher.</summary>
    public float _lookDown;

    public Dolly? _dolly;
    public bool _ignoreVanishingPointViewportY;
    public NoiseProfile? _pNoise;
    public bool _randomZoomAdjustments;
    public bool _keepAboveTrack;

    /// <summary>Where in the view the target shall appear: 0 at the bottom, 1 at the top.</summary>
    public float _pVanishingPointViewportY = 0.5f;

    private readonly Dictionary<IWatchable, bool> _approachingShips = new(ReferenceEqualityComparer.Instance);
    private Camera? _camera;
    private Transform? _target;
    private IWatchable? _targetOnTrack;
    private bool _doSnapEasedValuesOnNextUpdate;
    private float _randomZoomAdjustmentCountdown;
    private float _zoomFactor = 1;
    private float _zoomFactorGoal = 1;
    private CameraShake _shake;

    // In the parent's space: without the effects, and as it was left after the last frame.
    private View _calm;
    private View _shown;

    static GameCamera() => StaticState.OnReset(() => _pForceDoLookAtTarget = false);

    private record struct View(Vector3 Position, Quaternion Rotation, float FieldOfView);

    /// <summary>All cameras look at their targets, whatever their own settings.</summary>
    public static bool _pForceDoLookAtTarget { get; set; }

    public Camera _pCamera => _camera ??= Object.GetOrAdd<Camera>();

    public Transform? _pTarget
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

    public bool _pTargetIsValid => IsValidTarget(_target);

    /// <summary>0 without a target that flies along the track.</summary>
    public float _pTargetSpeed => IsValidTarget(_targetOnTrack) ? _targetOnTrack!._pVelocity.Length() : 0;

    /// <summary>Where a camera with this target wants to be.</summary>
    public Vector3 _pDesiredBasePosition
    {
        get
        {
            if (!_target)
                return Transform.Position;
            if (!_pOrientFollowTargetOffsetToTargetsRotation)
                return _target.Position + _pFollowTargetOffset;
            var direction = _pLookAtTargetOverride ? _pLookAtTargetOverride.Position - _target.Position : _target.Forward;
            return _target.Position + Vector3.Transform(_pFollowTargetOffset, Rotations.Look(direction, _target.Up));
        }
    }

    public static bool IsValidTarget(object? target) => target is Component component && component && component.Object.IsActiveInHierarchy;

    public void Shake(float decayLambda, float intensity, float frequency) => _shake.Start(decayLambda, intensity, frequency);

    protected override void OnEnabled()
    {
        _pCamera.IsEnabled = true;
        _shake.Stop();
        _approachingShips.Clear();
        _randomZoomAdjustmentCountdown = ZOOM_ADJUSTMENT__INTERVAL.GetRandom();
        _doSnapEasedValuesOnNextUpdate = true;
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        TakeOffEffects();
        if (_shakeOnDriveBy)
            ShakeWhenShipsPass();
        _shake.Advance(Clock.Delta);

        bool hasTarget = _pTargetIsValid;
        if (hasTarget && _followTarget)
            Follow();
        _calm.Position = Transform.LocalPosition;
        AddMoves();

        if (hasTarget)
            Turn();
        _calm.Rotation = Transform.LocalRotation;
        AddTurns();

        if (hasTarget && _autoZoom && (_doLookAtTarget || _pForceDoLookAtTarget))
            KeepWidthInView();
        _calm.FieldOfView = _pCamera.FieldOfView;
        if (_randomZoomAdjustments)
            DriftZoom();

        _shown = new View(Transform.LocalPosition, Transform.LocalRotation, _pCamera.FieldOfView);
        _doSnapEasedValuesOnNextUpdate = false;
    }

    /// <summary>Back to the calm pose, unless somebody has moved the camera since.</summary>
    private void TakeOffEffects()
    {
        if (Transform.LocalPosition == _shown.Position)
            Transform.LocalPosition = _calm.Position;
        if (Transform.LocalRotation == _shown.Rotation)
            Transform.LocalRotation = _calm.Rotation;
        if (_pCamera.FieldOfView == _shown.FieldOfView)
            _pCamera.FieldOfView = _calm.FieldOfView;
    }

    private void Follow()
    {
        var position = _doSnapEasedValuesOnNextUpdate
            ? _pDesiredBasePosition
            : MathHelper.LambdaApproach(Transform.Position, _pDesiredBasePosition, _followTarget_Lambda);
        Transform.Position = _dolly ? _dolly.GetDollyPosition(position) : position;
    }

    private void AddMoves()
    {
        if (_pNoise)
            Transform.Position += Transform.ToWorldDirection(_pNoise.PositionAt((float)Clock.Time));
        if (_keepAboveTrack && IsValidTarget(_targetOnTrack))
            Transform.Position += OffsetIntoTrackBounds(Transform.Position);
    }

    /// <summary>Gently lifts the camera off the road and holds it near its edges.</summary>
    private Vector3 OffsetIntoTrackBounds(Vector3 position)
    {
        if (_targetOnTrack!._pTrackData is not { _pTrackPathCurrent: { } path, _pWayPointCurrent: { } wayPoint })
            return Vector3.Zero;
        int segment = wayPoint.GetIndex(path == TrackManager._pChallengePath);
        float pos = path.FindClosestPoint(position, segment, TrackSearchRadius, -1);
        var place = path.GetMatrixAtPos(pos, PositionUnits.PathUnits);
        var fromRoad = position - place.Translation;

        var offset = Vector3.Zero;
        float tooLow = LowestAboveTrack - Vector3.Dot(fromRoad, place.Up());
        if (tooLow > 0)
            offset += place.Up() * (tooLow - Sigmoid(tooLow, Softness));
        float aside = Vector3.Dot(fromRoad, place.Right());
        float beyondEdge = MathF.Abs(aside) - path.GetWidth(pos) / 2;
        if (beyondEdge > 0)
            offset -= place.Right() * (MathF.Sign(aside) * (beyondEdge - Sigmoid(beyondEdge, Softness)));
        return offset;
    }

    private void Turn()
    {
        if (_doLookAtTarget || _pForceDoLookAtTarget)
        {
            var point = IsValidTarget(_pLookAtTargetOverride) ? _pLookAtTargetOverride!.Position : _target!.Position;
            var look = Rotations.Look(point - Transform.Position, Vector3.UnitY) * TiltToVanishingPoint();
            Transform.Rotation = _doSnapEasedValuesOnNextUpdate
                ? look
                : MathHelper.LambdaApproach(Transform.Rotation, look, _lookAtTarget_Lambda);
        }
        else if (_followTarget && !_dolly)
        {
            Transform.Rotation = _target!.Rotation * TiltToVanishingPoint() * Rotations.AroundAxis(Vector3.UnitX, _lookDown);
        }
    }

    /// <summary>Turns a view so that what was in its middle appears at the vanishing point.</summary>
    internal Quaternion TiltToVanishingPoint() =>
        _ignoreVanishingPointViewportY
            ? Quaternion.Identity
            : Rotations.AroundAxis(Vector3.UnitX, _pCamera.FieldOfView * (_pVanishingPointViewportY - 0.5f));

    private void AddTurns()
    {
        Transform.LocalRotation *= _shake.Rotation;
        if (_pNoise)
            Transform.LocalRotation *= _pNoise.RotationAt((float)Clock.Time);
    }

    private void KeepWidthInView()
    {
        float wanted = _pCamera.GetFovToAchieveHorizontalViewportSize(
            _target!.Position,
            DESIRED_HORIZONTAL_VIEWPORT_SIZE_FOR_AUTO_ZOOM
        );
        _pCamera.FieldOfView = Sigmoid(wanted, MAX_FIELD_OF_VIEW);
    }

    private void DriftZoom()
    {
        _randomZoomAdjustmentCountdown -= Clock.Delta;
        if (_randomZoomAdjustmentCountdown < 0 && Facades<IDuel>.Instance.OrNone() is not { _pIsActive: true })
        {
            _randomZoomAdjustmentCountdown = ZOOM_ADJUSTMENT__INTERVAL.GetRandom();
            _zoomFactorGoal = ZOOM_ADJUSTMENT__FOV_MULTI.GetRandom();
        }
        _zoomFactor = Scalars.MoveTowards(_zoomFactor, _zoomFactorGoal, ZOOM_ADJUSTMENT__FOV_MULTI_SPEED * Clock.Delta);
        _pCamera.FieldOfView *= _zoomFactor;
    }

    /// <summary>A ship that was coming and now goes has just passed.</summary>
    private void ShakeWhenShipsPass()
    {
        for (int i = 0; i < WatchedShips.All.Count; i++)
        {
            var ship = WatchedShips.All[i];
            var velocity = ship._pVelocity;
            if (velocity.LengthSquared() < 1)
                continue;
            var toShip = ship._pTargetTrans.Position - Transform.Position;
            if (toShip.LengthSquared() > MAX_DIST_FOR_DRIVEBY_SHAKE * MAX_DIST_FOR_DRIVEBY_SHAKE)
            {
                _approachingShips.Remove(ship);
                continue;
            }
            bool isComing = Vector3.Dot(velocity, toShip) < 0;
            if (!isComing && _approachingShips.TryGetValue(ship, out bool wasComing) && wasComing && IsOrWasInFront(toShip, velocity))
                Shake(0.075f, 0.6f, 10);
            _approachingShips[ship] = isComing;
        }
    }

    private bool IsOrWasInFront(Vector3 toShip, Vector3 velocity) =>
        Vector3.Dot(Transform.Forward, toShip) > 0 || Vector3.Dot(Transform.Forward, toShip - velocity * Clock.Delta) > 0;

    /// <summary>Nearly the value itself while it is small, never more than the limit.</summary>
    private static float Sigmoid(float value, float limit) => MathF.Tanh(value / limit) * limit;
}
