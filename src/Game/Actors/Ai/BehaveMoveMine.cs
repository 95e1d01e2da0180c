using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Lies still until a ship comes up from behind, then slides onto it.</summary>
public sealed class BehaveMoveMine : BehaveBase
{
    public override eBehaviourProject _pBehaviourType => eBehaviourProject.MOVE_MINE;

    public override void OnUpdate()
    {
        var mine = (ActorLogicProjectile)_pOwnerActor;
        if (mine._pTrackData is { } track)
            mine.Transform.Up = track._pDirTrackNormal;
        if (FindThreat(mine).OrNone() is not { } threat || Vector3.Distance(threat._pPosition, mine._pPosition) > mine._pDistMax)
            return;
        float step = mine._pActorDataSpliner._pSpeedMax * Clock.Delta * GlobalDefines._timeScaleSpliner;
        mine._pPosition = Vectors.MoveTowards(mine._pPosition, threat._pPosition, step);
    }

    private ActorLogicShip? FindThreat(ActorLogicProjectile mine)
    {
        if (((BrainProjectile)_pOwnerBrain!)._pKnowledgeSysSpliner is not { } knowledge)
            return null;
        for (int i = 0; i < knowledge._pObjectsBehind.Count; i++)
            if (knowledge._pObjectsBehind[i]._ship.OrNone() is { _pIsAlive: true, _pIsCloaked: false } ship && ship._pIdActor != mine._pOwnerActorId)
                return ship;
        return null;
    }
}
