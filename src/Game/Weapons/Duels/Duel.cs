using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons.Duels;

/// <summary>
/// A duel on the merge track. Two ships get into position unnoticed, and the player is warned. When
/// <see cref="LetFire"/> begins the fight, the track slows down and the player fires the one shot. It is a spectacle that hurts nobody.
/// </summary>
public sealed class Duel : OneInScene<Duel>, IDuel
{
    private const int Distance = 25;
    private const int UsualWeaponLevel = 4;

    /// <summary>Seconds after which a duel is given up if its ships haven't come together.</summary>
    private const float LongestApproach = 20;
    private const float SecondsAfterShot = 2.5f;

    /// <summary>How fast the track's time slows down and recovers, in each real second.</summary>
    private const float TimeScaleChange = 2;

    private const string LogTag = "ControllerQTE - ";

    private State _state;
    private float _stateTime;
    private DuelPair _pair;
    private int _weaponLevel;
    private float _timeScaleForFire;

    private enum State
    {
        Idle,
        Validating,
        MoveIntoPosition,
        Warning,
        WaitForFirePrompt,
        FinishingUp,
    }

    /// <summary>Raised when the player has fired.</summary>
    public static event Action? Fired;

    public static event Action? StateChanged;

    public bool IsActive => _state != State.Idle;

    /// <summary>Whether the ships are at the right distance from each other, so that the fight can begin.</summary>
    public bool IsInPosition =>
        _state == State.MoveIntoPosition
        && (BehaviourOf(_pair.Attacker) is { InSweetSpot: true } || BehaviourOf(_pair.Target) is { InSweetSpot: true });

    /// <summary>Whether the player has heard of the duel: from the warning until the dust has settled.</summary>
    public bool IsAnnounced => _state == State.Warning || IsStaged;

    /// <summary>Whether the player was warned for long enough, so that the fight can begin.</summary>
    public bool IsWarningOver => _state == State.Warning && _stateTime > GameData.Instance.QteWarningTime;

    public bool IsReadyForInput => _state == State.WaitForFirePrompt;

    public bool IsStaged => _state is State.WaitForFirePrompt or State.FinishingUp;

    /// <summary>Whether the last duel has ended before its ships had met.</summary>
    public bool HasEndedApart { get; private set; }

    /// <summary>Whether something covers the track. Until that has gone, a duel that has just been asked for waits.</summary>
    public bool IsTrackCovered { get; set; }

    /// <summary>Whether the player's moment waits, such as while it is being explained.</summary>
    public bool IsHeld { get; set; }

    public bool HasFired { get; private set; }

    /// <summary>Begins the player's moment as soon as two ships have set out for a duel, wherever they are. It counts for one duel.</summary>
    public bool PromptsSlowMo { get; set; }

    /// <summary>Fires in the player's place as soon as two ships have set out for a duel. It counts for one duel.</summary>
    public bool PromptsInput { get; set; }

    public WeaponType Weapon { get; private set; }

    public IWatchable? Attacker => _pair.Attacker.OrNone();

    public IWatchable? Victim => _pair.Target.OrNone();

    public bool IsAttacker(int actorId) => _pair.Attacker.OrNone()?.IdActor == actorId;

    public bool IsShipInvolvedWithQte(int actorId) => IsAttacker(actorId) || _pair.Target.OrNone()?.IdActor == actorId;

    /// <summary>Sends the two ships into position. False when one of them is gone.</summary>
    /// <param name="timeScaleForFire">Pace of the track while the player takes aim, 1 at most; by default the one from the game's tables.</param>
    public bool Begin(DuelPair pair, WeaponType weapon, int weaponLevel = UsualWeaponLevel, float? timeScaleForFire = null)
    {
        Log.Info($"{LogTag}request to start QTE recieved.", this);
        if (!IsShipAlive(pair.Attacker) || !IsShipAlive(pair.Target))
        {
            Log.Warning($"{LogTag}ships are invalid, can not start.", this);
            return false;
        }
        Log.Info($"{LogTag}attacker - {pair.Attacker.Name}, target - {pair.Target.Name}, Weapon - {weapon} lvl {weaponLevel}", this);
        Cancel();
        (_pair, Weapon, HasFired) = (pair, weapon, false);
        (_weaponLevel, _timeScaleForFire) = (weaponLevel, MathF.Min(timeScaleForFire ?? GameData.Instance.QteTimeScaleAtFire, 1));
        pair.Attacker.MovementSystem?.ClearMoveQueue();
        pair.Target.MovementSystem?.ClearMoveQueue();
        SwitchTo(State.Validating);
        return true;
    }

    /// <summary>Begins the time in which the player is warned. The ships must be in position.</summary>
    public void Warn()
    {
        if (_state == State.MoveIntoPosition)
            SwitchTo(State.Warning);
    }

    /// <summary>Begins the player's moment to fire, and turns the cameras to the attacker.</summary>
    public void LetFire()
    {
        if (_state is not (State.MoveIntoPosition or State.Warning))
            return;
        PointsOfInterest.Instance?.RegisterPointOfInterest(_pair.Attacker, PointOfInterestType.Qte);
        SwitchTo(State.WaitForFirePrompt);
    }

    /// <summary>Fires the attacker's weapon. In the player's moment, that is the shot which decides the duel.</summary>
    public void Fire()
    {
        if (!IsActive)
            return;
        var (attacker, target) = _pair;
        HasFired |= IsReadyForInput;
        if (attacker.OrNone()?.Weapon is WeaponBase { CanAttack: true } weapon)
        {
            weapon.FireTap(target.OrNone());
            weapon.Announce();
            // A cannon's hits are too small to end a duel by themselves.
            if (Weapon == WeaponType.CANNON && target)
            {
                Explosion(target);
                target.TumbleFromHit();
            }
            Fired.Raise();
        }
        if (IsReadyForInput)
            FinishUp();
    }

