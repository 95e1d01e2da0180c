using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>Spins the ship about its upright axis until it stands, then turns it back along the track.</summary>
public sealed class MoveShipSpinOut(MovementSystemShip system) : MoveShipAlongTrack(system)
{
    private const float StraighteningSeconds = 1;

    /// <summary>How fast the ship turns back, in degrees a second.</summary>
    private const float StraighteningSpeed = 180;

    /// <summary>How long the ship spins: the faster it flies, the longer.</summary>
    private static readonly Range SpinSeconds = new(0.5f, 2);

    /// <summary>How fast the ship spins, in degrees a second: the faster it flies, the faster.</summary>
    private static readonly Range SpinSpeed = new(180, 1080);

    private float _spinSeconds;
    private float _speedAtStart;
    private bool _done;
    private float _spinAtStart;

    public override uint HashId => 510526665;

    public override int Priority => MovePriorityDeath;

    /// <summary>Seconds until the move ends at the latest.</summary>
    public float MoveTimeLeft => _spinSeconds + StraighteningSeconds - TimeSinceStart;

    public override bool HasCompleted => _done || MoveTimeLeft <= 0;

    protected override bool OnStart()
    {
        if (!base.OnStart() || !Ship.Model)
            return false;
        _done = false;
        _speedAtStart = Ship.Speed;
        _spinSeconds = SpinSeconds.Lerp(Ship.SpeedNormalised);
        _spinAtStart = SpinSpeed.Lerp(Ship.SpeedNormalised) * (Ship.TrackData!.OnRightSideOfTrack ? 1 : -1);
        return true;
    }

    protected override void OnUpdate()
    {
        var model = Ship.Model!;
        var facing = model.Rotation;
        if (TimeSinceStart < _spinSeconds)
        {
            float share = TimeSinceStart / _spinSeconds;
            MoveTowardsLookAhead(Scalars.Lerp(_speedAtStart, 0, share));
            float spin = Scalars.Lerp(_spinAtStart, MathF.CopySign(SpinSpeed.Min, _spinAtStart), share);
            model.Rotation = facing * Rotations.Euler(0, spin * MotionDelta, 0);
        }
        else
        {
            var along = Rotations.Look(Ship.TrackData!.DirTrackSpline, Ship.TrackData.DirTrackNormal);
            var turned = Rotations.MoveTowards(facing, along, StraighteningSpeed * MotionDelta);
            model.Rotation = turned;
            _done = turned == along;
        }
    }

    protected override void OnFinishAndAbort()
    {
        StraightenModel();
        LeaveAtIdleSpeed();
    }
}
