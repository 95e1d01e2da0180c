using System.Numerics;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Lies still until a ship comes up from behind, then slides onto it.</summary>
public sealed class BehaveMoveMine : BehaveBase
{
    public override BehaviourProject BehaviourType => BehaviourProject.MOVE_MINE;

    public override void OnUpdate()
    {
        var mine = (ActorLogicProjectile)OwnerActor;
        if (mine.TrackData is { } track)
            mine.Transform.Up = track.DirTrackNormal;
        if (FindThreat(mine).OrNone() is not { } threat || Vector3.Distance(threat.Position, mine.Position) > mine.DistMax)
            return;
        float step = mine.ActorDataSpliner.SpeedMax * Clock.Delta * GlobalDefines.TimeScaleSpliner;
        mine.Position = Vectors.MoveTowards(mine.Position, threat.Position, step);
    }

    private ActorLogicShip? FindThreat(ActorLogicProjectile mine)
    {
        if (((BrainProjectile)OwnerBrain!).KnowledgeSysSpliner is not { } knowledge)
            return null;
        for (int i = 0; i < knowledge.ObjectsBehind.Count; i++)
            if (
                knowledge.ObjectsBehind[i].Ship.OrNone() is { IsActorAlive: true, IsCloaked: false } ship
                && ship.IdActor != mine.OwnerActorId
            )
                return ship;
        return null;
    }
}