    /// <summary>Ends the player's moment, with or without a shot.</summary>
    public void FinishUp()
    {
        if (_state is State.Idle or State.FinishingUp)
            return;
        EndEscort();
        SwitchTo(State.FinishingUp);
    }

    public void Explosion(IWatchable ship) =>
        PooledEffects.Show(PooledObjectType.FX_IMPACT_BOMB_01, ship.Transform.Position, ship.Transform.Rotation);

    /// <summary>Ends the duel, and both ships fly on. The attacker loses its weapon if the player let the moment pass.</summary>
    /// <param name="why">The reason for the log, if something else has ended the duel.</param>
    public void Cancel(string why = "")
    {
        if (_state == State.Idle)
            return;
        if (why.Length > 0)
            Log.Info($"{LogTag}{why}", this);
        EndEscort();
        if (_pair.Attacker.OrNone() is { } attacker)
        {
            PointsOfInterest.Instance?.UnregisterPointOfInterest(attacker, PointOfInterestType.Qte);
            if (_state == State.FinishingUp && !HasFired)
                attacker.RemoveWeapon();
        }
        SwitchTo(State.Idle);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Service<IDuel>.Register(this);
    }

    protected override void OnUpdate()
    {
        TrackClock.Scale = Scalars.MoveTowards(
            TrackClock.Scale,
            IsReadyForInput ? _timeScaleForFire : 1,
            TimeScaleChange * Clock.UnscaledDelta
        );
        Prompt();
        _stateTime += Clock.Delta;
        if (WhyPairIsLost() is { } reason)
        {
            Log.Warning(LogTag + reason, this);
            Cancel();
        }
        else if (_state == State.Validating)
            Validate();
        else if (IsTimeOver())
            Cancel();
    }

    protected override void OnDestroyed()
    {
        TrackClock.Scale = 1;
        Service<IDuel>.Unregister(this);
    }

    /// <summary>Does what a developer has asked for.</summary>
    private void Prompt()
    {
        if (_state is State.Idle or State.Validating)
            return;
        if (PromptsInput)
            Fire();
        if (PromptsSlowMo && _state == State.MoveIntoPosition)
            LetFire();
        PromptsInput = PromptsSlowMo = false;
    }

    /// <summary>Whether the ships haven't come together in time, or the dust has settled after the shot.</summary>
    private bool IsTimeOver() =>
        _state switch
        {
            State.MoveIntoPosition => _stateTime > LongestApproach && !IsInPosition,
            State.FinishingUp => _stateTime > SecondsAfterShot,
            _ => false,
        };

    private static bool IsShipAlive(ActorLogicShip ship) => ship.OrNone() is { IsActorAlive: true };

    /// <summary>Why the duel can't go on, for the log; null while it can. A shot that was fired needs no target any more.</summary>
    private string? WhyPairIsLost() =>
        _state == State.Idle ? null
        : !IsShipAlive(_pair.Attacker) ? "attacker no longer valid, aborting QTE"
        : _state == State.FinishingUp ? null
        : !IsShipAlive(_pair.Target) ? "target no longer valid."
        : _state != State.Validating && (BehaviourOf(_pair.Attacker) is null || BehaviourOf(_pair.Target) is null)
            ? " ship move behaviour invalid"
        : null;

    /// <summary>
    /// Arms both ships and sends them into position, as soon as the player can see them and neither is in a move that must end first.
    /// </summary>
    private void Validate()
    {
        var (attacker, target) = _pair;
        if (IsTrackCovered || attacker.MovementSystem?.AbortCurrentMove() == false || target.MovementSystem?.AbortCurrentMove() == false)
            return;
        Arm();
        int toTarget = WeaponBase.IsForShipsAhead(Weapon) ? Distance : -Distance;
        BehaveMoveShipQte.Begin(attacker, isAttacker: true, toTarget, target);
        BehaveMoveShipQte.Begin(target, isAttacker: false, -toTarget, attacker);
        SwitchTo(State.MoveIntoPosition);
    }

    /// <summary>Gives the attacker the weapon of the duel, and takes the target's away.</summary>
    private void Arm()
    {
        var (attacker, target) = _pair;
        if (attacker.Weapon is WeaponBase own && (own.Type, own.Level) != (Weapon, _weaponLevel))
        {
            Log.Info($"{LogTag}removing attackers current weapon{own.Type} {own.Level}", this);
            attacker.RemoveWeapon();
        }
        if (!attacker.HasWeaponValid)
        {
            Log.Info($"{LogTag}adding attackers defined weapon{Weapon} {_weaponLevel}", this);
            attacker.AttachWeapon(Weapon, _weaponLevel);
        }
        if (target.Weapon is WeaponBase theirs)
        {
            Log.Info($"{LogTag}removing targets current weapon{theirs.Type} {theirs.Level}", this);
            target.RemoveWeapon();
        }
    }

    private static BehaveMoveShipQte? BehaviourOf(ActorLogicShip ship) =>
        IsShipAlive(ship) ? ship.Brain?.GetBehaviour(BehaviourKind.Move) as BehaveMoveShipQte : null;

    private void EndEscort()
    {
        BehaviourOf(_pair.Attacker)?.Finish();
        BehaviourOf(_pair.Target)?.Finish();
    }

    private void SwitchTo(State state)
    {
        Log.Info($"{LogTag}State Change Attempt: {_state} to {state}", this);
        HasEndedApart = _state == State.MoveIntoPosition && state == State.Idle;
        (_state, _stateTime) = (state, 0);
        StateChanged.Raise();
    }
}
