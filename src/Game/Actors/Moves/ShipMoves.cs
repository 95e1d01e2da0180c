/*
 * Flies or holds a ship in scripted moves, which MovementSystemBase plays one at a time. Those
 * that fly it store its speed or target at the start, and each update works from that. Motion uses
 * MotionDelta, so a duel shortens the distance covered, while TimeSinceStart, which times the end,
 * runs on unslowed. After each update the system reads HasCompleted and finishes the move.
 * OnFinishAndAbort runs after an abort as well, so whatever a move must undo belongs there.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>Rolls a ship that was hit hard across the track until its speed is gone. On the hub it doesn't survive that.</summary>
public sealed class MoveShipRollOut(MovementSystemShip system) : MoveShipAlongTrack(system)
{
    private const float TimeMoveMin = 0.5f;
    private const float TimeMoveRange = 1.5f;
    private const float SpeedRotateMin = 180;
    private const float SpeedRotateRange = 900;
    /// <summary>
    /// Radians a second, half a turn, unlike the roll speeds above, which are in degrees.
    /// </summary>
    private const float SpeedRotateToCentre = MathF.PI;

    private bool _onRight;
    private float _timeMove;
    private float _speedMoveAtStart;
    private float _speedRotAtStart;
    private float _rotationZ;
    private Vector3 _forwardCurrent;

    public override uint HashId => 790562301;

    public override int Priority => MovePriorityDeath;

    /// <summary>
    /// At this same moment the remaining share in OnUpdate reaches 0, so the ship stands when the
    /// move ends.
    /// </summary>
    public override bool HasCompleted => TimeSinceStart >= _timeMove;

    /// <summary>Factor on how fast and how long the ship rolls the next time.</summary>
    public float Strength { get; set; } = 1;

    protected override bool OnStart()
    {
        if (!base.OnStart())
            return false;
        // With Strength 1, a ship at full speed gets effect 1: it rolls for 0.5 + 1.5 = 2 seconds,
        // at first by 180 + 900 = 1080 degrees a second. At half speed it is 1.25 seconds and 630
        // degrees.
        float effect = Ship.SpeedNormalised * Strength;
        // The factor counts for one run only; the next roll is back to normal unless a caller sets
        // it again.
        Strength = 1;
        _speedMoveAtStart = Ship.Speed;
        _timeMove = TimeMoveMin + TimeMoveRange * effect;
        _speedRotAtStart = SpeedRotateMin + SpeedRotateRange * effect;
        _onRight = Ship.TrackData!.OnRightSideOfTrack;
        // The roll goes on from the ship's present bank and heading, so that the model doesn't
        // jump in the first frame.
        _rotationZ = Rotations.ToEuler(Ship.Rotation).Z;
        _forwardCurrent = Ship.Forward;
        if (TrackRules.Instance!.IsRollOutDeadly)
        {
            // The movement system sets CurrentMove only after Start has returned. If the death
            // stops all moves, it therefore can't finish this one, which goes on to play. Dying
            // later, in OnUpdate, would not have that protection.
            Ship.SetPointOfInterest(PointOfInterestType.ShipAboutToExplode, true);
            Ship.OnDeath(quiet: false);
        }
        // Comes after the death, so that the model is visible during the roll even if dying has
        // hidden it.
        Ship.Model?.Object.SetActive(true);
        return true;
    }

    protected override void OnUpdate()
    {
        var track = Ship.TrackData!;
        // Falls evenly from 1 to 0 and scales both flight and roll. A roll of 2 seconds that
        // starts at 1080 degrees a second thus makes about 1080 degrees, three turns, outside a
        // duel.
        float remaining = 1 - Scalars.Clamp01(TimeSinceStart / _timeMove);
        MoveTowardsLookAhead(_speedMoveAtStart * remaining);
        // The nose swings towards the opposite side: a ship on the right turns left, across the
        // track.
        var side = _onRight ? track.DirTrackLeft : track.DirTrackRight;
        _forwardCurrent = Vectors.TurnTowards(_forwardCurrent, side, SpeedRotateToCentre * MotionDelta);
        _rotationZ += _speedRotAtStart * remaining * MotionDelta;
        if (Ship.Model is { } model)
            model.Rotation = Rotations.Look(_forwardCurrent, track.DirTrackNormal) * Rotations.Euler(0, 0, _rotationZ);
    }

    protected override void OnFinishAndAbort()
    {
        // Only enemies explode, and only under rules that make the roll deadly; any other ship
        // flies on at idle speed.
        if (TrackRules.Instance!.IsRollOutDeadly && Ship.Allegiance == Allegiance.Enemy)
            Ship.Explode();
        else
            LeaveAtIdleSpeed();
    }
}

/// <summary>Plays a crash animation while the ship coasts down to its idle speed.</summary>
public sealed class MoveShipCrashAnim(MovementSystemShip system) : MoveShipAlongTrack(system)
{
    public const string Trigger = "Crash";

    /// <summary>Tells the animator which of its crashes to play.</summary>
    public const string NumberParameter = "CrashId";

    private const float TimeMove = 2;

    /// <summary>Seconds after which the move ends even without the animation's end, so that no ship is held for good.</summary>
    private const float LongestCrash = 6;
    private const int CrashAnimationCount = 5;

    private bool _done;
    private float _speedMoveAtStart;

    public override uint HashId => 996214434;

    public override int Priority => MovePriorityDeath;

    public override bool HasCompleted => _done || TimeSinceStart > LongestCrash;

    /// <summary>
    /// Only raises a flag. The movement system sees it through HasCompleted after its next update,
    /// and finishes the move then.
    /// </summary>
    public void OnAnimComplete() => _done = true;

    protected override bool OnStart()
    {
        // Looks for the animator before anything is changed, so that a refused start leaves
        // nothing to undo.
        if (!base.OnStart() || Ship.Wobbler.OrNone()?.GetInChildren<StateAnimator>(includeInactive: true) is not { } animator)
            return false;
        _done = false;
        _speedMoveAtStart = Ship.Speed;
        Ship.ActorDataShip.SetFlagShip(ShipFlags.ThrustersOn, false);
        animator.SetInt(NumberParameter, SharedRandom.Range(0, CrashAnimationCount));
        animator.SetTrigger(Trigger);
        return true;
    }

    protected override void OnUpdate()
    {
        var data = Ship.ActorDataShip;
        // The share reaches 1 after 2 seconds, when the ship is at idle speed, though the
        // animation may last longer.
        MoveTowardsLookAhead(Scalars.Lerp(_speedMoveAtStart, data.SpeedIdle, TimeSinceStart / TimeMove));
        var along = Rotations.Look(Ship.DirToLookAheadPos, Ship.TrackData!.DirTrackNormal);
        Ship.Rotation = Rotations.MoveTowards(Ship.Rotation, along, data.AngVelDeg * MotionDelta);
    }

    protected override void OnFinishAndAbort()
    {
        StraightenModel();
        LeaveAtIdleSpeed();
        Ship.ActorVisualShip.OrNone()?.ShowHitWord();
        // Makes up for OnStart, which put the thrusters out; an aborted crash lights them again
        // too.
        Ship.ActorDataShip.SetFlagShip(ShipFlags.ThrustersOn, true);
    }
}

/// <summary>Flies a ship out of its launch tube and onto the merge track.</summary>
public sealed class MoveShipSpawn(MovementSystemShip system) : MoveShip(system)
{
    private const float ArrivalRange = 0.5f;

    private Transform? _target;

    public override uint HashId => 599131445;

    public override int Priority => MovePrioritySpecial;

    public override bool HasCompleted => !_target || Maths.ApproxEquals(Ship.Position, _target.Position, ArrivalRange);

    /// <param name="target">The place to which all ships fly from their tubes.</param>
    public static bool Play(ActorLogicShip ship, Transform target)
    {
        // The target must be set before the start, since OnStart refuses to play without one.
        ship.MovementSystem?.Find<MoveShipSpawn>()?._target = target;
        // Interrupts even a move of higher priority, such as a crash, but doesn't queue: if the
        // current move can't be aborted, the result is false.
        return ship.Play<MoveShipSpawn>(interrupts: true, waits: false);
    }

    protected override bool OnStart()
    {
        if (!base.OnStart() || !_target)
            return false;
        PooledEffects.Show(PooledObjectType.SHIP_LAUNCH, Ship.Position, Ship.Rotation);
        // Stays set for the whole flight, until OnFinishAndAbort clears it.
        Ship.ActorDataShip.SetFlagShip(ShipFlags.AboutToSpawn, true);
        Ship.ActorDataShip.SetFlagShip(ShipFlags.ThrustersOn, true);
        return true;
    }

    protected override void OnUpdate()
    {
        var data = Ship.ActorDataShip;
        Ship.Position = Vectors.MoveTowards(Ship.Position, _target!.Position, data.SpeedMax * MotionDelta);
        // Turns to the target's own heading, not towards its place, so that the ship arrives
        // facing the way the target does.
        Ship.Forward = Vectors.TurnTowards(Ship.Forward, _target.Forward, data.AngVelRad * MotionDelta);
    }

    protected override void OnFinishAndAbort()
    {
        // Reported for an aborted flight as well as for an arrival.
        ShipLaunches.OnShipFinishedSpawning(Ship.IdActor);
        Ship.ActorDataShip.SetFlagShip(ShipFlags.AboutToSpawn, false);
        // The flight was at top speed, so the ship goes on at that speed without a jolt.
        Ship.SpeedData?.ForceSpeedCurrent(Ship.ActorDataShip.SpeedMax);
    }
}

/// <summary>Holds a new ship still until it is launched.</summary>
public sealed class MoveShipReveal(MovementSystemShip system) : MoveShip(system)
{
    public override uint HashId => 689833355;

    /// <summary>
    /// The lowest priority, so attacks, crashes and the launch may all interrupt it. HasCompleted
    /// stays false here, so the ship is held until another move takes over or all moves are
    /// stopped.
    /// </summary>
    public override int Priority => MovePriorityHop;
}

/// <summary>Holds a racer on the starting grid until it may fly.</summary>
public sealed class MoveShipStartLine(MovementSystemShip system) : MoveShip(system)
{
    public override uint HashId => 1012270786;

    public override int Priority => MovePriorityHop;

    /// <summary>
    /// Read after each update, so the racer is let go in the first frame in which the fight allows
    /// flying.
    /// </summary>
    public override bool HasCompleted => Ship.Fight.MayFly;

    protected override void OnFinishAndAbort() => LeaveAtIdleSpeed();
}
