using System.Numerics;
using OrvikActor;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>What a brain knows of its target in this frame.</summary>
public readonly record struct TargetInfo(
    ActorLogicBase _actorTarget,
    Vector3 _positionTarget,
    Vector3 _dirToTarget,
    float _distToTarget,
    int _knowledgeProjectData,
    float _threatValue
);
