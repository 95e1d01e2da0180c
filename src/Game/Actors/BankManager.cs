using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>
/// Turns a ship's model: it points along the road that comes and leans into bends. It also knows how sharp the next bend
/// is.
/// </summary>
public sealed class BankManager(IFlyingShip owner)
{
    private const int DIST_TO_WP_TURN_DATA = 35;
    private const float DIST_TO_WP_DIR_DATA_MAX = 30;
    private const float DIST_TO_WP_DIR_DATA_RANGE = 15;
    private const float BANK_ANGLE_MAX = 35;
    private const float ANGLE_FOR_MAX_BANK = 15;
    private const float BankSpeed = 100;

    /// <summary>More would show the ship flying sideways in hairpins.</summary>
    private const float WidestYaw = 24;

    private Transform? _model;
    private float _bank;
    private WayPoint? _wpAheadForTurnData;
    private WayPoint? _wpAheadForDirectionData;

    // The model looks from one smoothed point to another.
    private Vector3 _lookAt;
    private Vector3 _lookFrom;

    /// <summary>The ship lies in a bend as far as it can.</summary>
    public event Action? _OnFullyBanked;

    /// <summary>-1 to 1; negative for a bend to the left.</summary>
    public float _pTurnAheadSeverity { get; private set; }

    public float _pBankAmountNormalised => MathF.Abs(_bank) / BANK_ANGLE_MAX;

    /// <summary>Degrees by which the model's nose is behind the way of the ship.</summary>
    public float _pAngleBetweenMoveAndFace { get; private set; }

    /// <summary>Degrees by which the track ahead bends.</summary>
    public float _pAngleBetweenTurnAndLookAt { get; private set; }

    public void Initialise(Transform model)
    {
        _model = model;
        _lookAt = _lookFrom = Vector3.Zero;
    }

    public void PhysicsStep()
    {
        _pTurnAheadSeverity = 0;
        if (owner._pTrackData is not { _pWayPointCurrent: { } current } track)
            return;
        _wpAheadForTurnData = track.GetWpAheadOfUs(DIST_TO_WP_TURN_DATA);
        if (_wpAheadForTurnData is { } turn && !IsMagnetic(track))
        {
            _pTurnAheadSeverity = Vectors.Angle(owner.Transform.Forward, turn._dirForward) / 180;
            if (Vector3.Dot(turn._position - current._position, current._pRight) < 0)
                _pTurnAheadSeverity = -_pTurnAheadSeverity;
        }
        float ahead = DIST_TO_WP_DIR_DATA_MAX - DIST_TO_WP_DIR_DATA_RANGE * MathF.Abs(_pTurnAheadSeverity);
        _wpAheadForDirectionData = track.GetWpAheadOfUs((int)MathF.Round(ahead));
    }

    /// <summary>A scripted move may have the model to itself.</summary>
    public void Update(float speed, bool isModelMovedByScript)
    {
        _pAngleBetweenTurnAndLookAt = 0;
        if (
            !_model
            || owner._pTrackData is not { _pWayPointCurrent: { } current } track
            || _wpAheadForTurnData is not { } turn
            || _wpAheadForDirectionData is not { } direction
        )
            return;

        bool isTurning = !isModelMovedByScript && !IsMagnetic(track);
        if (isTurning)
        {
            _pAngleBetweenTurnAndLookAt = Vectors.Angle(
                direction._position - current._position,
                turn._position - current._position
            );
            Follow(ref _lookAt, direction._position, speed);
            Follow(ref _lookFrom, current._position, speed);
        }
        else
        {
            _lookAt = track._pPosLookAhead;
            _lookFrom = owner.Transform.Position;
        }

        Lean(track, isTurning);
        if (!isModelMovedByScript)
            PlaceModel(track, isTurning);
    }

    private void Lean(TrackDataCollector track, bool isTurning)
    {
        _pAngleBetweenMoveAndFace = Vectors.Angle(track._pPosLookAhead - owner.Transform.Position, _model!.Forward);
        float lean = MathF.Min(_pAngleBetweenMoveAndFace, ANGLE_FOR_MAX_BANK) / ANGLE_FOR_MAX_BANK * BANK_ANGLE_MAX;
        float wanted =
            !isTurning ? 0
            : _pTurnAheadSeverity < 0 ? lean
            : -lean;
        float before = _bank;
        _bank = Scalars.MoveTowards(_bank, wanted, BankSpeed * Clock.Delta);
        if (MathF.Abs(before) < BANK_ANGLE_MAX && MathF.Abs(_bank) >= BANK_ANGLE_MAX)
            _OnFullyBanked?.Invoke();
    }

    private void PlaceModel(TrackDataCollector track, bool isTurning)
    {
        _model!.Rotation = Rotations.Look(_lookAt - _lookFrom, track._pDirTrackNormal);
        float yaw = MathF.IEEERemainder(_model.LocalEuler.Y, 360);
        _model.LocalEuler = new Vector3(0, isTurning ? Scalars.Clamp(yaw, -WidestYaw, WidestYaw) : 0, _bank);
    }

    /// <summary>Keeps pace with the ship and catches up the more the further it is behind.</summary>
    private static void Follow(ref Vector3 point, Vector3 target, float speed)
    {
        const float slack = 5;
        point =
            point == Vector3.Zero
                ? target
                : Vectors.MoveTowards(point, target, (speed - slack + Vector3.Distance(point, target)) * Clock.Delta);
    }

    private bool IsMagnetic(TrackDataCollector track) =>
        track.IsOnOrApproaching(WayPoint.eFlags.MAGLOCK) || _wpAheadForTurnData?.Has(WayPoint.eFlags.MAGLOCK) == true;
}
