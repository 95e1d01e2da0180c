using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>Hit hard, the ship rolls across the track and loses its speed. On a merge track that is its end.</summary>
public sealed class MoveShipRollOut(MovementSystemShip system) : MoveShip(system)
{
    public const uint MOVE_STATIC_HASH = 790562301;

    private const float TIME_MOVE_MIN = 0.5f;
    private const float TIME_MOVE_RANGE = 1.5f;
    private const float SPEED_ROTATE_MIN = 180;
    private const float SPEED_ROTATE_RANGE = 900;
    private const float SPEED_ROTATE_TO_CENTRE = MathF.PI;

    private bool _onRight;
    private float _timeMove;
    private float _speedMoveAtStart;
    private float _speedRotAtStart;
    private float _rotationZ;
    private Vector3 _forwardCurrent;

    public override uint _pHashId => MOVE_STATIC_HASH;

    public override int _pPriority => MOVE_PRIORITY_DEATH;

    public override bool _pHasCompleted => _pTimeSinceStart >= _timeMove;

    private static bool IsOnMergeTrack => ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.MERGE;

    /// <param name="parameters">None, or a factor for the strength.</param>
    protected override bool OnStart(object[] parameters)
    {
        if (!base.OnStart(parameters))
            return false;
        float effect = Ship._pSpeedNormalised * (parameters is [float factor] ? factor : 1);
        _speedMoveAtStart = Ship._pSpeed;
        _timeMove = TIME_MOVE_MIN + TIME_MOVE_RANGE * effect;
        _speedRotAtStart = SPEED_ROTATE_MIN + SPEED_ROTATE_RANGE * effect;
        _onRight = Ship._pTrackData!._pOnRightSideOfTrack;
        _rotationZ = Rotations.ToEuler(Ship._pRotation).Z;
        _forwardCurrent = Ship._pForward;
        if (IsOnMergeTrack)
        {
            Ship.SetPointOfInterest(ePointOfInterestType.SHIP_ABOUT_TO_EXPLODE, true);
            Ship.OnDeath(quiet: false, 0, GlobalDefines.INVALID_ID);
        }
        Ship._pModel.OrNone()?.Object.SetActive(true);
        return true;
    }

    protected override void OnUpdate()
    {
        var track = Ship._pTrackData!;
        float left = 1 - Scalars.Clamp01(_pTimeSinceStart / _timeMove);
        MoveTowardsLookAhead(_speedMoveAtStart * left);
        var side = _onRight ? track._pDirTrackLeft : track._pDirTrackRight;
        _forwardCurrent = Vectors.TurnTowards(_forwardCurrent, side, SPEED_ROTATE_TO_CENTRE * MotionDelta);
        _rotationZ += _speedRotAtStart * left * MotionDelta;
        if (Ship._pModel.OrNone() is { } model)
            model.Rotation = Rotations.Look(_forwardCurrent, track._pDirTrackNormal) * Rotations.Euler(0, 0, _rotationZ);
    }

    protected override void OnFinishAndAbort()
    {
        if (!IsOnMergeTrack || Ship._pAllegiance != eAllegiance.ENEMY)
        {
            LeaveAtIdleSpeed();
            return;
        }
        PooledEffects.Show(ePooledObjectType.FX_SHIP_EXPLODE, Ship._pTargetPos, Ship._pRotation);
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("NPC_SHIP_EXPLODE", Ship._pTargetTrans);
        Ship._pModel.OrNone()?.Object.SetActive(false);
    }
}

/// <summary>An animated crash while the ship coasts down to its idle speed. The animation's end ends it.</summary>
public sealed class MoveShipCrashAnim(MovementSystemShip system) : MoveShip(system)
{
    public const uint MOVE_STATIC_HASH = 996214434;

    private const float TIME_MOVE = 2;

    /// <summary>The animation always ends sooner; a crash must never hold a ship for good.</summary>
    private const float LongestCrash = 6;
    private const int CrashAnimationCount = 5;

    private bool _done;
    private float _speedMoveAtStart;

    public override uint _pHashId => MOVE_STATIC_HASH;

    public override int _pPriority => MOVE_PRIORITY_DEATH;

    public override bool _pHasCompleted => _done || _pTimeSinceStart > LongestCrash;

    public void OnAnimComplete() => _done = true;

