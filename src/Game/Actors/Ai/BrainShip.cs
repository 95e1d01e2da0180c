using DataBlueprints;
using GameDefines;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The pilot of a ship, the player's included: the player only decides when to fire.</summary>
public sealed class BrainShip(ActorLogicShip owner, DataBlueprint blueprint) : BrainSpliner(owner, blueprint)
{
    public ActorLogicShip _pOwnerShip => owner;

    /// <summary>Units to the right of the track's middle, as on the starting grid. The pilot stays near that line.</summary>
    public float _pDefaultCentreOffset { get; set; }

    public override void Initialise()
    {
        base.Initialise();
        _pAllegiance = owner._pIsPlayer ? eAllegiance.PLAYER : eAllegiance.ENEMY;
    }

    protected internal override BehaveBase? CreateBehaviour(eBehaviourProject behaviour) =>
        behaviour switch
        {
            eBehaviourProject.MOVE_SHIP_BASIC => new BehaveMoveShipBasic(),
            eBehaviourProject.MISC_SHIP_LINEOFFSET => new BehaveMiscShipLineOffset(),
            eBehaviourProject.ATTACK_SHIP_MISSILE => new BehaveAttackShipMissile(),
            eBehaviourProject.ATTACK_SHIP_ROCKET => new BehaveAttackShipRocket(),
            eBehaviourProject.ATTACK_SHIP_PLASMA => new BehaveAttackShipPlasma(),
            eBehaviourProject.ATTACK_SHIP_QUAKE => new BehaveAttackShipQuake(),
            eBehaviourProject.ATTACK_SHIP_SHOCK => new BehaveAttackShipShockwave(),
            eBehaviourProject.ATTACK_SHIP_LEECH => new BehaveAttackShipLeech(),
            eBehaviourProject.ATTACK_SHIP_TAILDROP => new BehaveAttackShipTailDrop(),
            eBehaviourProject.ATTACK_SHIP_CANNON => new BehaveAttackShipCannon(),
            _ => base.CreateBehaviour(behaviour),
        };
}
