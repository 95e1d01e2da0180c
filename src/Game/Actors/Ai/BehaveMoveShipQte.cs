using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Flies along the track and keeps a distance from another ship by its own speed. Whoever asked for it takes it off again;
/// without the other ship it ends by itself.
/// </summary>
public sealed class BehaveMoveShipQte : BehaveMoveShipBasic
{
    private const float SpeedMultiplierMin = 0.5f;
    private const float SpeedMultiplierMax = 1.5f;
    private const int SweetSpotRange = 7;

    private ActorLogicShip? _otherShip;
    private bool _isAttacker;

    public override BehaviourProject BehaviourType => BehaviourProject.MOVE_SHIP_QTE;

    /// <summary>At the desired distance, and not where roads part that take them away from each other.</summary>
    public bool InSweetSpot { get; private set; }

    /// <summary>The waypoints from this ship to the other one, negative when this one shall lead.</summary>
    public int Desired
    {
        get;
        set
        {
            field = value;
            Ship.Quarry = value > 0 ? _otherShip : null;
        }
    }

    /// <param name="desired">See <see cref="Desired"/>.</param>
    public static void Begin(ActorLogicShip ship, bool isAttacker, int desired, ActorLogicShip otherShip) =>
        ship.Brain?.PushBehaviour(BehaviourProject.MOVE_SHIP_QTE, BehaviourKind.Move, replace: false, isAttacker, desired, otherShip);

    /// <param name="initData">Those of <see cref="Begin"/>.</param>
    public override void InitialiseData(object[] initData)
    {
        _isAttacker = (bool)initData[0];
        _otherShip = (ActorLogicShip)initData[2];
        Desired = (int)initData[1];
        InSweetSpot = false;
    }

    public override void OnUpdate()
    {
        if (_otherShip.OrNone() is not { IsDead: false } other)
        {
            Finish();
            return;
        }
        base.OnUpdate();
        int? distance = TrackDistance.Between(Ship, other);
        InSweetSpot = distance is { } known && Math.Abs(known - Desired) <= SweetSpotRange && Ship.TrackPathCurrent == other.TrackPathCurrent;
        Ship.ActorDataShip.ShipSpeedOverride = SpeedFor(distance, Desired, _isAttacker);
    }

    /// <summary>
    /// A factor: 1 at the desired distance. Who follows gets slower the nearer the other ship is, who leads gets faster, and with the
    /// other ship on the wrong side they do all they can. Out of each other's sight the attacker hurries and the other one waits.
    /// </summary>
    public static float SpeedFor(int? distance, int desired, bool isAttacker)
    {
        if (distance is not { } known)
            return isAttacker ? SpeedMultiplierMax : SpeedMultiplierMin;
        float share = Math.Clamp((float)known / desired, 0, 2);
        return desired < 0 ? SpeedMultiplierMax - share / 2 : SpeedMultiplierMin + share / 2;
    }

    protected override void OnShutdown()
    {
        base.OnShutdown();
        Ship.ActorDataShip.ShipSpeedOverride = 1;
        Ship.Quarry = _otherShip = null;
    }
}
