/*
 * Moves a mine through three states, one step per update. It starts Unset, becomes Idle once its
 * movement has been stopped, and turns to Homing when a threat is found; losing the threat makes
 * it Idle again. The mine's sure target goes before a ship picked from those behind it. Pause and
 * shutdown go back to Unset, so the next update begins with a stop order.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Lies still until a ship comes close from behind, then slides onto it. A mine that must hit leaps at its target.</summary>
public sealed class BehaveMoveMine : BehaveBase
{
    private const float LeapRange = 40;

    /// <summary>Speed of the leap, as a factor on the target's speed.</summary>
    private const float LeapSpeed = 1.5f;

    private State _state;

    private enum State
    {
        Unset,
        Idle,
        Homing,
    }

    public override BehaviourName BehaviourType => BehaviourName.MOVE_MINE;

    public override void OnUpdate()
    {
        var mine = (ActorLogicProjectile)OwnerActor;
        var threat = mine.SureTarget.OrNone() ?? FindThreat(mine);
        // Tested first so that HomeIn never gets a null threat. An Idle mine that finds one only
        // changes state below and first moves on the next update.
        if (_state == State.Unset || _state == State.Homing && threat is null)
            LieStill(State.Idle);
        else if (_state == State.Homing)
            HomeIn(mine, threat!);
        else if (threat is not null)
            _state = State.Homing;
        if (mine.TrackData is { } track)
            mine.Transform.Up = track.DirTrackNormal;
    }

    protected override void OnPause() => LieStill(State.Unset);

    protected override void OnShutdown() => LieStill(State.Unset);

    private static void HomeIn(ActorLogicProjectile mine, ActorLogicShip threat)
    {
        bool isSure = mine.SureTarget == threat;
        float distance = Vector3.Distance(threat.Position, mine.Position);
        // Out of range the mine waits where it is but stays Homing.
        if (!isSure && distance > mine.DistMax)
            return;
        // A sure target 30 away that flies at 100 is chased at 150; from a distance of 40 on,
        // SpeedMax applies.
        float speed = isSure && distance < LeapRange ? threat.Speed * LeapSpeed : mine.ActorDataSpliner.SpeedMax;
        mine.Position = Vectors.MoveTowards(mine.Position, threat.Position, speed * TrackClock.Delta);
    }

    private void LieStill(State state)
    {
        if (_state == state)
            return;
        _state = state;
        OwnerBrain?.StopAllMovement();
    }

    private ActorLogicShip? FindThreat(ActorLogicProjectile mine)
    {
        if (((BrainProjectile)OwnerBrain!).KnowledgeSysSpliner is not { } knowledge)
            return null;
        // The first match in list order wins, whatever its distance. The ship whose id is the
        // mine's owner is passed over.
        for (int i = 0; i < knowledge.ObjectsBehind.Count; i++)
            if (
                knowledge.ObjectsBehind[i].Ship.OrNone() is { IsActorAlive: true, IsCloaked: false } ship
                && ship.IdActor != mine.OwnerActorId
            )
                return ship;
        return null;
    }
}
