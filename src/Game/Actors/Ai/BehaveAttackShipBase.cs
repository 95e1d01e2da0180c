using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Fires a computer ship's weapon: it waits for a threat in range, takes aim for a while, which can be seen, and fires when
/// the weapon's own condition holds. Without a weapon it ends.
/// </summary>
public abstract class BehaveAttackShipBase : BehaveBase
{
    private const float DelayWithoutGameData = 1;
    private const float ShareUntilWarning = Shares.Half;

    private State _stateCurrent;
    private float _timerState;
    private float _delayBeforeFire;

    protected enum State
    {
        /// <summary>The pilot has nobody to fight.</summary>
        Unset,

        /// <summary>The pilot has a target that is out of range, or may not aim at it yet.</summary>
        Waiting,
        AboutToFire,
        Fire,
    }

    /// <summary>Pilots hold their fire during a duel, whose shot is the player's, and go on aiming after it.</summary>
    public override bool ShouldUpdate =>
        base.ShouldUpdate && !(LeavesShotsToPlayer && Service<IDuel>.Instance.OrNone() is { IsActive: true });

    protected ActorLogicShip Ship => (ActorLogicShip)OwnerActor;

    protected IWeapon Weapon => Ship.Weapon!;

    protected bool IsThreatInRange { get; private set; }

    /// <summary>Cosine of the angle to the target: 1 is dead ahead, -1 straight behind.</summary>
    protected float DotToThreat { get; private set; }

    /// <summary>The same angle seen from above, so that a slope between the ships doesn't count.</summary>
    protected float DotToThreatOnPlane { get; private set; }

    /// <summary>Whether the pilot leaves all shots to the player: on the player's own ship, and during a duel.</summary>
    protected virtual bool LeavesShotsToPlayer => true;

    protected virtual float TimeBeforeFire => _delayBeforeFire;

    protected virtual bool GivesWarning => true;

    /// <summary>Whether the pilot may take aim. Most do so before they may fire.</summary>
    protected virtual bool MayAim => true;

    private float TimeToAim => TimeBeforeFire + Ship.Fight.PilotPatience;

    public override void OnUpdate()
    {
        if (!Ship.HasWeaponValid)
        {
            OnUnarmed();
            return;
        }
        if (LeavesShotsToPlayer && Ship.IsPlayer)
            return;
        _timerState += TrackClock.Delta;
        if (!LookAtThreat())
            SwitchToState(State.Unset);
        else
            Step();
    }

    /// <summary>Called while the ship has no weapon.</summary>
    protected virtual void OnUnarmed() => Finish();

    protected override void OnStart()
    {
        _delayBeforeFire = GameData.Exists ? GameData.Instance.DelayBeforeFire : DelayWithoutGameData;
        SwitchToState(State.Unset);
    }

    protected override void OnShutdown() => SwitchToState(State.Unset);

    protected override void OnPause() => SwitchToState(State.Unset);

    /// <summary>Called in each frame while the pilot takes aim.</summary>
    protected virtual void Aim(float timeLeft) { }

    protected virtual bool IsInRange(TargetInfo target) => target.IsInRangeOf(Weapon);

    /// <summary>Whether the weapon may fire once the time to aim is over.</summary>
    protected abstract bool CanFire();

    protected void LowerWarning() => Ship.ActorDataShip.SetFlagShip(ShipFlags.AboutToFire, false);

    /// <summary>Fires, and returns the state for the next frame.</summary>
    protected virtual State Fire()
    {
        Weapon.FireTap(null);
        return State.Waiting;
    }

    protected void SwitchToState(State state)
    {
        _timerState = 0;
        _stateCurrent = state;
        bool isAiming = state is State.AboutToFire or State.Fire;
        if (!isAiming && OwnerBrain is { OwnerActor.IsAlive: true })
            LowerWarning();
    }

    private void Step()
    {
        switch (_stateCurrent)
        {
            case State.Unset:
                SwitchToState(State.Waiting);
                break;
            case State.Waiting when IsThreatInRange && MayAim:
                SwitchToState(State.AboutToFire);
                break;
            case State.AboutToFire when !IsThreatInRange || !MayAim:
                SwitchToState(State.Waiting);
                break;
            case State.AboutToFire:
                if (GivesWarning && _timerState >= TimeBeforeFire * ShareUntilWarning)
                    Ship.ActorDataShip.SetFlagShip(ShipFlags.AboutToFire, true);
                Aim(TimeToAim - _timerState);
                if (_timerState >= TimeToAim && CanFire())
                    SwitchToState(State.Fire);
                break;
            case State.Fire:
                var next = Fire();
                if (next != State.Fire)
                    SwitchToState(next);
                break;
        }
    }

    private bool LookAtThreat()
    {
        if (OwnerBrain!.TargetInfo is not { ActorTarget.IsCloaked: false } target)
            return false;
        IsThreatInRange = IsInRange(target);
        var way = target.ActorTarget.Position - Ship.Position;
        DotToThreat = Vector3.Dot(Ship.Forward, Vectors.Normalise(way));
        DotToThreatOnPlane = Vector3.Dot(Vectors.Level(Ship.Forward), Vectors.Level(way));
        return true;
    }
}
