using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Flies a ship of a duel along the track, and changes its speed to keep a distance from the other ship. It ends by itself only
/// when the other ship is gone.
/// </summary>
public sealed class BehaveMoveShipQte : BehaveMoveShipBasic
{
    private const float SpeedMultiplierMin = 0.5f;
    private const float SpeedMultiplierMax = 1.5f;
    private const int SweetSpotRange = 7;

    private ActorLogicShip? _otherShip;
    private bool _isAttacker;

    public override BehaviourName BehaviourType => BehaviourName.MOVE_SHIP_QTE;

    /// <summary>Whether the ships are at the desired distance, and on the same road.</summary>
    public bool InSweetSpot { get; private set; }

    /// <summary>Desired number of waypoints to the other ship; negative if this ship is to lead.</summary>
    public int Desired
    {
        get;
        set
        {
            field = value;
            Ship.Guide = value > 0 ? _otherShip : null;
        }
    }

    /// <param name="desired">See <see cref="Desired"/>.</param>
    public static void Begin(ActorLogicShip ship, bool isAttacker, int desired, ActorLogicShip otherShip)
    {
        if (ship.Brain?.PushBehaviour<BehaveMoveShipQte>(BehaviourKind.Move, replace: false) is not { } escort)
            return;
        escort._isAttacker = isAttacker;
        escort._otherShip = otherShip;
        escort.Desired = desired;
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
        InSweetSpot =
            distance is { } known && Math.Abs(known - Desired) <= SweetSpotRange && Ship.TrackPathCurrent == other.TrackPathCurrent;
        Ship.ActorDataShip.SpeedFactor = SpeedFor(distance, Desired, _isAttacker);
    }

    /// <summary>
    /// Factor on the ship's speed, 1 at the desired distance. The follower slows down as it gets closer, the leader speeds up.
    /// While the ships can't see each other, the attacker hurries and the other one waits.
    /// </summary>
    public static float SpeedFor(int? distance, int desired, bool isAttacker)
    {
        if (distance is not { } known)
            return isAttacker ? SpeedMultiplierMax : SpeedMultiplierMin;
        float share = desired == 0 ? 2 : Math.Clamp((float)known / desired, 0, 2);
        return desired < 0 ? SpeedMultiplierMax - share / 2 : SpeedMultiplierMin + share / 2;
    }

    protected override void OnStart() => InSweetSpot = false;

    protected override void OnShutdown()
    {
        base.OnShutdown();
        Ship.ActorDataShip.SpeedFactor = 1;
        Ship.Guide = _otherShip = null;
    }
}
