using GameDefines;
using OrvikActor;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon that reaches the pilot's target over the track.</summary>
public abstract class WeaponBeam : WeaponBase
{
    private const int UsualRange = 50;

    protected WeaponBeam(eWeaponType type, ActorLogicShip owner, int level)
        : base(type, owner, owner._pTargetTrans, level) =>
        Chain = new KillChain(owner, Read("ArcHeight", 0f), Read("RangeWp", UsualRange));

    public override bool _pHasTarget => base._pHasTarget && Chain.Points.Count > 0;

    protected KillChain Chain { get; }

    public override void Update()
    {
        base.Update();
        Chain.Update(Muzzle.Position, _pTargetShip.OrNone());
    }

    protected override void UpdateBestTarget()
    {
        _pTargetShip = null;
        if (Owner._pBrain is { _pHasTargetValid: true } brain && ActorDataBase.FindActor(brain._pIdActorBestTarget, out var target))
            _pTargetShip = target as ActorLogicShip;
    }
}
