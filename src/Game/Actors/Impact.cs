using System.Numerics;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors;

/// <summary>A hit on an actor.</summary>
/// <param name="Normal">Direction from the actor towards where the hit came from.</param>
/// <param name="Type">Kind of damage. All actors take all kinds alike.</param>
/// <param name="AttackerId">Id of the actor that caused the hit, if any did.</param>
public readonly record struct Impact(
    float Amount,
    Vector3 Point,
    Vector3 Normal = default,
    DamageType Type = DamageType.Default,
    int AttackerId = Missing.Id
);
