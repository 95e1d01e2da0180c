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
public sealed class ShipBanking(IFlyingShip owner)
{
    private const int DistToWpTurnData = 35;
    private const float DistToWpDirDataMax = 30;
    private const float DistToWpDirDataRange = 15;
    private const float BankAngleMax = 35;
    private const float AngleForMaxBank = 15;
    private const float BankSpeed = 100;

    private readonly Transform _ship = owner.Transform;
    private Transform? _model;
    private float _bank;

    private WayPoint? _wpAheadForTurnData;
    private WayPoint? _wpAheadForDirectionData;

    // The model points from one of these smoothed places to the other.
    private Vector3 _lookAt;
    private Vector3 _lookFrom;

    /// <summary>How sharp the next bend is, from -1 (left) to 1 (right).</summary>
    public float TurnAheadSeverity { get; private set; }

    public float BankAmountNormalised => MathF.Abs(_bank) / BankAngleMax;

    /// <summary>Degrees between the way that the ship flies and where its model points.</summary>
    public float AngleBetweenMoveAndFace { get; private set; }

    /// <summary>Degrees by which the track ahead bends.</summary>
    public float AngleBetweenTurnAndLookAt { get; private set; }

    public void Initialise(Transform model)
    {
        _model = model;
        _lookAt = _lookFrom = Vector3.Zero;
    }

    public void PhysicsStep()
    {
        if (!_model || owner.TrackData is not { } track)
            return;
        _wpAheadForTurnData = track.GetWpAheadOfUs(DistToWpTurnData);
        TurnAheadSeverity = MeasureTurnAhead(track);
        float ahead = DistToWpDirDataMax - DistToWpDirDataRange * MathF.Abs(TurnAheadSeverity);
        _wpAheadForDirectionData = track.GetWpAheadOfUs((int)MathF.Round(ahead));
    }

    private float MeasureTurnAhead(TrackDataCollector track)
    {
        if (track.WayPointCurrent is not { } current || _wpAheadForTurnData is not { } turn || IsMagnetic(track))
            return 0;
        float severity = Vectors.Angle(_ship.Forward, turn.DirForward) / 180;
        bool isLeft = Vector3.Dot(turn.Position - current.Position, current.PosEdgeRight - current.PosEdgeLeft) < 0;
        return isLeft ? -severity : severity;
    }

    /// <summary>Leans and turns the model. While a scripted move does that, only the numbers are kept up to date.</summary>
    public void Update(float speed, bool isModelMovedByScript)
    {
        AngleBetweenTurnAndLookAt = 0;
        if (
            !_model
            || owner.TrackData is not { WayPointCurrent: { } current } track
            || _wpAheadForTurnData is not { } turn
            || _wpAheadForDirectionData is not { } direction
        )
            return;

        bool isTurning = !isModelMovedByScript && !IsMagnetic(track);
        if (isTurning)
        {
            AngleBetweenTurnAndLookAt = Vectors.Angle(direction.Position - current.Position, turn.Position - current.Position);
            Follow(ref _lookAt, direction.Position, speed);
            Follow(ref _lookFrom, current.Position, speed);
        }
        else
        {
            _lookAt = track.PosLookAhead;
            _lookFrom = _ship.Position;
        }

        Lean(track, isTurning);
        if (!isModelMovedByScript)
            PlaceModel(isTurning);
    }

    private void Lean(TrackDataCollector track, bool isTurning)
    {
        AngleBetweenMoveAndFace = Vectors.Angle(track.PosLookAhead - _ship.Position, _model!.Forward);
        float lean = MathF.Min(AngleBetweenMoveAndFace, AngleForMaxBank) / AngleForMaxBank * BankAngleMax;
        float wanted =
            !isTurning ? 0
            : TurnAheadSeverity < 0 ? lean
            : -lean;
        _bank = Scalars.MoveTowards(_bank, wanted, BankSpeed * Clock.Delta);
    }

    private void PlaceModel(bool isTurning)
    {
        var way = _lookAt - _lookFrom;
        var heading = isTurning ? Rotations.Heading(Vector3.Dot(way, _ship.Right), Vector3.Dot(way, _ship.Forward)) : Quaternion.Identity;
        _model!.LocalRotation = heading * Rotations.AroundAxis(Vector3.UnitZ, _bank);
    }

    /// <summary>Moves a point after its target: as fast as the ship, and faster the further it is behind.</summary>
    private static void Follow(ref Vector3 point, Vector3 target, float speed)
    {
        const float slack = 5;
        point =
            point == Vector3.Zero
                ? target
                : Vectors.MoveTowards(point, target, (speed - slack + Vector3.Distance(target, point)) * Clock.Delta);
    }

    private bool IsMagnetic(TrackDataCollector track) =>
        track.IsOnOrApproaching(WayPoint.WayPointFlags.Maglock) || _wpAheadForTurnData?.Has(WayPoint.WayPointFlags.Maglock) == true;
}
