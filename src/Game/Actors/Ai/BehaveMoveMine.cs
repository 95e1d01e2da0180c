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

    public override BehaviourProject BehaviourType => BehaviourProject.MOVE_MINE;

    public override void OnUpdate()
    {
        var mine = (ActorLogicProjectile)OwnerActor;
        if (mine.TrackData is { } track)
            mine.Transform.Up = track.DirTrackNormal;
        var sure = mine.SureTarget;
        if ((sure ?? FindThreat(mine)).OrNone() is not { } threat)
            return;
        float distance = Vector3.Distance(threat.Position, mine.Position);
        if (sure is null && distance > mine.DistMax)
            return;
        float speed = sure is not null && distance < LeapRange ? threat.Speed * LeapSpeed : mine.ActorDataSpliner.SpeedMax;
        mine.Position = Vectors.MoveTowards(mine.Position, threat.Position, speed * TrackClock.Delta);
    }

    private ActorLogicShip? FindThreat(ActorLogicProjectile mine)
    {
        if (((BrainProjectile)OwnerBrain!).KnowledgeSysSpliner is not { } knowledge)
            return null;
        for (int i = 0; i < knowledge.ObjectsBehind.Count; i++)
            if (knowledge.ObjectsBehind[i].Ship.OrNone() is { IsActorAlive: true, IsCloaked: false } ship && ship.IdActor != mine.OwnerActorId)
                return ship;
        return null;
    }
}
