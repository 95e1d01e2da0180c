using System.Numerics;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors;

/// <summary>What hits an actor.</summary>
/// <param name="Normal">Away from the actor, towards where the hit came from.</param>
/// <param name="Type">All actors take all types alike.</param>
/// <param name="AttackerId">Whose doing it is, if anybody's.</param>
public readonly record struct Impact(
    float Amount,
    Vector3 Place,
    Vector3 Normal = default,
    DamageType Type = DamageType.None,
    int AttackerId = GlobalDefines.InvalidId
);