    protected override bool OnStart(object[] parameters)
    {
        if (!base.OnStart(parameters) || Ship._pWobbler.OrNone()?.GetInChildren<StateAnimator>(includeInactive: true) is not { } animator)
            return false;
        _done = false;
        _speedMoveAtStart = Ship._pSpeed;
        Ship._pActorDataShip.SetFlagShip(eShipFlags.THRUSTERS_ON, false);
        animator.SetInt("CrashId", SharedRandom.Range(0, CrashAnimationCount));
        animator.SetTrigger("Crash");
        return true;
    }

    protected override void OnUpdate()
    {
        var data = Ship._pActorDataShip;
        MoveTowardsLookAhead(Scalars.Lerp(_speedMoveAtStart, data._pSpeedIdle, _pTimeSinceStart / TIME_MOVE));
        var along = Rotations.Look(Ship._pDirToLookAheadPos, Ship._pTrackData!._pDirTrackNormal);
        Ship._pRotation = Rotations.MoveTowards(Ship._pRotation, along, data._pAngVelDeg * MotionDelta);
    }

    protected override void OnFinishAndAbort()
    {
        StraightenModel();
        LeaveAtIdleSpeed();
        Ship._pActorVisualShip.OrNone()?.ShowNegativeComments();
        Ship._pActorDataShip.SetFlagShip(eShipFlags.THRUSTERS_ON, true);
    }
}

/// <summary>Out of the launch tube and onto the merge track.</summary>
public sealed class MoveShipSpawn(MovementSystemShip system) : MoveShip(system)
{
    public const uint MOVE_STATIC_HASH = 599131445;

    private const float ArrivalRange = 0.5f;

    private Transform _transTarget = null!;

    public override uint _pHashId => MOVE_STATIC_HASH;

    public override int _pPriority => MOVE_PRIORITY_SPECIAL;

    public override bool _pHasCompleted =>
        !_transTarget || Vector3.Distance(Ship._pPosition, _transTarget.Position) <= ArrivalRange;

    /// <param name="parameters">The place that all ships fly to from their tubes.</param>
    protected override bool OnStart(object[] parameters)
    {
        if (!base.OnStart(parameters) || parameters is not [Transform target])
            return false;
        _transTarget = target;
        Ship._pActorDataShip.SetFlagShip(eShipFlags.ABOUT_TO_SPAWN, true);
        Ship._pActorDataShip.SetFlagShip(eShipFlags.THRUSTERS_ON, true);
        return true;
    }

    protected override void OnUpdate()
    {
        var data = Ship._pActorDataShip;
        Ship._pPosition = Vectors.MoveTowards(Ship._pPosition, _transTarget.Position, data._pSpeedMax * MotionDelta);
        Ship._pForward = Vectors.TurnTowards(Ship._pForward, _transTarget.Forward, data._pAngVelRad * MotionDelta);
    }

    protected override void OnFinishAndAbort()
    {
        ControllerSpawning.OnShipFinishedSpawning(Ship._pIdActor);
        Ship._pActorDataShip.SetFlagShip(eShipFlags.ABOUT_TO_SPAWN, false);
        Ship._pSpeedData?.ForceSpeedCurrent(Ship._pActorDataShip._pSpeedMax);
    }
}

/// <summary>Holds a new ship still while it is being shown. A launch ends it.</summary>
public sealed class MoveShipReveal(MovementSystemShip system) : MoveShip(system)
{
    public const uint MOVE_STATIC_HASH = 689833355;

    public override uint _pHashId => MOVE_STATIC_HASH;

    public override int _pPriority => MOVE_PRIORITY_HOP;
}

/// <summary>Holds a racer on the starting grid: computer ships until the race begins, the player's until it is launched.</summary>
public sealed class MoveShipStartLine(MovementSystemShip system) : MoveShip(system)
{
    public const uint MOVE_STATIC_HASH = 1012270786;

    public override uint _pHashId => MOVE_STATIC_HASH;

    public override int _pPriority => MOVE_PRIORITY_HOP;

    public override bool _pHasCompleted =>
        ControllerRace._pChallengeBehaviour is { _pState: >= ChallengeBehaviour.eState.RACING } challenge
        && (!Ship._pIsPlayer || challenge._pPlayerLaunched);

    protected override void OnFinishAndAbort() => LeaveAtIdleSpeed();
}
