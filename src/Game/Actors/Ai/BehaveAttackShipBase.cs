using System.Numerics;
using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Fires a computer ship's weapon: it waits for a threat in range, takes aim for a while, which can be seen, and fires when
/// the weapon's own condition holds. Without its weapon it ends.
/// </summary>
public abstract class BehaveAttackShipBase : BehaveBase
{
    private const float DelayWithoutGameData = 1;
    private const float ShareUntilWarning = 0.5f;

    private WeaponBase? _weapon;
    private eState _stateCurrent;
    private float _timerState;
    private float _delayBeforeFire;

    protected enum eState
    {
        /// <summary>Nobody to fight.</summary>
        UNSET,

        /// <summary>A threat out of range.</summary>
        WAITING,
        ABOUT_TO_FIRE,
        FIRE,
    }

    protected ActorLogicShip Ship => (ActorLogicShip)_pOwnerActor;

    protected WeaponBase Weapon => _weapon!;

    protected bool IsThreatInRange { get; private set; }

    /// <summary>1 is dead ahead, -1 straight behind.</summary>
    protected float DotToThreat { get; private set; }

    protected virtual float _pTimeBeforeFire => _delayBeforeFire;

    public override void InitialiseData(object[] initData)
    {
        _weapon = initData.Length > 0 ? (WeaponBase)initData[0] : null;
        _delayBeforeFire = GameData._pExists ? GameData._pInstance._pDelayBeforeFire : DelayWithoutGameData;
        SwitchToState(eState.UNSET);
    }

    public override void OnUpdate()
    {
        if (!Ship._pHasWeaponValid || _weapon is null)
        {
            Finish();
            return;
        }
        if (Ship._pIsPlayer)
            return;
        _timerState += Clock.Delta * GlobalDefines._timeScaleSpliner;
        if (!LookAtThreat())
            SwitchToState(eState.UNSET);
        else
            Step();
    }

    protected override void OnShutdown() => SwitchToState(eState.UNSET);

    protected override void OnPause() => SwitchToState(eState.UNSET);

    protected virtual bool GivesWarning => true;

    /// <summary>In every frame before it fires.</summary>
    protected virtual void Aim(float timeLeft) { }

    /// <summary>Asked once the time to aim is over.</summary>
    protected abstract bool CanFire();

    /// <summary>The state after this frame of firing.</summary>
    protected virtual eState Fire()
    {
        Weapon.FireTap(null);
        return eState.WAITING;
    }

    private void Step()
    {
        switch (_stateCurrent)
        {
            case eState.UNSET:
                SwitchToState(eState.WAITING);
                break;
            case eState.WAITING when IsThreatInRange && WeaponBase._pWeaponsValidForUse:
                SwitchToState(eState.ABOUT_TO_FIRE);
                break;
            case eState.ABOUT_TO_FIRE when !IsThreatInRange || !WeaponBase._pWeaponsValidForUse:
                SwitchToState(eState.WAITING);
                break;
            case eState.ABOUT_TO_FIRE:
                if (GivesWarning && _timerState >= _pTimeBeforeFire * ShareUntilWarning)
                    Ship._pActorDataShip.SetFlagShip(eShipFlags.ABOUT_TO_FIRE, true);
                Aim(_pTimeBeforeFire - _timerState);
                if (_timerState >= _pTimeBeforeFire && CanFire())
                    SwitchToState(eState.FIRE);
                break;
            case eState.FIRE:
                var next = Fire();
                if (next != eState.FIRE)
                    SwitchToState(next);
                break;
        }
    }

    private void SwitchToState(eState state)
    {
        _timerState = 0;
        _stateCurrent = state;
        bool isAiming = state is eState.ABOUT_TO_FIRE or eState.FIRE;
        if (!isAiming && _pOwnerBrain is { _pOwnerActor.IsAlive: true })
            Ship._pActorDataShip.SetFlagShip(eShipFlags.ABOUT_TO_FIRE, false);
    }

    private bool LookAtThreat()
    {
        if (!_pOwnerBrain!._pHasTargetValid)
            return false;
        var target = _pOwnerBrain._pTargetInfo;
        if (target._actorTarget._pIsCloaked)
            return false;
        int distance = target._knowledgeProjectData;
        IsThreatInRange = distance >= Weapon._pFireRangeMin && distance <= Weapon._pFireRangeMax;
        DotToThreat = Vector3.Dot(Ship._pForward, Vectors.Normalise(target._actorTarget._pPosition - Ship._pPosition));
        return true;
    }
}
