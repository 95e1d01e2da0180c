using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The pilot of a ship, the player's included: the player only decides when to fire.</summary>
public sealed class BrainShip(ActorLogicShip owner, DataBlueprint blueprint) : BrainSpliner(owner, blueprint)
{
    private BehaviourName _attack;
    private float _secondsSinceAttack;

    public ActorLogicShip OwnerShip => owner;

    /// <summary>How many ships fly in the same pack, this one included.</summary>
    public int PackSize { get; private set; } = 1;

    public override void Initialise()
    {
        base.Initialise();
        Allegiance = owner.IsPlayer ? Allegiance.Player : Allegiance.Enemy;
        JoinPack(1, 0);
    }

    /// <summary>Uses the ship's weapon in that way. NONE: somebody else fires it, or there is none.</summary>
    public void Attack(BehaviourName attack)
    {
        _attack = attack;
        _secondsSinceAttack = 0;
        PushBehaviour(attack, BehaviourKind.Attack, replace: true);
    }

    /// <summary>Gives the ship its lane among those that share the width of the road.</summary>
    /// <param name="place">Place in the pack from the left, beginning with 0.</param>
    internal void JoinPack(int size, int place)
    {
        PackSize = size;
        owner.TrackData?.SetLookAheadOffset(2 * (place + 1f) / (size + 1) - 1);
    }

    /// <summary>Leaves the ship's direction to the behaviours that move it.</summary>
    protected override void UpdateDefaultLookDirection() { }

    /// <summary>Begins another attack if the last one has ended before the weapon was spent.</summary>
    protected override void OnUpdated()
    {
        if (_attack == BehaviourName.NONE || GetBehaviour(BehaviourKind.Attack) is not null)
            return;
        _secondsSinceAttack += TrackClock.Delta;
        if (_secondsSinceAttack >= TrackRules.Instance!.SecondsBetweenAttacks)
            Attack(_attack);
    }

    protected override Func<BehaveBase>? MakerOf(BehaviourName behaviour) =>
        behaviour switch
        {
            BehaviourName.MOVE_SHIP_BASIC => static () => new BehaveMoveShipBasic(),
            BehaviourName.MOVE_SHIP_QTE => static () => new BehaveMoveShipQte(),
            BehaviourName.MISC_SHIP_LINEOFFSET => static () => new BehaveMiscShipLineOffset(),
            BehaviourName.ATTACK_SHIP_BASIC => static () => new BehaveAttackShipBasic(),
            BehaviourName.ATTACK_SHIP_MISSILE => static () => new BehaveAttackShipMissile(),
            BehaviourName.ATTACK_SHIP_ROCKET => static () => new BehaveAttackShipRocket(),
            BehaviourName.ATTACK_SHIP_PLASMA => static () => new BehaveAttackShipPlasma(),
            BehaviourName.ATTACK_SHIP_QUAKE => static () => new BehaveAttackShipQuake(),
            BehaviourName.ATTACK_SHIP_SHOCK => static () => new BehaveAttackShipShockwave(),
            BehaviourName.ATTACK_SHIP_LEECH => static () => new BehaveAttackShipLeech(),
            BehaviourName.ATTACK_SHIP_TAILDROP => static () => new BehaveAttackShipTailDrop(),
            BehaviourName.ATTACK_SHIP_CANNON => static () => new BehaveAttackShipCannon(),
            _ => base.MakerOf(behaviour),
        };
}
